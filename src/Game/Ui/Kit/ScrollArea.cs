using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A list that may be longer than its room. Its bar shows only when something is out of view.</summary>
public class ScrollArea : Node, IDrag
{
    const float BarWidth = 3, Beside = 3;

    /// <summary>Whole rows end this much early, or the ink line of the next row would be seen.</summary>
    const float InkLine = 1;

    readonly ScrollView view;

    public ScrollArea(Node content)
    {
        view = AddChild(new ScrollView(content));
        Touchable = true;
    }

    public ScrollView View => view;

    /// <summary>
    /// The distance from one row of a grid to the next. With it the list shows whole rows only, and the wheel moves it by one.
    /// </summary>
    public float? RowStep
    {
        get;
        set
        {
            field = value;
            if (value is { } step) view.WheelStep = step;
        }
    }

    /// <summary>Brings the row with this piece to the top, or as near to it as the list is long.</summary>
    public void BeginAt(Node piece)
    {
        var top = view.Offset + piece.ScreenBox.Y - view.ScreenBox.Y;
        view.Offset = RowStep is { } step ? MathF.Round(top / step) * step : top;
    }

    float BarStart => Size.Width - BarWidth;

    /// <summary>Dragging the bar; the list itself is dragged by its own view.</summary>
    public void OnDrag(PointerData? data) => view.Offset += (data?.Moved.Y ?? 0) / view.Part;
    public void OnBeginDrag(PointerData? data) { }
    public void OnEndDrag(PointerData? data) { }

    protected override bool Covers(SKPoint point) => view.Part < 1 && point.X >= BarStart - Beside && LocalBox.Contains(point);

    protected override Size MeasureContent(Size room)
    {
        var wanted = view.Measure(new Size(room.Width - BarWidth - Beside, room.Height));
        return new Size(wanted.Width + BarWidth + Beside, wanted.Height);
    }

    protected override void ArrangeContent(Size size)
    {
        var height = RowStep is { } step ? Math.Max(1, MathF.Floor((size.Height + InkLine) / step)) * step - InkLine : size.Height;
        view.Arrange(new Box(0, 0, size.Width - BarWidth - Beside, height));
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (view.Part >= 1) return;
        var track = view.Size.Height;
        var height = track * view.Part;
        var top = view.Offset / view.Longest * track * (1 - view.Part);
        canvas.Fill(new Box(BarStart, 0, BarWidth, track), Theme.Void, .7f, BarWidth / 2);
        canvas.Fill(new Box(BarStart, top, BarWidth, height), Theme.Steel, corner: BarWidth / 2);
    }
}
