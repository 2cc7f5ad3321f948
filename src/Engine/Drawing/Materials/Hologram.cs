using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Time;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Shows things as if a projector drew them into the air, in one colour and in lines, and lets them appear and vanish
/// in crumbs of light from the bottom up.
/// </summary>
public sealed class Hologram : Material
{
    /// <summary>1 is the normal look, 0 the projected one.</summary>
    public const string Solid = "_Hologram";

    /// <summary>0 is there, 1 is gone.</summary>
    public const string Dissolved = "_DissolveAmount";

    public const string Tint = "_HologramColor";

    /// <summary>Flat crumbs, each of which has its own moment; their size in units.</summary>
    const int Columns = 48, Rows = 160;
    const float CrumbWidth = 5, CrumbHeight = 1.5f;

    /// <summary>Middle tones are raised, or dark faces drown in their ink: a grey of 0.3 becomes 0.55.</summary>
    const float Lift = 1.2f;

    static readonly float[] moments = Moments();

    public Hologram()
    {
        Set(Solid, 1);
        Set(Dissolved, 0);
    }

    public override bool HasEffect => Number(Solid) < 1 || Number(Dissolved) > 0;

    /// <summary>Like all that goes over each pixel it is compiled for good at once: the first holograms took 140 ms a frame.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    protected override void Change(Span<uint> pixels, int width, SKRect frame, float unit, double time)
    {
        var (solid, dissolved, tint) = (Number(Solid), Number(Dissolved), Colour(Tint));
        var light = new Vector3(tint.Red, tint.Green, tint.Blue) * (1 - solid);
        var spark = dissolved > 0 ? new Vector3(tint.Red, tint.Green, tint.Blue) + new Vector3(0.2f) : Vector3.Zero;
        var gone = dissolved * 1.15f - 0.08f;
        var moment = (float)(time % 1000);

        for (var y = 0; y < pixels.Length / width; y++)
        {
            var row = pixels.Slice(y * width, width);
            var down = (y + 0.5f - frame.Top) / frame.Height;
            var height = (y + 0.5f - frame.Top) / unit;
            var line = 0.62f + 0.42f * (Saw(height * 0.62f - moment * 1.4f) + Saw(down * 0.8f - moment * 0.3f));
            var crumbs = moments.AsSpan(Crumb(height / CrumbHeight) % Rows * Columns, Columns);
            for (var x = 0; x < width;)
            {
                var column = Crumb((x + 0.5f - frame.Left) / unit / CrumbWidth);
                var end = Math.Clamp((int)MathF.Round((column + 1) * CrumbWidth * unit + frame.Left), x + 1, width);
                var late = crumbs[column % Columns] * 0.45f + down * 0.55f - gone;
                var there = Math.Clamp(late * 40 + 0.5f, 0, 1);
                if (there == 0) row[x..end].Clear();
                else Project(row[x..end], solid, light, line, spark * Math.Clamp(1 - late * 9, 0, 1), there);
                x = end;
            }
        }
    }

    /// <summary>The wall shines through a little, most where there was ink. More, and nothing is seen before a bright wall.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Project(Span<uint> pixels, float solid, Vector3 light, float line, Vector3 spark, float there)
    {
        foreach (ref var pixel in pixels)
        {
            if (pixel == 0) continue;
            var alpha = pixel >> 24;
            var thing = new Vector3(pixel >> 16 & 0xff, pixel >> 8 & 0xff, pixel & 0xff);
            var grey = Vector3.Dot(thing, new(0.32f, 0.52f, 0.16f)) / 255;
            var bright = grey * (1 + Lift * (alpha / 255f - grey)) + alpha * 0.12f / 255;
            var colour = thing * solid + (light + new Vector3((1 - solid) * 0.22f * bright)) * (bright * line * 255) + spark * alpha;
            var left = alpha * (solid + (1 - solid) * (0.74f + 0.22f * bright));
            colour = Vector3.Min(colour, new(left)) * there;
            pixel = (uint)(left * there + 0.5f) << 24 | (uint)(colour.X + 0.5f) << 16
                | (uint)(colour.Y + 0.5f) << 8 | (uint)(colour.Z + 0.5f);
        }
    }

    /// <summary>Down from a half to nothing and up again, once for each whole number.</summary>
    static float Saw(float value) => MathF.Abs(value - MathF.Floor(value) - 0.5f);

    /// <summary>The pixels at the edge can lie a little outside, which is far away for what has nearly shrunk to nothing.</summary>
    static int Crumb(float place) => Math.Max(0, (int)place);

    static float[] Moments()
    {
        var chance = new Chance(20);
        return [.. Enumerable.Range(0, Columns * Rows).Select(_ => chance.Float(0, 1))];
    }
}
