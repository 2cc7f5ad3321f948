using System.Buffers;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Widens the silhouette of a texture, for an outline. Skia's filters take ten times as long for pieces as small as limbs, and when
/// many figures are outlined at once, dozens of them are needed.
/// </summary>
static class Silhouette
{
    /// <summary>What the blur has reached becomes solid: 4 % of it begin to show, and 11 % are opaque.</summary>
    const float Gain = 14, Threshold = .6f;

    /// <param name="texture">Its outermost pixels are clear.</param>
    /// <param name="margin">So many pixels the result is larger on each side.</param>
    /// <param name="result">Filled with premultiplied pixels.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Paint(SKImage texture, int margin, float blur, SKColor colour, Span<uint> result)
    {
        using var pixmap = texture.PeekPixels();
        var source = MemoryMarshal.Cast<byte, uint>(pixmap.GetPixelSpan());
        var (wide, high) = (pixmap.Width, pixmap.Height);       // asked once: Skia takes longer to answer than a pixel takes
        var width = wide + 2 * margin;
        var buffer = ArrayPool<float>.Shared.Rent(2 * result.Length);       // fresh memory takes longer than all the rest
        buffer.AsSpan(0, 2 * result.Length).Clear();
        var body = buffer.AsSpan(0, result.Length);
        var blurred = buffer.AsSpan(result.Length, result.Length);
        for (var y = 0; y < high; y++)
        {
            var from = source.Slice(y * wide, wide);
            var to = body.Slice((y + margin) * width + margin, wide);
            for (var x = 0; x < wide; x++)      // what can be seen through, such as a shadow, has no outline
                to[x] = Math.Max(0, (from[x] >> 24) * (2 / 255f) - 1);
        }
        var weights = Weights(blur);
        Spread(body, blurred, weights, 1);      // from row to row only clear pixels meet
        body.Clear();
        Spread(blurred, body, weights, width);

        for (var i = 0; i < result.Length; i++)
        {
            var alpha = (uint)(Math.Clamp(body[i] * Gain - Threshold, 0, 1) * 255 + .5f);
            result[i] = alpha == 0 ? 0
                : alpha << 24 | Part(colour.Red, alpha) << 16 | Part(colour.Green, alpha) << 8 | Part(colour.Blue, alpha);
        }
        ArrayPool<float>.Shared.Return(buffer);
    }

    static uint Part(byte channel, uint alpha) => (channel * alpha + 127) / 255;

    /// <summary>Adds to each pixel its neighbours along a line.</summary>
    /// <param name="step">From one neighbour to the next.</param>
    static void Spread(ReadOnlySpan<float> from, Span<float> to, float[] weights, int step)
    {
        for (var i = 0; i < weights.Length; i++)
        {
            var shift = (i - weights.Length / 2) * step;
            var length = from.Length - Math.Abs(shift);
            if (length > 0) AddScaled(from.Slice(Math.Max(0, shift), length), weights[i], to.Slice(Math.Max(0, -shift), length));
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void AddScaled(ReadOnlySpan<float> from, float weight, Span<float> to)
    {
        var many = MemoryMarshal.Cast<float, Vector<float>>(from);
        var sums = MemoryMarshal.Cast<float, Vector<float>>(to);
        for (var i = 0; i < many.Length; i++) sums[i] += many[i] * weight;
        for (var i = many.Length * Vector<float>.Count; i < from.Length; i++) to[i] += from[i] * weight;
    }

    /// <summary>A bell curve put together from two or three boxes, as Skia's own blur is: 1 2 3 2 1 for 1.5 pixels.</summary>
    static float[] Weights(float blur)
    {
        var box = Math.Max(1, (int)(blur * 3 * MathF.Sqrt(2 * MathF.PI) / 4 + .5f));
        var curve = Widen(Widen([1], box), box);
        return blur < 2 ? curve : Widen(curve, box | 1);

        static float[] Widen(float[] curve, int box) =>
            [.. Enumerable.Range(0, curve.Length + box - 1).Select(i => curve.Where((_, j) => i - j >= 0 && i - j < box).Sum() / box)];
    }
}
