using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Scene;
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
    /// <summary>Bands stay in the processor's cache while they are coloured. One sheet for the window takes ten times as long.</summary>
    const int BandHeight = 32;

    uint[] cover = [];
    float part = 1;
    bool covered;

    public Tween Cover(float seconds) => Move(true, seconds);

    public Tween Uncover(float seconds) => Move(false, seconds);

    protected override void Draw(SKCanvas canvas)
    {
        if (part >= 1 && !covered) return;
        var (seen, pixelsPerUnit) = (World.Get<Screen>().Visible, World.Get<Screen>().PixelsPerUnit);
        var size = new SKSizeI((int)MathF.Ceiling(seen.Width * pixelsPerUnit), (int)MathF.Ceiling(seen.Height * pixelsPerUnit));
        Span<uint> colours = stackalloc uint[256];
        for (var grey = 0; grey < colours.Length; grey++) colours[grey] = Colour(grey / 255f);
        if (cover.Length < size.Width * BandHeight) cover = new uint[size.Width * BandHeight];
        var greys = World.Get<WipeGreys>().Of(shape, size);
        var corner = canvas.TotalMatrix.MapPoint(seen.X, seen.Y);
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ResetMatrix();
        for (var y = 0; y < size.Height; y += BandHeight)
        {
            var band = new SKImageInfo(size.Width, Math.Min(BandHeight, size.Height - y), Texture.Format);
            var pixels = cover.AsSpan(0, band.Width * band.Height);
            Colour(pixels, greys.Slice(y * size.Width, pixels.Length), colours);
            using var image = SKImage.FromPixelCopy(band, MemoryMarshal.AsBytes(pixels));
            canvas.DrawImage(image, MathF.Round(corner.X), MathF.Round(corner.Y) + y, SKSamplingOptions.Default);
        }
    }

    /// <summary>What has come over a spot of that grey by now: nothing, the dark, or the line of light between them.</summary>
    uint Colour(float grey)
    {
        var passed = (part * 1.16f - 0.08f - grey) * 16;
        var side = covered ? 1 : -1;
        var dark = Math.Clamp(0.5f + passed * side, 0, 1);
        var edge = Math.Clamp(1 - MathF.Abs(passed - 0.5f * side), 0, 1) * 0.8f;
        return Rounded(255 * Math.Max(dark, edge)) << 24
            | Mixed(Tones.Ink.Red, Tones.Cyan.Red) << 16
            | Mixed(Tones.Ink.Green, Tones.Cyan.Green) << 8
            | Mixed(Tones.Ink.Blue, Tones.Cyan.Blue);

        uint Mixed(byte ink, byte light) => Rounded(ink * dark * (1 - edge) + light * edge);

        static uint Rounded(float value) => (uint)(value + 0.5f);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Colour(Span<uint> pixels, ReadOnlySpan<byte> greys, ReadOnlySpan<uint> colours)
    {
        for (var i = 0; i < pixels.Length; i++) pixels[i] = colours[greys[i]];
    }

    Tween Move(bool covering, float seconds)
    {
        covered = covering;
        part = 0;
        return Tweens.Change(this, "wipe", () => part, value => part = value, 1, seconds);
    }

    /// <summary>The greys of the last wipe stay: most changes of scenery show the same one, and painting it takes 30 ms.</summary>
    sealed class WipeGreys : WorldService
    {
        (Picture Shape, SKBitmap Pixels)? last;

        /// <summary>One for each pixel of the window.</summary>
        public ReadOnlySpan<byte> Of(Picture shape, SKSizeI size)
        {
            if (last is not { } known || known.Shape != shape || known.Pixels.Info.Size != size)
            {
                last?.Pixels.Dispose();
                last = known = (shape, Paint(shape, size));
            }
            return known.Pixels.GetPixelSpan();
        }

        static SKBitmap Paint(Picture shape, SKSizeI size)
        {
            var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Gray8, SKAlphaType.Opaque));
            using var surface = new SKCanvas(bitmap);
            surface.Clear();
            surface.Scale(size.Width / shape.Size.Width, size.Height / shape.Size.Height);
            new PicturePainter(surface).Paint(shape);
            return bitmap;
        }
    }
}
