using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Hurts each affected fighter, with the values of the skill's owner. It never misses.</summary>
public sealed class CommandSkillDamageTag : CommandSkillBase
{
    public int multiplier = 1;
    public bool piercingDamage;
    /// <summary>The owner's critical damage times the multiplier, in place of a roll.</summary>
    public bool criticalDamage;
    /// <summary>The owner's passive skills get to answer.</summary>
    public bool doFighterEvent = true;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index) is not { } target) yield break;
        var owner = Skill.ActingCharacter!;
        var (min, max) = Amount(owner.Attributes, owner.Level, Skill.BaseAttribute);
        yield return Hurt(target, GameFormulas.RandomRange(min, max), piercingDamage, criticalDamage, doFighterEvent);
    }

    public (int Min, int Max) Amount(CombatAttributes attributes, int level, BaseAttribute attribute) =>
        criticalDamage
            ? (attributes.CriticalDamage * multiplier, attributes.CriticalDamage * multiplier)
            : Range(attributes, level, attribute, multiplier, GameFormulas.MultiplierDamagePercent);

    public override void Description(CombatAttributes attributes, int level, BaseAttribute baseAttribute, ref string description)
    {
        var amount = Amount(attributes, level, baseAttribute);
        if (criticalDamage) Fill(ref description, "criticalDamage", amount.Max);
        else Fill(ref description, piercingDamage ? "piercingDamage" : "damage", amount);
    }

    public override string GetSummary() =>
        $"{(piercingDamage ? "Piercing Damage " : "")}{(criticalDamage ? "Critical Damage " : "")}(x{multiplier})";

    public override SKColor GetButtonColor() => TagColours.Harm;
}

/// <summary>Stores rage in each affected fighter, more at higher levels.</summary>
public sealed class CommandSkillRage : CommandSkillBase
{
    public int rage = 1;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index) is { } fighter) fighter.Rage += SkillRules.Rage(rage, fighter.Level);
        yield return Wait.Frame;
    }

    public override void Description(CombatAttributes attributes, int level, BaseAttribute baseAttribute, ref string description) =>
        Fill(ref description, "rage", SkillRules.Rage(rage, level));

    public override string GetSummary() => "Rage: " + rage;
    public override SKColor GetButtonColor() => TagColours.Harm;
}

/// <summary>A plain hit with all of the caster's rage on top. Only the first fighter that it reaches gets the rage.</summary>
public sealed class CommandSkillSpendRage : CommandSkillBase
{
    const int DescribedPercentage = 100;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Living(index) is not { } target) yield break;
        var caster = Skill.ActingCharacter!;
        Log.Info("Rage :" + caster.Rage);
        yield return Hurt(target, caster.Attributes.Damage + caster.Rage);
        caster.Rage = 0;
    }

    public override void Description(CombatAttributes attributes, int level, BaseAttribute baseAttribute, ref string description) =>
        Fill(ref description, "damage", Range(attributes, level, baseAttribute, multiplier: 1, DescribedPercentage));

    public override string GetSummary() => "Damage + Rage";
    public override SKColor GetButtonColor() => TagColours.Harm;
}

/// <summary>Takes credits from the current target, once for each affected fighter; never from bosses or heroes.</summary>
public sealed class CommandSkillCredit : CommandSkillBase
{
    /// <summary>Switched off, the party loses the same sum.</summary>
    public bool addCredit = true;
    public float multiplier = 0.5f;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (Battle.CurrentTarget is FighterEnemy { Boss: false } target)
        {
            var credits = GameFormulas.StealCredits(target.Attributes.MaxHP, multiplier, addCredit: true);
            InventoryManager.Instance.UpdateCredits(addCredit ? credits : -credits);
        }
        yield return Wait.Frame;
    }

    public override string GetSummary() => addCredit ? "Add Credit" : "Remove Credit";
    public override SKColor GetButtonColor() => TagColours.Gift;
}
