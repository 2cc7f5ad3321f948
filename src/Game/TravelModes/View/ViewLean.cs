using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>
/// Sits on what the camera looks at, and holds it far enough from the ship for all places of the map to be seen beside the hub. For a
/// large map it also takes the camera further off.
/// </summary>
/// <param name="keepsPlaces">The places of a large map shrink less than the ways between them.</param>
public sealed class ViewLean(Camera camera, Follower follower, HexGenerator grid, bool keepsPlaces) : Component
{
    /// <summary>The ring round the point of a place, and what its pin and its name keep away from there.</summary>
    static readonly SKRect place = new(-24, -20, 24, 24);

    /// <summary>What the pins and the names take of the free part at each side, however small the map is.</summary>
    const float PinRoom = 18, NameRoom = 10, NameOverhang = 4;

    protected override void OnLateFrame()
    {
        if (!grid.IsLaid) return;
        var area = SpaceTravelUI.FreeArea;
        var middle = camera.ScreenBox.Middle;
        var free = new SKRect(area.X + NameOverhang, area.Y + PinRoom, area.Right - NameOverhang, area.Bottom - NameRoom);
        free.Offset(-middle.X, -middle.Y);
        var ways = WaysFromShip();
        var scale = MapViewRules.Scale(ways.Size, place.Size, free.Size, keepsPlaces);
        var placeScale = MapViewRules.PlaceScale(scale, keepsPlaces);
        follower.Distance = 1 / scale;
        camera.NaturalHalfHeight = Follower.MaxZoom * placeScale / scale;

        // Counted at the widest zoom, so that the ship stays at its point of the screen while the view closes in.
        var lean = MapViewRules.Lean(new(scale * ways.Left + placeScale * place.Left, scale * ways.Top + placeScale * place.Top,
            scale * ways.Right + placeScale * place.Right, scale * ways.Bottom + placeScale * place.Bottom), free);
        lean = MapViewRules.KeepInside(lean, SKMatrix.CreateScale(camera.Magnification, camera.Magnification).MapRect(place), free);
        Owner.Position = new Vector3(lean.X, 0, -lean.Y / camera.Tilt) / camera.Zoom;
    }

    /// <summary>The box round its places at the usual size, in canvas units.</summary>
    SKRect WaysFromShip()
    {
        var unit = follower.MapUnit;
        var way = (grid.Extent.Middle - follower.Owner.Position) * unit;
        var reach = grid.Extent.Reach * unit;
        return new(way.X - reach.X, camera.Tilt * (-way.Z - reach.Z), way.X + reach.X, camera.Tilt * (-way.Z + reach.Z));
    }
}
