using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The edge of a shape, written as SVG path data. The data is only read when somebody wants to see the shape.</summary>
public sealed class Outline
{
    readonly Lazy<(SKPath Path, SKRect Bounds)> edge;

    public Outline(string data) => edge = new(() =>
    {
        var path = SKPath.ParseSvgPathData(data) ?? new SKPath();
        return (path, path.TightBounds);
    });

    /// <summary>How far the edge itself reaches, without the width of any line.</summary>
    public SKRect Bounds => edge.Value.Bounds;

    internal SKPath Path => edge.Value.Path;

    internal SKRect Grown(float by) => SKRect.Inflate(Bounds, by, by);
}
