/*
 * Draws a dot for each page. The constructor takes the number of pages but SetupPoints the index
 * of the last, so 3 there gives a Count of 4.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Which of several pages is open.</summary>
public sealed class PagePointUI : Node
{
    const float Step = 5.5f;

    public PagePointUI(int count, int current = 0)
    {
        (Count, Current) = (count, current);
        Height = 4;
    }

    public int Count { get; set; }
    public int Current { get; set; }

    /// <param name="totalPoints">The index of the last page.</param>
    public void SetupPoints(int pagePoint, int totalPoints) => (Current, Count) = (pagePoint, totalPoints + 1);

    protected override Size MeasureContent(Size room) => new(Count * Step, 4);

    /// <summary>
    /// The dots move closer in a narrow box: 8 pages in a width of 22 get a step of 2.75.
    /// </summary>
    protected override void Draw(SKCanvas canvas) =>
        canvas.PageDots(LocalBox.Middle.X, LocalBox.Middle.Y, Count, Current, Math.Min(Step, Size.Width / Count));
}
