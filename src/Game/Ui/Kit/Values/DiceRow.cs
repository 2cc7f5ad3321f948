/*
 * Draws a die for each BaseAttribute in equal steps. The value of the attribute is both the index
 * into added and the place in the row, so Set needs a number for each, in the order of the enum.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What something adds to the four attributes, in their fixed order; nothing is dim.</summary>
public sealed class DiceRow : Node
{
    const float DieSize = 14.5f;

    int[] added = [0, 0, 0, 0];

    public DiceRow() => Height = DieSize;

    /// <summary>
    /// An array handed over whole is kept, not copied.
    /// </summary>
    public void Set(params int[] points) => added = points;

    protected override Size MeasureContent(Size room) => new(4 * (DieSize + Gap.Small), DieSize);

    protected override void Draw(SKCanvas canvas)
    {
        var step = Size.Width / added.Length;
        foreach (var attribute in Enum.GetValues<BaseAttribute>())
        {
            var points = added[(int)attribute];
            canvas.Die(step * ((int)attribute + .5f), DieSize / 2, DieSize, attribute,
                points > 0 ? $"+{points}" : points.ToString(), points == 0);
        }
    }
}
