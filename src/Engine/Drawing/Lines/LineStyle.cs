using SkiaSharp;

namespace Engine.Drawing;

/// <summary>What a line looks like. All lengths are canvas units.</summary>
public readonly record struct LineStyle(SKColor Colour, float Width)
{
    /// <summary>The width at the last point, where the line tapers. A tapering line has no dashes.</summary>
    public float? EndWidth { get; init; }

    /// <summary>The length of a dash and of the gap behind it; without a gap the line is solid.</summary>
    public float Dash { get; init; }
    public float Gap { get; init; }

    /// <summary>Units a second by which the dashes travel towards the last point.</summary>
    public float Flow { get; init; }

    /// <summary>The width of the ink on each side.</summary>
    public float Ink { get; init; }

    internal float Reach => Math.Max(Width, EndWidth ?? 0) / 2 + Ink + 1;

    internal void Draw(SKCanvas canvas, SKPoint[] points, double time)
    {
        if (points.Length < 2 || Colour.Alpha == 0) return;
        using var dashes = Gap > 0 && EndWidth == null ? SKPathEffect.CreateDash([Dash, Gap], (float)(-time * Flow % (Dash + Gap))) : null;
        using var path = EndWidth is { } end ? Geometry.Path(Tapered(points, end), closed: true) : Geometry.Path(points, closed: false);
        using var paint = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
        paint.Style = EndWidth == null ? SKPaintStyle.Stroke : SKPaintStyle.StrokeAndFill;
        paint.PathEffect = dashes;
        var width = EndWidth == null ? Width : 0;
        if (Ink > 0)
        {
            paint.Color = Tones.Ink.WithAlpha(Colour.Alpha);
            paint.StrokeWidth = width + 2 * Ink;
            canvas.DrawPath(path, paint);
        }
        (paint.Color, paint.StrokeWidth) = (Colour, width);
        canvas.DrawPath(path, paint);
    }

    /// <summary>The outline: along one side to the last point, and back along the other.</summary>
    SKPoint[] Tapered(SKPoint[] points, float endWidth)
    {
        var outline = new SKPoint[2 * points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            var half = float.Lerp(Width, endWidth, i / (points.Length - 1f)) / 2 / Math.Max(along.Length, 1e-6f);
            var side = new SKPoint(-along.Y * half, along.X * half);
            outline[i] = points[i] + side;
            outline[^(i + 1)] = points[i] - side;
        }
        return outline;
    }
}
