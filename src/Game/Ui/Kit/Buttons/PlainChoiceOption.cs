/*
 * Shows an answer as words across the full row, after an optional picture. It borrows the text
 * style and the height rule of ChoiceOption, so a change there alters this button too.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>An answer that the whole table gives: no attribute, no face.</summary>
public sealed class PlainChoiceOption : TouchableButton
{
    readonly UiText text;
    readonly ChoiceOptionThumb thumb;

    public PlainChoiceOption(UiText text, Action pressed, Picture? picture = null) : base(pressed)
    {
        this.text = text;
        thumb = AddChild(new ChoiceOptionThumb(picture));
    }

    protected override ButtonAnimation Animation => Steady;

    /// <summary>
    /// The width has to match the one in Draw, or the height would be chosen for other line breaks.
    /// </summary>
    protected override Size MeasureContent(Size room) =>
        new(room.Width, ChoiceOption.HeightOf(text, room.Width - 2 * Gap.Huge - thumb.Room));

    protected override void ArrangeContent(Size size) => thumb.Place(Gap.Huge, size.Height);

    protected override void Draw(SKCanvas canvas)
    {
        var look = State;
        // At rest this is 0.55, fully lit 0.25, and held 0.45, since light fades out while the
        // button is held.
        var depth = 0.55f - 0.3f * look.Light - 0.1f * look.Depth;
        canvas.Solid(Contour.Button(LocalBox), Theme.DMColor.Mixed(Theme.Answer, depth));
        canvas.TextAround(text.ToString(), Gap.Huge + thumb.Room, Size.Height / 2,
            ChoiceOption.Setting with { Width = Size.Width - 2 * Gap.Huge - thumb.Room }, Theme.Text);
        canvas.Ring(LocalBox, look.Ring);
    }
}
