/*
 * Each shot opens a map and hands its travel manager to Sweep, whose follower then chases an empty
 * object that Circling moves anew each frame.
 */
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.SpaceTravel;

/// <summary>The largest maps under a camera that pans and zooms without rest: the hardest frames that travel has.</summary>
public sealed class MovingMapExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("star system", () => Sweep(SpaceTravelExhibit.Show(SpaceTravelManager.FirstSystem, "TANTON"))),
        new("planet", () =>
        {
            SpaceTravelExhibit.Begin();
            var planets = World.Current.Get<ModuleLibrary>().Ids.Select(SystemModuleGenerator.Load).OfType<PlanetaryModuleGenerator>();
            // Tuples compare Rings first, so the number of decorators only decides between planets
            // with equal Rings.
            PlanetExhibit.Explore(planets.MaxBy(planet => (planet.Rings, planet.FixedNodeDecorators.Length))!.ID);
            Sweep(PlanetaryTravelManager.Instance);
        }),
    ];

    static void Sweep<T>(TravelManager<T> travel) where T : TravelManager<T>, new() =>
        travel.Follower.FollowTarget(travel.Scene.AddChild(new SceneObject("Sweep")).Add(new Circling(travel.Follower)).Owner);

    sealed class Circling(Follower follower) : Component
    {
        protected override void OnFrame()
        {
            // Taken from the clock, not summed up by frame, so the path is the same at any frame
            // rate; one ellipse takes π seconds.
            var turn = (float)World.Clock.Time * 2;
            Owner.Position = new(25 * MathF.Cos(turn), 0, 20 * MathF.Sin(turn));
            // The factor swings from 0 to 1.2 and float.Lerp doesn't clamp, so the crest asks for
            // a fifth of the range beyond MaxZoom.
            follower.Zoom = float.Lerp(Follower.MinZoom, Follower.MaxZoom, .6f + .6f * MathF.Sin(1.6f * turn));
        }
    }
}
