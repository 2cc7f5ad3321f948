using Engine.Audio;
using Engine.Time;

namespace Orvane.SpaceBattle;

/// <summary>The end of a ship, in two acts.</summary>
static class ShipExplosion
{
    public const string Sound = "Space Combat Explosion";

    /// <summary>Small bangs here and there, for two seconds.</summary>
    public static IEnumerator<Wait> Crackle(SpaceshipScene ship)
    {
        foreach (var pause in (float[])[.35f, .45f, .25f, .4f, .3f, .25f])
        {
            Bang(ship, "duel/missile-hit", .5f);
            ship.World.Get<Sounds>().Play("Space Combat Hit Crash");
            yield return Wait.Seconds(pause);
        }
    }

    /// <summary>A chain of bangs, and the last one, after which most ships are gone. It is smaller for those that aren't.</summary>
    public static IEnumerator<Wait> Burst(SpaceshipScene ship)
    {
        var model = ship.Model;
        for (var bang = 0; bang < 6; bang++)
        {
            Bang(ship, "duel/missile-hit", 1);
            yield return Wait.Seconds(.08f);
        }
        var blowsUp = model.Def.ending == ShipEnding.BlowsUp;
        ship.Scene.Shots.Show(blowsUp ? "duel/explosion" : "duel/blast", model.Heart).Add<RandomSeedFix>();
        ship.World.Get<Sounds>().Play(Sound);
        ship.Target.Shake(1, .6f);
        yield return Wait.Seconds(.15f);

        if (model.Def.ending == ShipEnding.FliesAway) model.Retreat();
        if (blowsUp)
        {
            model.Owner.Active = false;
            ship.Scene.Shots.Show("duel/wreckage", model.Heart);
        }
    }

    static void Bang(SpaceshipScene ship, string effect, float strength)
    {
        ship.Scene.Shots.Show(effect, ship.Model.Somewhere());
        ship.Model.Flinch();
        ship.Shake(strength, .3f);
    }
}
