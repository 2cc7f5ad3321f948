using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>
/// Gives a hero a lasting bonus while the skill is equipped, which grows with the hero. The record keeps what was given, so that
/// exactly this is replaced, and taken back in the end.
/// </summary>
public abstract class CommandSkillAttributeBase : CommandSkillBase
{
    /// <summary>The value is a percentage of the hero's own, without gadgets.</summary>
    public bool percentage;

    string Source => $"{Owner.Get<Skill>()!.SkillID}/{GetType().Name}";

    public override IEnumerator<Wait> ExecuteCommand()
    {
        var variables = GetFlowchart().Variables;
        if (variables.Get<SceneObject>(Skill.TargetVariable)?.Get<Character>() is { } hero)
            Apply(hero, variables.Get<bool>(Skill.EquipVariable));
        Continue();
        yield break;
    }

    /// <summary>Brings all that a hero's equipped skills have given up to the hero's values of today.</summary>
    public static void MeasureAnew(CharacterCombat hero)
    {
        var noted = hero.Skills.Bonuses.ToList();
        var tags = hero.Skills.EquipedSkills.Values.SelectMany(skill => skill.Owner.GetAll<CommandSkillAttributeBase>());
        foreach (var tag in tags.OrderBy(tag => tag is CommandSkillAttributeHPRegen))      // it counts what the others have given
        {
            if (noted.Find(bonus => bonus.Source == tag.Source) is not { } bonus) continue;
            noted.Remove(bonus);
            bonus.Given = hero.Replace(bonus.Given, tag.Bonus(hero));
        }
    }

    /// <summary>What the tag adds for a hero with these values.</summary>
    public abstract CombatAttributes Bonus(CharacterCombat hero);

    public override SKColor GetButtonColor() => TagColours.Setting;

    protected int Share(int own, int value) => (int)SkillRules.Bonus(own, value, percentage);

    void Apply(Character hero, bool equip)
    {
        var combat = hero.Combat;
        var bonuses = combat.Skills.Bonuses;
        if (equip)
        {
            bonuses.Add(new SkillBonus { Source = Source, Given = Bonus(combat) });
            combat.ExtraAttributes += bonuses[^1].Given;
        }
        else
        {
            var kept = bonuses.Find(bonus => bonus.Source == Source);
            if (kept != null) bonuses.Remove(kept);
            combat.ExtraAttributes -= kept?.Given ?? Bonus(combat);
        }
        MeasureAnew(combat);
        hero.ApplyMaxima();
    }
}

/// <summary>A bonus on one whole number.</summary>
public abstract class CommandSkillAttributeValue : CommandSkillAttributeBase
{
    public int value;
}

/// <summary>A bonus on both ends of a range.</summary>
public abstract class CommandSkillAttributeRange : CommandSkillAttributeBase
{
    public int min, max;
}

/// <summary>A bonus on a factor, which keeps its fractions.</summary>
public abstract class CommandSkillAttributeFactor : CommandSkillAttributeBase
{
    public float value;

    protected float Share(float own) => SkillRules.Bonus(own, value, percentage);
}

/// <summary>Older content may still hold this tag. It changes nothing.</summary>
public sealed class CommandSkillAttribute : CommandSkillBase
{
    public bool percentage;
    public CombatAttributes? attributes;

    public override SKColor GetButtonColor() => TagColours.Setting;
}
