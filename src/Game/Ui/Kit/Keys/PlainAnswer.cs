/*
 * Draws a wrapped answer on a key that changes colour with its state, and measures its height with
 * the same side margins it is drawn with, so that the lines agree.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>An answer that the whole table gives: no die, no face.</summary>
public sealed class PlainAnswer(Words says, Action pressed) : Control(pressed)
{
    protected override bool Grows => false;

    protected override Size MeasureContent(Size room) => new(room.Width, Answer.HeightOf(says, room.Width - 2 * Gap.Huge));

    protected override void Draw(SKCanvas canvas)
    {
        var look = Look;
        // With Light and Depth at 0 this is .55; Light at 1 gives .25, and Depth at 1 as well
        // gives .15.
        var depth = 0.55f - 0.3f * look.Light - 0.1f * look.Depth;
        canvas.Solid(Contour.Key(Whole), Theme.Key.Mixed(Theme.Answer, depth));
        canvas.TextAround(says.ToString(), Gap.Huge, Size.Height / 2, Answer.Setting with { Width = Size.Width - 2 * Gap.Huge }, Theme.Text);
        canvas.Ring(Whole, look.Ring);
    }
}
