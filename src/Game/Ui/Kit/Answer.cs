/*
 * Draws one row: a die, the words, the attribute's name and a round portrait. MeasureContent wraps
 * the words to choose the row's height, and Draw wraps them again. Both subtract the same width,
 * or the height would no longer fit the lines drawn.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Something to say or do that belongs to an attribute, with the face of whoever is best at it.</summary>
public sealed class Answer(BaseAttribute attribute, Words says, Action? pressed = null) : Control(pressed)
{
    /// <summary>
    /// Taken counts the 25 units before the words, so 92 - 25 = 67 stay free at their right.
    /// </summary>
    const float Start = 25, Taken = 92, OneLine = 18, TwoLines = 23;

    static readonly TextSetting letters = Letters.Bold(TextSize.Reading) with { Lines = 2, Step = 1.26f };

    /// <summary>The speaker, drawn in a square of one unit.</summary>
    public Action<SKCanvas>? Head { get; set; }

    protected override bool Grows => false;

    protected override Size MeasureContent(Size room) =>
        new(room.Width, TextLayout.Of(says.ToString(), letters with { Width = room.Width - Taken }).Lines == 1 ? OneLine : TwoLines);

    protected override void Draw(SKCanvas canvas)
    {
        // Held until the method ends, so the fade of a disabled answer covers everything drawn
        // below.
        using var faded = Interactable ? null : canvas.Faded(.35f);
        var (look, colour, middle) = (Look, attribute.Colour(), Size.Height / 2);
        // With Light and Depth at 0 this is .8; with both at 1 it is .52, and .32 for the second
        // colour.
        var depth = .8f - .18f * look.Light - .1f * look.Depth;
        canvas.Solid(Contour.Plate(Whole, 4, 2.5f), colour.Mixed(Theme.Answer, depth), colour.Mixed(Theme.Answer, depth - .2f));
        canvas.Die(12.5f, middle, 16.5f, attribute);
        canvas.TextAround(says.ToString(), Start, middle, letters with { Width = Size.Width - Taken }, Theme.Text);
        var name = Letters.Heading(TextSize.Caption) with { Width = 38, Align = TextAlign.Right };
        canvas.TextAround(attribute.Words().ToString(), Size.Width - 24, middle, name, colour.Mixed(colour.Lit(), look.Light));

        var spot = new Box(Size.Width - 20.2f, middle - 8.2f, 16.4f, 16.4f);
        var frame = Contour.Disc(spot.Middle.X, middle, 8.2f);
        canvas.Head(spot, frame, colour.Mixed(Theme.Void, .55f), Head);
        canvas.Stroke(frame, Theme.Ink);
        if (look.Ring is { } ring) canvas.Ring(Contour.Plate(Whole.Inset(-1.4f), 5, 3.5f), ring, 1);
    }
}
