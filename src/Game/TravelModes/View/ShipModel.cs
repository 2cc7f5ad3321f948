using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>A ship on a map. It is seen from the side, so it turns round by flipping, and leans a little into its way.</summary>
public sealed class ShipModel : Billboard
{
    /// <summary>The length of its flames while it rests.</summary>
    public const float Idling = .6f;

    const float FlipSpeed = 9, ExhaustSpeed = 5;

    /// <summary>While it turns round it draws itself in, but never to a paper's edge, and stretches upwards.</summary>
    const float Narrowest = .62f, Highest = 1.14f;

    readonly PictureNode picture = new();
    float facing = 1, drawnFacing;

    /// <summary>What is seen of it, from its pivot.</summary>
    SKRect hull;

    /// <summary>All of the screen that it passes over while it rests at a place; nothing under way.</summary>
    public SKRect RestingArea
    {
        get
        {
            if (Camera is not { } camera || this.GetAbove<RotateAroundPlanet>() is not { Rest: { } rest } orbit) return SKRect.Empty;
            var size = camera.Magnification * Enlarged;
            var circle = rest.Reach * camera.Zoom;
            var (bow, stern) = drawnFacing > 0 ? (hull.Right * size, -hull.Left * size) : (-hull.Left * size, hull.Right * size);
            var half = Math.Max(bow, stern);
            var (left, right) = orbit.BerthSide switch
            {
                > 0 => (bow, stern),
                < 0 => (stern, bow),
                _ => (half, half),      // on a circle it looks either way
            };
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(orbit.Berth == default ? SteepestLean : 0));
            var place = camera.ToScreenPoint(rest.Middle);
            return new(place.X - circle - left, place.Y - Leaning(-hull.Top), place.X + circle + right, place.Y + Leaning(hull.Bottom));

            float Leaning(float high) => cos * (circle * camera.Tilt + high * size) + sin * half;
        }
    }

    /// <param name="look">The ship, and canvas units a unit of its picture.</param>
    public ShipModel((Picture Ship, float Scale) look)
    {
        SortingOrder = (int)MapLayer.Ships;
        AddChild(picture);
        Show(look);
    }

    /// <summary>How far its nose may point up or down, in degrees.</summary>
    public float SteepestLean { get; init; } = 30;

    /// <summary>A factor on its size, beside everything else on its map.</summary>
    public float Enlarged { get; set; } = 1;

    /// <summary>The colour of the edge round it, which tells it from what it flies over.</summary>
    public SKColor Edge { init => picture.View.OutlineColour = value; }

    /// <summary>How long its flames are; 1 as they are drawn.</summary>
    public float Exhaust { get; private set; } = Idling;

    public void Show((Picture Ship, float Scale) look)
    {
        var (ship, scale) = look;
        picture.Picture = ShipPictures.Burning(ship);
        picture.View.InkWidth = .5f;
        (picture.Width, picture.Height) = (ship.Size.Width * scale, ship.Size.Height * scale);
        Pivot = new(ship.Anchors["heart"].X / ship.Size.Width, ship.Anchors["heart"].Y / ship.Size.Height);
        hull = SolidAreas.Of(picture.Picture);
        hull.Offset(-ship.Anchors["heart"].X, -ship.Anchors["heart"].Y);
        hull = SKMatrix.CreateScale(scale, scale).MapRect(hull);
        drawnFacing = ShipPictures.FacesLeft(ship) ? -1 : 1;
    }

    /// <summary>One frame in which its flames grow or shrink towards a length.</summary>
    public void Burn(float wanted) =>
        Exhaust = float.Lerp(Exhaust, wanted, Math.Min(1, World.Clock.FrameTime * ExhaustSpeed));

    /// <summary>One frame of flying in a direction.</summary>
    public void Steer(Vector3 heading, float seconds)
    {
        var side = Math.Abs(heading.X) > .05f ? Math.Sign(heading.X) : facing < 0 ? -1 : 1;
        facing = Math.Clamp(facing + side * FlipSpeed * seconds, -1, 1);
        var climb = float.RadiansToDegrees(MathF.Atan2(heading.Z * (Camera?.Tilt ?? 1), Math.Abs(heading.X)));
        Angle = Math.Clamp(climb, -SteepestLean, SteepestLean) * facing;
        var (wide, high) = (float.Lerp(Narrowest, 1, Math.Abs(facing)), float.Lerp(Highest, 1, Math.Abs(facing)));
        Scale = Enlarged * new Vector3(MathF.CopySign(wide, facing) * drawnFacing, high, 1);

        var flicker = 1 + .12f * MathF.Sin((float)World.Clock.Time * 31);
        picture.View.Pose[ShipPictures.Flame].Transform = LimbTransform.None with { ScaleX = Exhaust * flicker };
        picture.View.Pose[ShipPictures.Lettering].Transform = LimbTransform.None with { ScaleX = Math.Sign(Scale.X) };
    }
}
