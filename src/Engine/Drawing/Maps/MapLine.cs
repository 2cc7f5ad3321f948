using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A line through points of a map, such as a route. Its width and its dashes stay the same at every zoom.</summary>
public sealed class MapLine(LineStyle style, params Vector3[] points) : Billboard
{
    public LineStyle Style { get; set; } = style;

    /// <summary>The line's points in map units, counted from its own position.</summary>
    public Vector3[] Points { get; set; } = points;

    internal override SKMatrix ToParent => SKMatrix.Identity;

    internal override SKRect Reach(Camera camera, in Matrix4x4 placement) =>
        SKRect.Inflate(Geometry.Bounds(Projected(camera, placement)), Style.Reach, Style.Reach);

    protected override void Draw(SKCanvas canvas) => Style.Draw(canvas, Projected(Camera!, WorldPlacement), World.Clock.Time);

    SKPoint[] Projected(Camera camera, Matrix4x4 placement) =>
        Array.ConvertAll(Points, point => camera.Project(Vector3.Transform(point, placement)));
}
