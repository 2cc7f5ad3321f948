using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A picture on a canvas, as large as its node. It is painted once for the size of the window and only copied from then
/// on, also what reaches over its frame: scenery does, for windows that are wider or higher than the canvas.
/// </summary>
public sealed class PictureNode : Node
{
    /// <summary>Parts of the picture for each unit of the canvas, in a picture as wide as the canvas.</summary>
    public const float UsualScale = 0.25f;

    Picture? picture;
    SKImage? painted;
    float paintedAt;
    SKRect covered;

    public PictureNode(Picture? picture = null, float scale = UsualScale)
    {
        Picture = picture;
        if (picture != null) (Width, Height) = (picture.Size.Width * scale, picture.Size.Height * scale);
    }

    public Picture? Picture
    {
        get => picture;
        set
        {
            if (ReferenceEquals(picture, value)) return;
            picture = value;
            Forget();
        }
    }

    /// <summary>Looks the other way. The light still comes from the left.</summary>
    public bool Mirrored
    {
        get;
        set
        {
            if (field != value) Forget();
            field = value;
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (picture == null || Size.Width <= 0) return;
        var scale = Size.Width / picture.Size.Width;
        var pixels = scale * World.Get<Screen>().Sharpness;
        if (painted == null || paintedAt != pixels) Paint(picture, pixels);

        canvas.Save();
        canvas.Scale(scale);
        canvas.DrawImage(painted, covered, new SKSamplingOptions(SKFilterMode.Linear));
        canvas.Restore();
    }

    void Paint(Picture picture, float pixels)
    {
        Forget();
        paintedAt = pixels;
        covered = picture.Shapes.Select(shape => shape.Bounds).Where(bounds => !bounds.IsEmpty).DefaultIfEmpty().Aggregate(SKRect.Union);
        if (Mirrored) covered = new SKRect(picture.Size.Width - covered.Right, covered.Top, picture.Size.Width - covered.Left, covered.Bottom);
        var (wide, high) = (Math.Max(1, (int)MathF.Ceiling(covered.Width * pixels)), Math.Max(1, (int)MathF.Ceiling(covered.Height * pixels)));
        covered.Size = new SKSize(wide / pixels, high / pixels);
        using var surface = SKSurface.Create(new SKImageInfo(wide, high, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Scale(pixels);
        canvas.Translate(-covered.Left, -covered.Top);
        if (Mirrored)
        {
            canvas.Translate(picture.Size.Width, 0);
            canvas.Scale(-1, 1);
        }
        new PicturePainter(canvas, Mirrored).Paint(picture);
        painted = surface.Snapshot();
    }

    void Forget()
    {
        painted?.Dispose();
        painted = null;
    }
}
