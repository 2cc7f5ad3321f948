using System.Numerics;
using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>How a blow is felt that matters: both figures stand still for a moment, and the victim is pushed back.</summary>
public sealed partial class SpriteCombatAnimator
{
    const float ContactSeconds = .04f, HoldSeconds = .12f, CatchingUp = 2;
    const float PushedBy = 13, PushSeconds = .07f, BackOnTileSeconds = .32f;

    /// <param name="striker">None if nobody is there any more, as when a poison outlives its giver.</param>
    public void TakeHeavyBlow(SpriteCombatAnimator? striker)
    {
        Run(Hold());
        if (striker != null && striker != this) striker.Run(striker.Hold());

        var away = Place.X - (striker == this ? 0 : striker?.Place.X ?? 0);
        Owner.MoveTo(new Vector3(Math.Sign(away) * PushedBy, 0, 0), PushSeconds).Eased(Eases.OutQuad)
            .Then(() => Owner.MoveTo(Vector3.Zero, BackOnTileSeconds).Eased(Eases.InOutSine));
    }

    /// <summary>Afterwards it catches up, so that no battle takes longer for it.</summary>
    IEnumerator<Wait> Hold()
    {
        yield return Wait.Seconds(ContactSeconds);
        Animator.Speed = 0;
        yield return Wait.Seconds(HoldSeconds);
        Animator.Speed = CatchingUp;
        yield return Wait.Seconds(HoldSeconds / (CatchingUp - 1));
        Animator.Speed = 1;
    }
}
