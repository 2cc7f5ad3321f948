using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The near edge of the table, across the bottom of any window. Maps and battlefields end behind it.</summary>
public sealed class TableEdge : Node
{
    /// <summary>At the sides of the canvas; in the middle it sags.</summary>
    public const float Top = 220;

    const float Sag = 7;

    static readonly SKColor cloth = new(0xff54363e), shade = new(0xff3c2834), wood = new(0xffb07850), shine = new(0xffe0a870);

    public TableEdge() : base("table edge") => Touchable = true;

    protected override bool Covers(SKPoint point) => point.Y > Top + Sag;

    protected override void Draw(SKCanvas canvas)
    {
        var seen = World.Get<Screen>().Visible;
        using var outline = new SKPathBuilder();
        outline.MoveTo(seen.X - Gap.Huge, Top);
        outline.QuadTo(Screen.Width / 2, Top + 2 * Sag, seen.Right + Gap.Huge, Top);
        outline.LineTo(seen.Right + Gap.Huge, seen.Bottom + Gap.Huge);
        outline.LineTo(seen.X - Gap.Huge, seen.Bottom + Gap.Huge);
        using var table = outline.Detach();
        using var paint = new SKPaint { IsAntialias = true, Color = cloth };
        canvas.DrawPath(table, paint);

        paint.Style = SKPaintStyle.Stroke;
        Line(shade, 5);
        Line(wood, 3.4f);
        using var lifted = canvas.Moved(0, -1.2f);
        Line(shine, .8f);

        void Line(SKColor colour, float width)
        {
            (paint.Color, paint.StrokeWidth) = (colour, width);
            canvas.DrawPath(table, paint);
        }
    }
}
