using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>
/// The fallen owner gets up again, calling out the skill's name: smaller, with half the hit points that it had the last time, and with
/// the next turn, or the first of the next round. It does so a few times in a battle.
/// </summary>
public sealed class CommandSkillGetUp : CommandSkillBase
{
    const float Shrinks = .8f;

    /// <summary>It lies there that long, so that everybody has seen it fall.</summary>
    const float DownSeconds = 1.2f;

    public int times = 1;

    int done;

    public override IEnumerator<Wait> ExecuteCommand()
    {
        if (done < times && Skill.ActingCharacter is { IsDead: true } owner)
        {
            done++;
            Battle.UI.EndTextFeedback(owner, default);
            Battle.UI.TextFeeedback(Skill.SkillName + "!", Theme.Ours, owner);
            yield return Wait.Seconds(DownSeconds);
            Battle.UI.EndTextFeedback(owner, default);
            yield return Wait.For(owner.Revive(owner.Attributes.MaxHP >> done));      // rounded down: it counts as half beaten
            owner.Sprite.Figure.Shrink(Shrinks);
            Battle.ActNext(owner);
        }
        Continue();
    }

    public override SKColor GetButtonColor() => TagColours.Gift;
}
