using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A board with a strip of paper for its heading and, if it can be closed, a cross on its corner. What it holds lies inside its margins.</summary>
public sealed class Panel : Node
{
    const float Standing = 8.25f;       // so far do heading and cross stand over the upper edge

    readonly Node content;

    public Panel(Words heading, params Node[] children)
    {
        Heading = heading;
        content = AddChild(Layouts.Margin(Gap.Huge, Gap.Huge + Gap.Tiny, Gap.Huge, Gap.Huge, children));
        Close = AddChild(new CloseButton { Active = false });
    }

    public Words Heading { get; set; }

    public float HeadingSize { get; set; } = TextSize.Heading;

    /// <summary>In the middle, for questions; otherwise at the left.</summary>
    public bool HeadingInMiddle { get; set; }

    /// <summary>Switched off until somebody wants to close the panel with it.</summary>
    public CloseButton Close { get; }

    public override float Overhang => Standing;

    protected override Size MeasureContent(Size room) => content.Measure(room);

    protected override void ArrangeContent(Size size)
    {
        content.Arrange(new Box(0, 0, size.Width, size.Height));
        if (Close.Active) Close.Arrange(new Box(size.Width - Gap.Huge - Close.Width, -8, Close.Width, Close.Height));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Panel(Whole);
        var words = Heading.ToString();
        if (words.Length == 0) return;
        var room = Size.Width - 2 * Gap.Huge - (Close.Active ? Close.Width + Gap.Small : 0);
        var (width, height) = (Math.Min(room, Surfaces.StripWidth(words, HeadingSize)), Surfaces.StripHeight(HeadingSize));
        canvas.Strip(new Box(HeadingInMiddle ? (Size.Width - width) / 2 : Gap.Huge, -height * .55f, width, height), words, HeadingSize);
    }
}
