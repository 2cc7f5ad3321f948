using System.Numerics;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>A picture as it stands on the field. Its anchors tell where its feet, its chest, its head and its weapon are.</summary>
/// <param name="Scale">Units of the canvas for each of the picture.</param>
/// <param name="Foot">The point of the picture that stands in the middle of the tile.</param>
public sealed record FigureLook(Picture Picture, float Scale, SKPoint Foot)
{
    public const float UsualScale = .14f;

    /// <summary>Where heroes, and companions built like them, have what their pictures don't mark.</summary>
    static readonly SKPoint usualFoot = new(143, 396), usualHeart = new(146, 240), usualTop = new(146, 36), usualMuzzle = new(250, 220);

    public static FigureLook Of(Picture picture, float scale = UsualScale) =>
        new(picture, scale, picture.Anchors.GetValueOrDefault("foot", usualFoot));

    // From the feet, in units of the canvas, with y upwards.
    public Vector2 Heart => OnField(Picture.Anchors.GetValueOrDefault("heart", usualHeart));
    public Vector2 Muzzle => OnField(Picture.Anchors.GetValueOrDefault("muzzle", usualMuzzle));
    public float Top => OnField(Picture.Anchors.GetValueOrDefault("top", usualTop)).Y;

    /// <summary>Half the width of the body, without what it holds out.</summary>
    public float HalfWidth => Picture.Size.Width * Scale * .34f;

    /// <summary>The square round the anchor "face" that ends at the anchor "faceEdge".</summary>
    public Cutout? Face
    {
        get
        {
            if (!Picture.Anchors.TryGetValue("face", out var face)) return null;
            var reach = Picture.Anchors["faceEdge"].X - face.X;
            return new(Picture, face.X - reach, face.Y - reach, 2 * reach);
        }
    }

    public Vector2 OnField(SKPoint inPicture) => new Vector2(inPicture.X - Foot.X, Foot.Y - inPicture.Y) * Scale;
}
