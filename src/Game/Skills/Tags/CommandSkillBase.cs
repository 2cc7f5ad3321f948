using System.Globalization;
using Engine.Flow;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>
/// A tag: one step of a skill.
/// It works on all affected fighters one after another, or inside of a loop on the loop's fighter alone.
/// </summary>
public abstract class CommandSkillBase : Command
{
    internal const string NoSkill = "Can't get skill component";

    /// <summary>The skill on the same object, from the moment at which the block reaches the tag.</summary>
    protected Skill Skill { get; private set; } = null!;

    protected static GroundCombatManager Battle => GroundCombatManager.Instance;

    protected override void OnEnter()
    {
        if (Owner.Get<Skill>() is not { } skill)
        {
            Log.Error(NoSkill);
            Continue();
            return;
        }
        Skill = skill;
        Run(ExecuteCommand());
    }

    /// <summary>Drops the candidates on whom the tag would be of no use. Monsters ask before they cast.</summary>
    public virtual void CastCheck(ref List<Fighter> fighters) { }

    /// <summary>Fills the tag's own placeholders in the description of its skill.</summary>
    public virtual void Description(CombatAttributes attributes, int level, BaseAttribute baseAttribute, ref string description) { }

    public virtual IEnumerator<Wait> ExecuteCommand()
    {
        var inLoop = Skill.FightersAffectedIndex;
        if (inLoop == -1)
        {
            for (var index = 0; index < Skill.FightersAffected.Count && IsExecuting; index++) yield return Wait.For(ApplyCommand(index));
        }
        else if (inLoop < Skill.FightersAffected.Count)     // a formation tag may have shortened the list
        {
            yield return Wait.For(ApplyCommand(inLoop));
        }
        Continue();
    }

    /// <summary>The tag's work on one of the affected fighters.</summary>
    public virtual IEnumerator<Wait> ApplyCommand(int index)
    {
        yield return Wait.Frame;
    }

    /// <summary>The affected fighter at that index, if it is on the field, standing or fallen.</summary>
    protected Fighter? Present(int index) => Skill.FightersAffected.ElementAtOrDefault(index) is { Alive: true } fighter ? fighter : null;

    protected Fighter? Living(int index) => Present(index) is { IsDead: false } fighter ? fighter : null;

    /// <summary>Deals damage through the battle's one damage step. Tags never turn critical by chance.</summary>
    protected Wait Hurt(Fighter target, int damage, bool piercing = false, bool critical = false, bool doFighterEvent = true) =>
        Wait.For(Battle.Run(Battle.AttackCommand.Damage(
            Skill.ActingCharacter!, damage, target.CombatID, piercing, chanceCritical: false, critical, doFighterEvent)));

    protected static void Fill(ref string description, string placeholder, float value) =>
        description = description.Replace($"{{{placeholder}}}", value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Fills a pair, such as {damageMin} and {damageMax}.</summary>
    protected static void Fill(ref string description, string placeholder, (int Min, int Max) range)
    {
        Fill(ref description, placeholder + "Min", range.Min);
        Fill(ref description, placeholder + "Max", range.Max);
    }

    /// <summary>The bounds of the formula that damage and recovery share.</summary>
    protected static (int Min, int Max) Range(CombatAttributes values, int level, BaseAttribute attribute, int multiplier, int percentage)
    {
        GameFormulas.DamageMinMaxTag(
            values.GetBaseAttribute(attribute), values.Weapon, level, multiplier, out var min, out var max, percentage);
        return (min, max);
    }
}

/// <summary>The colours of the kinds of tags in a printed flowchart.</summary>
static class TagColours
{
    public static readonly SKColor Setting = new(204, 255, 204), Flow = new(253, 253, 150), Formation = new(0, 204, 255);
    public static readonly SKColor Audio = new(255, 77, 255), Effect = new(255, 153, 255), Harm = new(255, 102, 102);
    public static readonly SKColor Gift = new(255, 255, 77), Status = new(255, 204, 0);
}
