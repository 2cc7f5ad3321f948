using System.Runtime.InteropServices;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Closes over everything that can be seen, and opens again, in the order of the greys of a picture: what is black
/// there goes first. A line of light runs along the edge.
/// </summary>
public sealed class Wipe(Picture shape) : Node("wipe")
{
    SKBitmap? greys;
    float part = 1;
    bool covered;

    public Tween Cover(float seconds) => Move(true, seconds);

    public Tween Uncover(float seconds) => Move(false, seconds);

    protected override void Draw(SKCanvas canvas)
    {
        if (part >= 1 && !covered) return;
        var (seen, pixelsPerUnit) = (World.Get<Screen>().Visible, World.Get<Screen>().PixelsPerUnit);
        var size = new SKSizeI((int)MathF.Ceiling(seen.Width * pixelsPerUnit), (int)MathF.Ceiling(seen.Height * pixelsPerUnit));
        if (greys?.Info.Size != size) greys = Paint(size);

        Span<uint> colours = stackalloc uint[256];
        for (var grey = 0; grey < colours.Length; grey++) colours[grey] = Colour(grey / 255f);
        using var cover = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888));
        var pixels = MemoryMarshal.Cast<byte, uint>(cover.GetPixelSpan());
        var shades = greys.GetPixelSpan();
        for (var i = 0; i < pixels.Length; i++) pixels[i] = colours[shades[i]];

        cover.SetImmutable();
        using var image = SKImage.FromBitmap(cover);
        canvas.DrawImage(image, SKRect.Create(seen.X, seen.Y, size.Width / pixelsPerUnit, size.Height / pixelsPerUnit),
            SKSamplingOptions.Default);
    }

    /// <summary>What has come over a spot of that grey by now: nothing, the dark, or the line of light between them.</summary>
    uint Colour(float grey)
    {
        var passed = (part * 1.16f - 0.08f - grey) * 16;
        var side = covered ? 1 : -1;
        var dark = Math.Clamp(0.5f + passed * side, 0, 1);
        var edge = Math.Clamp(1 - MathF.Abs(passed - 0.5f * side), 0, 1) * 0.8f;
        return Rounded(255 * Math.Max(dark, edge)) << 24
            | Mixed(Tones.Ink.Red, Tones.Cyan.Red) << 16 | Mixed(Tones.Ink.Green,
                Tones.Cyan.Green) << 8 | Mixed(Tones.Ink.Blue, Tones.Cyan.Blue);

        uint Mixed(byte ink, byte light) => Rounded(ink * dark * (1 - edge) + light * edge);

        static uint Rounded(float value) => (uint)(value + 0.5f);
    }

    /// <summary>The greys of the picture, one for each pixel of the window.</summary>
    SKBitmap Paint(SKSizeI size)
    {
        var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Gray8, SKAlphaType.Opaque));
        using var surface = new SKCanvas(bitmap);
        surface.Clear();
        surface.Scale(size.Width / shape.Size.Width, size.Height / shape.Size.Height);
        new PicturePainter(surface).Paint(shape);
        return bitmap;
    }

    Tween Move(bool covering, float seconds)
    {
        (covered, part) = (covering, 0);
        return Tweens.Change(this, "wipe", () => part, Advance, 1, seconds);
    }

    /// <summary>Once it is open the greys go at once: the garbage collector can't see how large they are.</summary>
    void Advance(float to)
    {
        part = to;
        if (part < 1 || covered) return;
        greys?.Dispose();
        greys = null;
    }
}
