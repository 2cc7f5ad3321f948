using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Makes the fighters of a pattern the affected ones. Authors write its three values as the tag's own attributes.</summary>
public sealed class CommandSkillFormation : CommandSkillBase
{
    public SkillFormation skillFormation = new();

    public bool Self { get => skillFormation.Self; set => skillFormation.Self = value; }
    public TargetAlignment Target { get => skillFormation.Alignment; set => skillFormation.Alignment = value; }
    public SkillTargetType FightersAffect { get => skillFormation.FightersAffect; set => skillFormation.FightersAffect = value; }

    public override IEnumerator<Wait> ExecuteCommand()
    {
        Skill.ChangeFormation(skillFormation);
        Continue();
        yield break;
    }

    public override string GetSummary()
    {
        var (centre, side) = Target == TargetAlignment.Enemy ? ("Target Enemy ", "Enemies") : ("Acting Ally ", "Allies");
        return (Self ? centre : "") + (FightersAffect == SkillTargetType.None ? "" : $"{(Self ? "with " : "")}{FightersAffect} {side}");
    }

    public override SKColor GetButtonColor() => TagColours.Formation;
}

/// <summary>Moves a fighter to the other tile of its line, if that is free. The flowchart's "changeFormation" tells whether.</summary>
public sealed class CommandSkillChangeFormation : CommandSkillBase
{
    public enum ChangeFormationType { Pull, Push, Swap }

    public ChangeFormationType changeFormationType;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        var target = Living(index);
        var moves = target != null && CanMove(target);
        if (moves)
        {
            var tile = target!.Formation.OtherRow();
            yield return Wait.For(Battle.Run(Battle.FormationCommand.ChangeFormation(target, null, tile, finishCommand: false)));
        }
        GetFlowchart().Variables.Set("changeFormation", moves);
    }

    /// <summary>A fallen hero keeps its tile: it may be revived there, and its tile is saved with it.</summary>
    public bool CanMove(Fighter target)
    {
        var isInRightRow = changeFormationType switch
        {
            ChangeFormationType.Pull => target.Formation.IsBack(),
            ChangeFormationType.Push => target.Formation.IsFront(),
            _ => true,
        };
        var destination = target.Formation.OtherRow();
        return isInRightRow && !target.IsLarge
            && !Battle.FormationCommand.FighterByFormation(target.FighterType, destination)
            && (target is FighterEnemy || Battle.FightersLeft.TrueForAll(other => other.Formation != destination));
    }

    public override string GetSummary() => changeFormationType.ToString();
    public override SKColor GetButtonColor() => TagColours.Formation;
}
