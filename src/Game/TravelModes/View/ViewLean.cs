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
        var (least, most) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var id in grid.ActiveNodes)
            (least, most) = (Vector3.Min(least, grid.Nodes[id].Owner.Position), Vector3.Max(most, grid.Nodes[id].Owner.Position));

        // Counted at the widest zoom, so that the ship stays at its point of the screen while the view closes in.
        var way = ((least + most) / 2 - follower.Owner.Position) * camera.Zoom / camera.Magnification;
        var lean = MapViewRules.Lean(new(way.X, -way.Z * camera.Tilt));
        Owner.Position = new Vector3(lean.X, 0, -lean.Y / camera.Tilt) / camera.Zoom;
    }
}
