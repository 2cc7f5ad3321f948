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
    /// <summary>The ring round the point of a place, and what its pin and its name keep away from there.</summary>
    static readonly SKRect place = new(-24, -20, 24, 24);

    /// <summary>What the pins and the names take of the free part at each side, however small the map is.</summary>
    const float PinRoom = 18, NameRoom = 10, NameOverhang = 4;

    protected override void OnLateFrame()
    {
        if (grid is { IsLaid: false }) return;
        var (area, middle) = (SpaceTravelUI.FreeArea, camera.ScreenBox.Middle);
        var free = new SKRect(area.X + NameOverhang, area.Y + PinRoom, area.Right - NameOverhang, area.Bottom - NameRoom);
        free.Offset(-middle.X, -middle.Y);
        var map = grid == null ? place : MapFromShip(grid, camera.Zoom / camera.Magnification);
        var scale = MapViewRules.Scale(map.Size, free.Size);
        follower.Distance = 1 / scale;

        // Counted at the widest zoom, so that the ship stays at its point of the screen while the view closes in.
        var lean = MapViewRules.Lean(SKMatrix.CreateScale(scale, scale).MapRect(map), free);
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
