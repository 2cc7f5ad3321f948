/*
 * Draws a number on a coin in the middle of its box. The width is measured from Number, so a
 * longer number asks for more room, while the height stays 9.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A small coin with a number.</summary>
public sealed class Badge : Node
{
    public Badge(string number, SKColor? colour = null)
    {
        Number = number;
        Colour = colour ?? Theme.Choice;
        Height = 9;
    }

    public string Number { get; set; }
    public SKColor Colour { get; set; }

    protected override Size MeasureContent(Size room) => new(Gauges.BadgeWidth(Number), 9);

    protected override void Draw(SKCanvas canvas) => canvas.Badge(LocalBox.Middle.X, LocalBox.Middle.Y, Number, Colour);
}
