using Engine.Content;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Whoever else fights on the owner's side runs off the field and counts as beaten. What they would have left behind stays.</summary>
public sealed class CommandSkillScatter : CommandSkillBase
{
    const float HeadStart = .2f;

    /// <summary>What they call out as they go.</summary>
    [Id<TextKeys>] public string excuse = "";

    public override IEnumerator<Wait> ExecuteCommand()
    {
        var last = default(Sequence);
        foreach (var fighter in Battle.Fighters.Values.Where(IsFellow).ToArray())
        {
            fighter.HP = 0;
            fighter.SetActiveStatusBar(false);
            if (excuse != "") Battle.UI.TextFeeedback(Texts.Get(excuse), Theme.Ours, fighter);
            last = Battle.Run(fighter.SpriteAnimation.RunOff());
            yield return Wait.Seconds(HeadStart);
        }
        if (last != null) yield return Wait.For(last);
        Continue();
    }

    public override string GetSummary() => excuse;
    public override SKColor GetButtonColor() => TagColours.Gift;

    bool IsFellow(Fighter fighter) =>
        fighter is { Alive: true, IsDead: false } && fighter != Skill.ActingCharacter
        && fighter.FormationTileSide == Skill.ActingCharacter!.FormationTileSide;
}
