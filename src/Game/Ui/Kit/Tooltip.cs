using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A name, a description and an optional extra line about what the pointer is on.</summary>
public sealed class Tooltip : Node
{
    const float TitleHeight = 14, FirstLine = .82f * TextSize.Caption;

    static readonly TextStyle reading = TextStyles.Reading(TextSize.Caption) with { Lines = 9 },
        reason = TextStyles.Bold(TextSize.Caption) with { Lines = 9 };

    UiText title, text, why;

    public Tooltip(float width = 120) => Width = width;

    public void Show(UiText title, UiText text, UiText why = default)
    {
        (this.title, this.text, this.why) = (title, text, why);
        Relayout();
    }

    protected override Size MeasureContent(Size room)
    {
        var height = TitleHeight + Text(room.Width).Height + 3;
        return new Size(room.Width, why.IsEmpty ? height : height + Gap.Tiny + Why(room.Width).Height);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Slate(LocalBox);
        canvas.Text(title.ToString(), Gap.Medium, 10,
            TextStyles.Heading(TextSize.Label) with { Width = Size.Width - 2 * Gap.Medium }, Theme.Text);
        var text = Text(Size.Width);
        text.Draw(canvas, Gap.Medium, TitleHeight + FirstLine, Theme.SoftText, Theme.OnBoard);
        if (!why.IsEmpty)
            Why(Size.Width).Draw(canvas, Gap.Medium, TitleHeight + text.Height + Gap.Tiny / 2 + FirstLine, Theme.Choice, Theme.OnBoard);
    }

    TextLayout Text(float width) => TextLayout.Of(text.ToString(), reading with { Width = width - 2 * Gap.Medium });
    TextLayout Why(float width) => TextLayout.Of(why.ToString(), reason with { Width = width - 2 * Gap.Medium });
}
