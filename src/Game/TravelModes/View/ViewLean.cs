using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem;

namespace Orvane.SpaceTravel;

/// <summary>Sits on what the camera looks at, and holds it a little from the follower towards the middle of the map's places.</summary>
public sealed class ViewLean(Camera camera, Follower follower, HexGenerator grid) : Component
{
    protected override void OnLateFrame()
    {
        if (!grid.IsLaid) return;

        // Counted at the widest zoom, so that the ship stays at its point of the screen while the view closes in.
        var widest = camera.Zoom / camera.Magnification;
        var way = (grid.Extent.Middle - follower.Owner.Position) * widest;
        var lean = MapViewRules.Lean(new(way.X, -way.Z * camera.Tilt), grid.Extent.Reach.X * widest);
        Owner.Position = new Vector3(lean.X, 0, -lean.Y / camera.Tilt) / camera.Zoom;
    }
}
