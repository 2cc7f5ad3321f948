/*
 * Draws an answer as a plate with its text in the middle, and uses the same text setting for
 * measuring and drawing, so the height fits the lines that appear.
 */
using Engine.Drawing;
using Engine.Ui;
using Orvane.UI;
using SkiaSharp;

/// <summary>An answer that the whole table gives: no die, no face.</summary>
public sealed class PlainAnswer(Words says, Action pressed) : Control(pressed)
{
    const float OneLine = 18, TwoLines = 23;

    static readonly TextSetting letters = Letters.Bold(TextSize.Reading) with { Lines = 2, Step = 1.26f };

    protected override bool Grows => false;

    protected override Size MeasureContent(Size room) =>
        new(room.Width, TextLayout.Of(says.ToString(), Set(room.Width)).Lines == 1 ? OneLine : TwoLines);

    protected override void Draw(SKCanvas canvas)
    {
        var look = Look;
        // Goes from 0.55 with Light and Depth at 0 to 0.15 with both at 1; Light counts three
        // times as much.
        var depth = 0.55f - 0.3f * look.Light - 0.1f * look.Depth;
        canvas.Solid(Contour.Plate(Whole, 4, 2.5f), Theme.Key.Mixed(Theme.Answer, depth));
        canvas.TextAround(says.ToString(), Gap.Huge, Size.Height / 2, Set(Size.Width), Theme.Text);
        if (look.Ring is { } ring) canvas.Ring(Contour.Plate(Whole.Inset(-1.4f), 5, 3.5f), ring, 1);
    }

    static TextSetting Set(float width) => letters with { Width = width - 2 * Gap.Huge };
}
