using Engine.Flow;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Chooses the attribute that the following tags roll with. Two of them, the second with "or", take the higher one.</summary>
public sealed class CommandSkillBaseAttribute : CommandSkillBase
{
    public BaseAttribute baseAttribute;
    public bool orAttribute;

    public static int GetAttributeValue(CombatAttributes attributes, BaseAttribute attribute) => attributes.GetBaseAttribute(attribute);

    protected override void OnEnter()
    {
        if (Battle.CurrentFighter is { } fighter) SetBaseAttribute(fighter.Attributes);
        Continue();
    }

    public void SetBaseAttribute(CombatAttributes attributes)
    {
        if (Owner.Get<Skill>() is { } skill) skill.BaseAttribute = Choose(skill.BaseAttribute, attributes);
    }

    /// <summary>On a tie the earlier attribute stays.</summary>
    public BaseAttribute Choose(BaseAttribute earlier, CombatAttributes attributes) =>
        !orAttribute || GetAttributeValue(attributes, baseAttribute) > GetAttributeValue(attributes, earlier) ? baseAttribute : earlier;

    public override string GetSummary() => (orAttribute ? "Or " : "") + baseAttribute;
    public override SKColor GetButtonColor() => TagColours.Setting;
}

/// <summary>The tags inside do all their work on one affected fighter, then on the next. Loops don't nest.</summary>
public sealed class CommandSkillFor : CommandSkillBase
{
    public override Type ClosedBy => typeof(CommandSkillForEnd);

    public override IEnumerator<Wait> ExecuteCommand()
    {
        if (Skill.FightersAffected.Count == 0)
        {
            var end = ParentBlock.Commands.Skip(Index).First(command => command is CommandSkillForEnd);
            Continue(end.Index + 1);
            yield break;
        }
        if (Skill.FightersAffectedIndex == -1) Skill.FightersAffectedIndex = 0;
        Continue();
    }

    public override string GetSummary() => "Target Affected";
    public override SKColor GetButtonColor() => TagColours.Flow;
}

/// <summary>Closes a loop. The reader puts it there by itself.</summary>
public sealed class CommandSkillForEnd : Command
{
    protected override void OnEnter()
    {
        if (Owner.Get<Skill>() is not { } skill)
        {
            Log.Error(CommandSkillBase.NoSkill);
            Continue();
            return;
        }
        var start = ParentBlock.Commands.Take(Index).LastOrDefault(command => command is CommandSkillFor);
        skill.FightersAffectedIndex++;
        if (skill.FightersAffectedIndex < skill.FightersAffected.Count && start != null)
        {
            Continue(start.Index);
            return;
        }
        skill.FightersAffectedIndex = -1;
        Continue();
    }

    public override SKColor GetButtonColor() => TagColours.Flow;
}

/// <summary>Marks the end of a skill for its readers, and does nothing.</summary>
public sealed class CommandSkillFinish : Command;
