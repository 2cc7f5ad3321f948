using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.DungeonTravel;

/// <summary>
/// Keeps the known rooms in view and gives away nothing of the others. While there are few of them they are half as large
/// again, and the camera draws back as more come into sight.
/// </summary>
public sealed class KnownRoomsView(Camera camera, Follower follower, DungeonTravelManager dungeon) : Component
{
    const float Closest = 1.5f, Speed = 3;

    /// <summary>A room with the halves of its passages, and with the pin of the boss above it.</summary>
    static readonly SKRect place = new(-43, -36, 43, 32);

    float scale = Closest;

    /// <summary>The point of the map in the middle of the free area. It stands still while the party walks among known rooms.</summary>
    Vector3 shown;

    protected override void OnLateFrame()
    {
        if (!dungeon.HexGenerator.IsLaid) return;
        var area = SpaceTravelUI.FreeArea;
        var middle = camera.ScreenBox.Middle;
        var free = (SKRect)area;
        free.Offset(-middle.X, -middle.Y);

        var party = follower.Owner.Position;
        var known = KnownFromParty();
        var wanted = Math.Clamp(Math.Min(free.Width / known.Width, free.Height / known.Height), 1, Closest);
        var step = dungeon.IsLoadingModule ? 1 : Math.Min(1, World.Clock.FrameTime * Speed);
        scale = float.Lerp(scale, wanted, step);
        follower.Distance = 1 / scale;

        var way = MapViewRules.LeanWithin(SKMatrix.CreateScale(wanted, wanted).MapRect(known), free);
        var zoom = follower.MapUnit * wanted;
        shown = Vector3.Lerp(shown, party + new Vector3(way.X, 0, -way.Y) / zoom, step);

        var lean = (shown - party) * follower.MapUnit * scale;
        var room = SKMatrix.CreateScale(camera.Magnification, camera.Magnification).MapRect(place);
        var kept = MapViewRules.KeepInside(new(lean.X, -lean.Z), room, free);
        Owner.Position = new Vector3(kept.X, 0, -kept.Y) / camera.Zoom;
    }

    /// <summary>The box round them at their usual size, in canvas units.</summary>
    SKRect KnownFromParty()
    {
        var party = follower.Owner.Position;
        var known = place;
        foreach (var other in dungeon.KnownRooms)
        {
            var way = (other.Owner.Position - party) * follower.MapUnit;
            var room = place;
            room.Offset(way.X, -way.Z);
            known.Union(room);
        }
        return known;
    }
}
