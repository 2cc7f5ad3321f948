using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A few words about what the pointer is on: its name, what it is, and one line for why it matters now.</summary>
public sealed class Tooltip : Node
{
    const float TitleHeight = 14, FirstLine = .82f * TextSize.Caption;

    static readonly TextSetting reading = Letters.Reading(TextSize.Caption) with { Lines = 9 }, reason = Letters.Bold(TextSize.Caption) with { Lines = 9 };

    Words title, says, why;

    public Tooltip(float width = 120) => Width = width;

    public void Show(Words title, Words says, Words why = default)
    {
        (this.title, this.says, this.why) = (title, says, why);
        Relayout();
    }

    protected override Size MeasureContent(Size room)
    {
        var height = TitleHeight + Says(room.Width).Height + 3;
        return new Size(room.Width, why.IsEmpty ? height : height + Gap.Tiny + Why(room.Width).Height);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Slate(Whole);
        canvas.Text(title.ToString(), Gap.Medium, 10, Letters.Heading(TextSize.Label) with { Width = Size.Width - 2 * Gap.Medium }, Theme.Text);
        var text = Says(Size.Width);
        text.Draw(canvas, Gap.Medium, TitleHeight + FirstLine, Theme.SoftText, Theme.OnBoard);
        if (!why.IsEmpty) Why(Size.Width).Draw(canvas, Gap.Medium, TitleHeight + text.Height + Gap.Tiny / 2 + FirstLine, Theme.Choice, Theme.OnBoard);
    }

    TextLayout Says(float width) => TextLayout.Of(says.ToString(), reading with { Width = width - 2 * Gap.Medium });
    TextLayout Why(float width) => TextLayout.Of(why.ToString(), reason with { Width = width - 2 * Gap.Medium });
}
