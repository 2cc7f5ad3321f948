using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>
/// The fallen owner gets up again, calling out the skill's name: smaller, with half the hit points that it had the last time, and with
/// the next turn. It does so a few times in a battle.
/// </summary>
public sealed class CommandSkillGetUp : CommandSkillBase
{
    const float Shrinks = .8f;

    public int times = 1;

    int done;

    public override IEnumerator<Wait> ExecuteCommand()
    {
        if (done < times && Skill.ActingCharacter is { IsDead: true } owner)
        {
            done++;
            yield return Wait.For(owner.Revive(owner.Attributes.MaxHP >> done));      // rounded down: it counts as half beaten
            owner.Sprite.Figure.Shrink(Shrinks);
            Battle.ActNext(owner);
            DiceCombatControllerUI.Instance.CheckAttribute(owner, Theme.Harm, Skill.SkillName + "!", buff: true);
        }
        Continue();
    }

    public override SKColor GetButtonColor() => TagColours.Gift;
}
