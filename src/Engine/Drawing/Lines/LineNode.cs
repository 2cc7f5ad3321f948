using System.Numerics;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A line on a canvas: a ray, a link between two skills.</summary>
public sealed class LineNode(LineStyle style, params Vector2[] points) : Node
{
    public LineStyle Style { get; set; } = style;

    /// <summary>Counted from the node's middle with y upwards, as spots are.</summary>
    public Vector2[] Points { get; set; } = points;

    protected override void Draw(SKCanvas canvas) =>
        Style.Draw(canvas, Array.ConvertAll(Points, point => LocalBox.Middle + new SKPoint(point.X, -point.Y)), World.Clock.Time);
}
