using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A piece of a picture as pixels.</summary>
/// <param name="Image">The pixels.</param>
/// <param name="Corner">Where its top left pixel lies, counted from the corner of the picture.</param>
/// <param name="Scale">Pixels a unit of the picture.</param>
sealed record Texture(SKImage Image, SKPointI Corner, float Scale)
{
    public const SKColorType Format = SKColorType.Bgra8888;

    public long LastUsed { get; set; }

    public long Bytes { get; } = Image.Info.BytesSize64;

    public static Texture Paint(StaticPiece piece, float scale, float inkPixels)
    {
        var area = SKMatrix.CreateScale(scale, scale).MapRect(piece.Bounds);
        area.Inflate(1 + inkPixels / 2, 1 + inkPixels / 2);          // a clear edge, so that it stays soft when it is turned
        return Paint(SKRectI.Ceiling(area, outwards: true), scale, canvas =>
        {
            canvas.Scale(scale);
            piece.Paint(canvas, inkPixels);
        });
    }

    public Texture Restyled(TextureStyle style)
    {
        var spread = (int)MathF.Ceiling(2 * style.SpreadPixels);
        using var paint = spread > 0 ? style.SilhouettePaint() : style.ColourPaint();
        return Paint(SKRectI.Inflate(SKRectI.Create(Corner, Image.Info.Size), spread, spread), Scale,
            canvas => canvas.DrawImage(Image, Corner, SKSamplingOptions.Default, paint));
    }

    static Texture Paint(SKRectI pixels, float scale, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height, Format));
        surface.Canvas.Translate(-pixels.Left, -pixels.Top);
        paint(surface.Canvas);
        return new(surface.Snapshot(), pixels.Location, scale);
    }
}
