using Engine.Content;
using Engine.Flow;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>A condition that needs no skill, so that stories can use it too.</summary>
public abstract class ConditionTag : Command
{
    public override Type ClosedBy => typeof(End);

    protected override void OnEnter() => EvaluateAndContinue();

    public abstract bool EvaluateCondition();

    public void EvaluateAndContinue()
    {
        if (EvaluateCondition()) OnTrue();
        else OnFalse();
    }

    protected virtual void OnTrue() => Branch(true);
    protected virtual void OnFalse() => Branch(false);

    public override SKColor GetButtonColor() => TagColours.Flow;
}

/// <summary>What stands inside runs when a story flag has this value.</summary>
public sealed class CommandSkillIfVariable : ConditionTag
{
    [Id<FlagIds>] public string variable = "";
    public bool value;

    public override bool EvaluateCondition() => StoryPrefs.GetBool(variable) == value;

    /// <summary>Whether a command stands in the branch that would not be taken now.</summary>
    public bool RulesOut(Command command)
    {
        var branches = ParentBlock.Commands.Skip(Index + 1).TakeWhile(next => next.Indent > Indent || next is Else or ElseIf);
        return (EvaluateCondition() ? branches.SkipWhile(IsInside) : branches.TakeWhile(IsInside)).Contains(command);

        bool IsInside(Command next) => next.Indent > Indent;
    }

    public override string GetSummary() => $"{value} == {variable}";
}

/// <summary>What stands inside runs when a number among the story flags compares as told.</summary>
public sealed class CommandIfIntVariable : ConditionTag
{
    public enum CompareOperatorStatus { Lesser, LesserEquals, Equals, Greater, GreaterEquals }

    [Id<FlagIds>] public string variable = "";
    public int value;
    public CompareOperatorStatus compareEnum;

    public override bool EvaluateCondition() => EvaluateCondition(compareEnum);

    public bool EvaluateCondition(CompareOperatorStatus comparison)
    {
        var flag = StoryPrefs.GetInt(variable);
        return comparison switch
        {
            CompareOperatorStatus.Lesser => flag < value,
            CompareOperatorStatus.LesserEquals => flag <= value,
            CompareOperatorStatus.Equals => flag == value,
            CompareOperatorStatus.Greater => flag > value,
            _ => flag >= value,
        };
    }

    public override string GetSummary() => $"Variable {variable} {compareEnum} than {value}";
}

/// <summary>What stands inside runs when the party has enough of an item, or without <see cref="Has"/> when it has not.</summary>
public sealed class CommandIfHasItem : ConditionTag
{
    [Id<ItemIds>] public string item = "";
    public int quantity;
    public bool Has;

    public override bool EvaluateCondition() => InventoryManager.Instance.HasItem(item, quantity) == Has;

    public override string GetSummary() => item;
}

/// <summary>A condition on the running cast.</summary>
public abstract class SkillConditionTag : CommandSkillBase
{
    public override Type ClosedBy => typeof(End);

    protected virtual void OnTrue() => Branch(true);
    protected virtual void OnFalse() => Branch(false);

    protected void Decide(bool holds)
    {
        if (holds) OnTrue();
        else OnFalse();
    }

    public override SKColor GetButtonColor() => TagColours.Flow;
}

/// <summary>What stands inside runs when the skill that is being cast also affects its caster.</summary>
public sealed class CommandSkillIfSelf : SkillConditionTag
{
    protected override void OnEnter() => EvaluateAndContinue();

    public void EvaluateAndContinue() => Decide(EvaluateCondition());

    public bool EvaluateCondition() =>
        Battle.SkillCommand.SelectedSkill is { } cast && cast.FightersAffected.Contains(cast.ActingCharacter);

    public override string GetSummary() => "Target is the same as caster.";
}

/// <summary>What stands inside runs when a living fighter has a status, or has not. Outside of a loop the first one decides.</summary>
public sealed class CommandSkillIfStatus : SkillConditionTag
{
    public enum CompareOperatorStatus { Equals, NotEquals }

    [Id<StatusPaths>] public string status = "";
    public CompareOperatorStatus compareOperator;

    /// <summary>Where there is nobody to ask, the condition does not hold.</summary>
    public override IEnumerator<Wait> ExecuteCommand() => ApplyCommand(Math.Max(Skill.FightersAffectedIndex, 0));

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        Decide(Living(index) is { } fighter && HoldsFor(fighter));
        yield break;
    }

    public bool HoldsFor(Fighter fighter) => Status.Template(status) is { } asked
        && fighter.FighterStatus.HasStatus(asked.StatusID) == (compareOperator == CompareOperatorStatus.Equals);

    public override string GetSummary() =>
        $"{(compareOperator == CompareOperatorStatus.Equals ? "==" : "!=")} {Status.Template(status)?.StatusID}";
}
