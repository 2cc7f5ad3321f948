using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>
/// Whoever else fights on the owner's side runs off the field, calling out the skill's name, and counts as beaten. What they
/// carried stays.
/// </summary>
public sealed class CommandSkillScatter : CommandSkillBase
{
    /// <summary>Long enough to read what one says before the next says it.</summary>
    const float HeadStart = .7f;

    public override IEnumerator<Wait> ExecuteCommand()
    {
        var last = default(Sequence);
        foreach (var fighter in Battle.Fighters.Values.Where(IsFellow).ToArray())
        {
            fighter.HP = 0;
            fighter.SetActiveStatusBar(false);
            Battle.UI.TextFeeedback(Skill.SkillName + "!", Theme.Ours, fighter);
            last = Battle.Run(fighter.SpriteAnimation.RunOff());
            yield return Wait.Seconds(HeadStart);
            Battle.UI.EndTextFeedback(fighter, default);
        }
        if (last != null) yield return Wait.For(last);
        Continue();
    }

    public override SKColor GetButtonColor() => TagColours.Gift;

    bool IsFellow(Fighter fighter) =>
        fighter is { Alive: true, IsDead: false } && fighter != Skill.ActingCharacter
        && fighter.FormationTileSide == Skill.ActingCharacter!.FormationTileSide;
}
