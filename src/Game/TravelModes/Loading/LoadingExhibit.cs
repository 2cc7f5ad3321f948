/*
 * Stages loading animations as pictures, one entry of Shots for each. Of wraps the work in a
 * function that prepares the travel world, builds a LoadingView, shows a fresh animation on it and
 * then starts that animation. The callback does nothing, so no map opens when an animation ends.
 */
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.SpaceTravel;

/// <summary>Every loading screen, between them with the longest names and tips.</summary>
public sealed class LoadingExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Of("landing", () => new LoadingPlanetaryLand(), "MOSSBEARD", "ALPHA_SYSTEM/MOSSBEARD", tip: 1),
        Of("landing on a station", () => new LoadingPlanetaryLand(), "SHIP_GRAVEYARD", "ALPHA_SYSTEM/SHIP_GRAVEYARD", tip: 9),
        Of("take-off", () => new LoadingTakeOff(), "KELVORN_SYSTEM", "KELVORN_SYSTEM/FORBIDDEN", tip: 10),
        Of("flight", () => new LoadingFlight(), "FORBIDDEN", "", tip: 4),
        Of("jump", () => new LoadingJump(alongThread: false), "MALKORREN_SYSTEM", "", tip: 5),
        Of("to the hem", () => new LoadingJump(alongThread: true), "OUTER_RIM", "", tip: 6),
        Of("fall", () => new LoadingFall(ontoPlanet: false), "TELLMARK_SYSTEM", "", tip: 1) with { Seconds = 2 },
        Of("crash", () => new LoadingFall(ontoPlanet: true), "CORALIFREY", "TELLMARK_SYSTEM/CORALIFREY", tip: 1) with { Seconds = 2 },
        Of("dungeon", () => new LoadingDescent(), "DG_B-HIVE_STATION", "", tip: 8),
    ];

    /// <summary>Time is slowed down, so that the picture is taken before the ship has gone.</summary>
    static Shot Of(string name, Func<LoadModuleAnimation> create, string destination, string model, int tip) => Shot.Of(name, () =>
    {
        SpaceTravelExhibit.Begin();
        CharacterUI.Instance.Owner.Active = false;
        World.Current.Clock.TimeScale = .6f;
        var view = new LoadingView();
        var animation = create();
        // Tip 4 becomes the key LOADGAME-RANDOM-4. Both falls bring an Advice of their own, which
        // LoadingView prefers, so their tip number has no effect on the picture.
        view.Show(animation, $"LOADGAME-RANDOM-{tip}");
        // The destination doubles as the scenery because LoadingDescent builds its background from
        // it; the other animations do not read it.
        animation.InitializeLoading(new(0, model) { Destination = destination, Scenery = destination }, () => { });
        return view;
    }) with
    { IsSheet = false };
}
