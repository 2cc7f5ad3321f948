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
    static readonly SKRect room = new(-43, -36, 43, 32);

    float scale = Closest;
    SKPoint lean;

    protected override void OnLateFrame()
    {
        if (!dungeon.HexGenerator.IsLaid) return;
        var (area, middle) = (SpaceTravelUI.FreeArea, camera.ScreenBox.Middle);
        var free = (SKRect)area;
        free.Offset(-middle.X, -middle.Y);

        var known = KnownFromParty();
        var wanted = Math.Clamp(Math.Min(free.Width / known.Width, free.Height / known.Height), 1, Closest);
        var step = dungeon.IsLoadingModule ? 1 : Math.Min(1, World.Clock.FrameTime * Speed);
        scale = float.Lerp(scale, wanted, step);
        follower.Distance = 1 / scale;

        var way = MapViewRules.LeanWithin(SKMatrix.CreateScale(scale, scale).MapRect(known), free);
        lean += new SKPoint((way.X - lean.X) * step, (way.Y - lean.Y) * step);
        var place = SKMatrix.CreateScale(camera.Magnification, camera.Magnification).MapRect(room);
        var kept = MapViewRules.KeepInside(lean, place, free);
        Owner.Position = new Vector3(kept.X, 0, -kept.Y) / camera.Zoom;
    }

    /// <summary>The box round them at their usual size, in canvas units.</summary>
    SKRect KnownFromParty()
    {
        var unit = camera.Zoom * camera.HalfHeight / Follower.MaxZoom;
        var (party, known) = (follower.Owner.Position, room);
        foreach (var other in dungeon.KnownRooms)
        {
            var (way, box) = ((other.Owner.Position - party) * unit, room);
            box.Offset(way.X, -way.Z);
            known.Union(box);
        }
        return known;
    }
}
