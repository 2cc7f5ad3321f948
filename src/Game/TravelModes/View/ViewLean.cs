using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>
/// Sits on what the camera looks at, and holds it so far from the ship that all places of the map are seen beside the hub. For a
/// large map it also takes the camera further off.
/// </summary>
/// <param name="grid">Without it nothing of the map is given away: the party itself stays in the middle beside the hub.</param>
public sealed class ViewLean(Camera camera, Follower follower, HexGenerator? grid) : Component
{
    /// <summary>What stands round the point of a place: its pin, its ring and its name.</summary>
    static readonly SKRect place = new(-24, -38, 24, 34);

    protected override void OnLateFrame()
    {
        if (grid is { IsLaid: false }) return;
        var (free, middle) = (SpaceTravelUI.FreeArea, camera.ScreenBox.Middle);
        var map = grid == null ? place : MapFromShip(grid, camera.Zoom / camera.Magnification);
        var scale = MapViewRules.Scale(map.Size, new(free.Width, free.Height));
        follower.Distance = 1 / scale;

        // Counted at the widest zoom, so that the ship stays at its point of the screen while the view closes in.
        var lean = MapViewRules.Lean(SKMatrix.CreateScale(scale, scale).MapRect(map),
            SKRect.Create(free.X - middle.X, free.Y - middle.Y, free.Width, free.Height));
        Owner.Position = new Vector3(lean.X, 0, -lean.Y / camera.Tilt) / camera.Zoom;
    }

    /// <summary>All that is seen of it at the usual size, in canvas units.</summary>
    SKRect MapFromShip(HexGenerator laid, float unit)
    {
        var (way, reach) = ((laid.Extent.Middle - follower.Owner.Position) * unit, laid.Extent.Reach * unit);
        return new(way.X - reach.X + place.Left, camera.Tilt * (-way.Z - reach.Z) + place.Top,
            way.X + reach.X + place.Right, camera.Tilt * (-way.Z + reach.Z) + place.Bottom);
    }
}
