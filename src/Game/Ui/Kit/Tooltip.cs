/*
 * Draws a titled slate whose size follows from its words and from up to two pictures. Show stores
 * the content and sets Width, MeasureContent finds the height, and Draw places the same pieces
 * again with the same constants, so a change of spacing in one has to be made in the other. Both
 * take their line breaks from textWidth, which pictures don't change.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A name, a description and an optional extra line about what the pointer is on.</summary>
public sealed class Tooltip : Node
{
    const float TitleHeight = 14, ImageSize = 22, FirstLine = .82f * TextSize.Caption;

    static readonly TextStyle reading = TextStyles.Reading(TextSize.Caption) with { Lines = 9 },
        reason = TextStyles.Bold(TextSize.Caption) with { Lines = 9 };

    readonly PictureView left = new(), right = new();
    readonly float textWidth;
    UiText title, text, why;

    public Tooltip(float width = 120) => Width = textWidth = width;

    /// <summary>A picture at the left or right makes it wider.</summary>
    public void Show(UiText title, UiText text, UiText why = default, Picture? imageLeft = null, Picture? imageRight = null)
    {
        this.title = title;
        this.text = text;
        this.why = why;
        left.Picture = imageLeft;
        right.Picture = imageRight;
        // A picture adds its own room, 22 and Gap.Medium, so the words keep their width and only
        // the slate grows.
        Width = Room(left) + textWidth + Room(right);
    }

    protected override Size MeasureContent(Size room)
    {
        var height = TitleHeight + Text.Height + 3 + (why.IsEmpty ? 0 : Gap.Tiny + Why.Height);
        // With a picture, a short text can't make the slate lower than the picture and a gap above
        // and below it.
        return new Size(room.Width, Room(left) + Room(right) > 0 ? Math.Max(height, ImageSize + 2 * Gap.Medium) : height);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Slate(LocalBox);
        var x = Room(left) + Gap.Medium;
        canvas.Text(title.ToString(), x, 10, TextStyles.Heading(TextSize.Label) with { Width = LineWidth }, Theme.Text);
        Text.Draw(canvas, x, TitleHeight + FirstLine, Theme.SoftText, Theme.OnBoard);
        if (!why.IsEmpty) Why.Draw(canvas, x, TitleHeight + Text.Height + Gap.Tiny / 2 + FirstLine, Theme.Choice, Theme.OnBoard);
        DrawImage(canvas, left, Gap.Medium);
        // Room counts the gap too, so the picture ends Gap.Medium before the right edge.
        DrawImage(canvas, right, Size.Width - Room(right));
    }

    float LineWidth => textWidth - 2 * Gap.Medium;
    TextLayout Text => TextLayout.Of(text.ToString(), reading with { Width = LineWidth });
    TextLayout Why => TextLayout.Of(why.ToString(), reason with { Width = LineWidth });

    static float Room(PictureView image) => image.Picture == null ? 0 : ImageSize + Gap.Medium;

    void DrawImage(SKCanvas canvas, PictureView image, float x)
    {
        if (image.Picture is not { Size: var whole }) return;
        // The longer side becomes 22: a picture of 44 by 22 gets the scale .5 and is drawn 22 by
        // 11, in the middle of its square.
        var scale = ImageSize / Math.Max(whole.Width, whole.Height);
        using var back = canvas.Moved(x + (ImageSize - whole.Width * scale) / 2, (Size.Height - whole.Height * scale) / 2);
        image.Draw(canvas, scale);
    }
}
