using System.Numerics;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A picture on a canvas, as wide as its node.
/// What reaches over its frame is seen, too, as scenery does in wide windows.
/// </summary>
public sealed class PictureNode : Node, ITinted
{
    /// <summary>Units of the canvas for each of the picture, in pictures of whole places.</summary>
    public const float UsualScale = 0.25f;

    public PictureNode(Picture? picture = null, float scale = UsualScale)
    {
        View.Picture = picture;
        if (picture != null) (Width, Height) = (picture.Size.Width * scale, picture.Size.Height * scale);
    }

    /// <summary>How the picture is shown: its pose, tint and ring.</summary>
    public PictureView View { get; } = new();

    public Picture? Picture { get => View.Picture; set => View.Picture = value; }

    /// <summary>Looks the other way. The light still comes from the left.</summary>
    public bool Mirrored { get => View.Mirrored; set => View.Mirrored = value; }

    public SKColor Tint { get => View.Tint; set => View.Tint = value; }

    /// <summary>
    /// With an offset, the picture repeats and is cut off at its frame,
    /// which looks at it that many widths further to the right, and heights further up.
    /// </summary>
    public Vector2? TextureOffset { get; set; }

    /// <summary>More than a screen: whatever hangs on a picture may fly round it.</summary>
    public override float Overhang => 500;

    protected override void Draw(SKCanvas canvas)
    {
        if (Picture == null || Size.Width <= 0) return;
        var scale = Size.Width / Picture.Size.Width;
        if (TextureOffset is { } offset) DrawRepeated(canvas, scale, offset);
        else View.Draw(canvas, scale);
    }

    void DrawRepeated(SKCanvas canvas, float scale, Vector2 offset)
    {
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ClipRect(LocalBox);
        var (x, y) = (offset.X - MathF.Floor(offset.X), offset.Y - MathF.Floor(offset.Y));
        for (var column = 0; column <= MathF.Ceiling(x); column++)
        {
            for (var row = 0; row <= MathF.Ceiling(y); row++)
            {
                using var back = new SKAutoCanvasRestore(canvas);
                canvas.Translate((column - x) * Size.Width, (y - row) * Size.Height);
                View.Draw(canvas, scale);
            }
        }
    }
}
