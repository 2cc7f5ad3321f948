using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// A board with a strip of paper for its heading and, if it can be closed, a cross on its corner.
/// What it holds lies inside its margins.
/// </summary>
public sealed class Panel : Board
{
    const float Standing = 8.25f;       // how far heading and cross stand over the upper edge

    readonly Node content;
    readonly CloseButton buttonClose = new() { Active = false };

    public Panel(UiText heading, params Node[] children) : this(heading, Gap.Huge, children)
    {
    }

    /// <summary>For narrow panels, which can't spare the usual margin.</summary>
    public Panel(UiText heading, float margin, params Node[] children)
    {
        Heading = heading;
        content = AddChild(Layouts.Margin(margin, Math.Max(margin, Gap.Large) + Gap.Tiny, margin, margin, children));
        AddChild(buttonClose);
    }

    public UiText Heading { get; set; }

    /// <summary>The heading stands in the middle, for questions; otherwise at the left.</summary>
    public bool HeadingInMiddle { get; set; }

    public override float Overhang => Standing;

    /// <summary>Puts a cross on the corner.</summary>
    public Panel ClosedBy(Action clicked)
    {
        buttonClose.Active = true;
        buttonClose.OnClick.Add(clicked);
        return this;
    }

    protected override Size MeasureContent(Size room) => content.Measure(room);

    protected override void ArrangeContent(Size size)
    {
        content.Arrange(new Box(0, 0, size.Width, size.Height));
        if (buttonClose.Active)
            buttonClose.Arrange(new Box(size.Width - Gap.Huge - buttonClose.Width, -8, buttonClose.Width, buttonClose.Height));
    }

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        var words = Heading.ToString();
        if (words.Length == 0) return;
        var room = Size.Width - 2 * Gap.Huge - (buttonClose.Active ? buttonClose.Width + Gap.Small : 0);
        var width = Math.Min(room, Surfaces.StripWidth(words));
        var height = Surfaces.StripHeight();
        canvas.Strip(new Box(HeadingInMiddle ? (Size.Width - width) / 2 : Gap.Huge, -height * .55f, width, height), words);
    }
}
