using System.Numerics;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>A ship on a map. It is seen from the side, so it turns round by flipping, and leans a little into its way.</summary>
public sealed class ShipModel : Billboard
{
    /// <summary>The length of its flames while it rests.</summary>
    public const float Idling = .6f;

    const float FlipSpeed = 9, ExhaustSpeed = 5;

    readonly PictureNode picture = new();
    float facing = 1, drawnFacing;

    public ShipModel(Picture ship, float scale)
    {
        SortingOrder = (int)MapLayer.Ships;
        AddChild(picture);
        Show(ship, scale);
    }

    /// <summary>How far its nose may point up or down, in degrees.</summary>
    public float SteepestLean { get; init; } = 30;

    /// <summary>A factor on its size, beside everything else on its map.</summary>
    public float Enlarged { get; set; } = 1;

    /// <summary>How long its flames are; 1 as they are drawn.</summary>
    public float Exhaust { get; private set; } = Idling;

    public void Show(Picture ship, float scale)
    {
        picture.Picture = ShipPictures.Burning(ship);
        picture.View.InkWidth = .5f;
        (picture.Width, picture.Height) = (ship.Size.Width * scale, ship.Size.Height * scale);
        Pivot = new(ship.Anchors["heart"].X / ship.Size.Width, ship.Anchors["heart"].Y / ship.Size.Height);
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
        Scale = Enlarged * new Vector3(MathF.CopySign(Math.Max(.1f, Math.Abs(facing)), facing) * drawnFacing, 1, 1);

        var flicker = 1 + .12f * MathF.Sin((float)World.Clock.Time * 31);
        picture.View.Pose[ShipPictures.Flame].Transform = LimbTransform.None with { ScaleX = Exhaust * flicker };
        picture.View.Pose[ShipPictures.Lettering].Transform = LimbTransform.None with { ScaleX = Math.Sign(Scale.X) };
    }
}
