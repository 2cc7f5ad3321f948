/*
 * Plays a countdown as one coroutine, which starts when the component is created. The clock pops
 * out of the ship's heart, ticks through windUp seconds, rings, then shrinks back and destroys its
 * owner. Moves and scaling act on the owner, while ticking and ringing turn only the picture
 * beneath it.
 */
using System.Numerics;
using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The doomsday device. It comes out of the ship, ticks away the last minutes to midnight, and rings.</summary>
public sealed class AlarmClock(SpaceshipScene ship, float windUp) : Component
{
    const int Minutes = 6;
    const float RingingSeconds = 3, DegreesAMinute = 12;

    readonly PictureNode clock = new PictureNode(PictureLibrary.Shipped.Need("ships/alarm-clock"), .26f).At(0, 0);

    protected override void OnCreate()
    {
        Owner.AddChild(clock);
        Run(GoOff());
    }

    IEnumerator<Wait> GoOff()
    {
        var pose = clock.View.Pose;
        Owner.MoveTo(new Vector3(-ship.Model.Facing * 52, 84, 0), .45f).From(ship.Model.Heart).Eased(Eases.OutBack);
        Owner.ScaleTo(1, .45f).From(.2f).Eased(Eases.OutBack);
        var end = World.Clock.Time + windUp;
        for (var left = Minutes; left > 0; left--)
        {
            // Runs from -72 degrees at six left to -12 at one; the ringing sets 0.
            pose["hand"].Turn = -left * DegreesAMinute;
            clock.TurnTo(0, .2f).From(left % 2 == 0 ? 5 : -5);
            World.Get<Sounds>().Play("Space Combat Tick");
            // Sharing out the time still left absorbs late frames: with windUp 6, a first tick of
            // 1.1 s makes the next wait 4.9 / 5 = .98 s.
            yield return Wait.Seconds((float)(end - World.Clock.Time) / left);
        }

        (pose["hand"].Turn, pose["asleep"].Shown, pose["awake"].Shown) = (0, false, true);
        ship.Scene.Backstage.Show("duel/ringing", Owner.Position);
        for (var (side, quiet) = (1, World.Clock.Time + RingingSeconds); World.Clock.Time < quiet; side = -side)
        {
            (clock.Angle, pose["hammer"].Turn) = (side * 7, side * 28);
            yield return Wait.Seconds(.05f);
        }

        // The loop stops tilted to one side, so both angles need resetting.
        clock.Angle = 0;
        pose["hammer"].Turn = 0;
        pose["asleep"].Shown = true;
        pose["awake"].Shown = false;
        Owner.MoveTo(ship.Model.Heart, .4f).After(.3f).Eased(Eases.InBack);
        Owner.ScaleTo(.1f, .4f).After(.3f).Eased(Eases.InBack).Then(Owner.Destroy);
    }
}
