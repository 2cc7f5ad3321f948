using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Turns and tints textures by hand, for machines without a graphics card. Skia's rasteriser takes 17 ms for a million turned
/// pixels, clear ones included, and 0.4 ms to copy them: so they are turned here, and Skia only copies.
/// </summary>
sealed class Resampler
{
    const int FractionBits = 16, One = 1 << FractionBits;

    uint[] scratch = [];

    /// <param name="canvas">Its matrix is reset.</param>
    /// <param name="texture">Its outermost pixels are clear, and are only blended with.</param>
    /// <param name="place">From the pixels of the texture to those of the canvas.</param>
    /// <param name="tint">Multiplies the colours.</param>
    public void Draw(SKCanvas canvas, SKImage texture, SKMatrix place, SKColor tint)
    {
        // Clipped before it is rounded: rounding throws for a place beyond all whole numbers.
        var seen = SKRect.Intersect(place.MapRect(texture.Info.Rect), canvas.DeviceClipBounds);
        if (!(seen.Width > 0 && seen.Height > 0) || !place.TryInvert(out var back)) return;
        var area = SKRectI.Ceiling(seen, outwards: true);
        if (scratch.Length < area.Width * area.Height) scratch = new uint[area.Width * area.Height];

        using var pixmap = texture.PeekPixels();
        var source = MemoryMarshal.Cast<byte, uint>(pixmap.GetPixelSpan());
        var step = new SKPointI(Fixed(back.ScaleX), Fixed(back.SkewY));
        var factors = Factors(tint);
        for (var y = 0; y < area.Height; y++)
        {
            var start = back.MapPoint(area.Left + .5f, area.Top + y + .5f);
            var row = scratch.AsSpan(y * area.Width, area.Width);
            SampleRow(source, pixmap.Width, row, new(Fixed(start.X - .5f), Fixed(start.Y - .5f)), step, factors);
        }

        var pixels = MemoryMarshal.AsBytes(scratch.AsSpan(0, area.Width * area.Height));
        using var image = SKImage.FromPixelCopy(new SKImageInfo(area.Width, area.Height, Texture.Format), pixels);
        canvas.ResetMatrix();
        canvas.DrawImage(image, area.Left, area.Top, SKSamplingOptions.Default);
    }

    /// <summary>Bilinear: each pixel is mixed from two pairs of neighbours, all their channels at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void SampleRow(ReadOnlySpan<uint> source, int width, Span<uint> row, SKPointI start, SKPointI step, Vector128<ushort> factors)
    {
        row.Clear();
        var lastColumn = (uint)width - 1;
        var lastLine = (uint)(source.Length / width) - 1;
        var (u, v, du, dv) = (start.X, start.Y, step.X, step.Y);
        var whole = Vector128.Create((ushort)256);
        var keepsColours = factors == Factors(SKColors.White);
        ref var first = ref MemoryMarshal.GetReference(source);
        for (var x = 0; x < row.Length; x++, u += du, v += dv)
        {
            var (column, line) = (u >> FractionBits, v >> FractionBits);
            if ((uint)column >= lastColumn || (uint)line >= lastLine) continue;
            var at = line * width + column;
            var upper = Pair(ref first, at);
            var lower = Pair(ref first, at + width);
            if ((upper | lower) == 0) continue;
            if (keepsColours && upper == lower && (uint)upper == (uint)(upper >> 32))       // inside a silhouette all are alike
            {
                row[x] = (uint)upper;
                continue;
            }

            var down = Vector128.Create((ushort)(v >> 8 & 0xff));
            var right = Vector128.Create((ushort)(u >> 8 & 0xff));
            var mixed = (Widened(upper) * (whole - down) + Widened(lower) * down) >>> 8;
            var second = Vector128.Shuffle(mixed.AsUInt64(), Vector128.Create(1ul, 1ul)).AsUInt16();
            mixed = ((mixed * (whole - right) + second * right) >>> 8) * factors >>> 8;
            row[x] = Vector128.Narrow(mixed, mixed).AsUInt32().ToScalar();
        }
    }

    /// <summary>Whoever calls it has made sure that both pixels are there: checked again, each would take a fifth longer.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Pair(ref uint first, int at) => Unsafe.ReadUnaligned<ulong>(ref Unsafe.As<uint, byte>(ref Unsafe.Add(ref first, at)));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector128<ushort> Widened(ulong pair) => Vector128.WidenLower(Vector128.CreateScalarUnsafe(pair).AsByte());

    /// <summary>The tint from 0 to 256 for each channel, in the order of the pixels, which are premultiplied.</summary>
    static Vector128<ushort> Factors(SKColor tint)
    {
        return Vector128.Create(Factor(tint.Blue), Factor(tint.Green), Factor(tint.Red), Factor(255), 0, 0, 0, 0);

        ushort Factor(byte channel) => (ushort)(channel * tint.Alpha * 256 / (255 * 255));
    }

    static int Fixed(float value) => (int)MathF.Round(value * One);
}
