/*
 * Shows one choice as a card of fixed width, with picture, name, description and attribute points
 * stacked in a column. CharacterCreationSubwindowUI makes it, gives it a picture and then fills in
 * the rest through SetSelection. The card draws only its page and a ring that follows its toggle
 * state; its children draw the content.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.CharacterSystem;

/// <summary>One card of the selection panel: a choice with its picture, and the points it adds.</summary>
public sealed class CharacterCreationSelectionUI : TouchableToggle
{
    public const float CardWidth = 132;
    const float PictureHeight = 56;

    readonly PictureNode picture = new();
    readonly Label title = new("", TextStyles.Heading(TextSize.Heading).Centred);
    readonly Label description = new("", TextStyles.Reading(TextSize.Caption) with { Lines = 4 }, Theme.SoftText) { AtTop = true };
    readonly DiceRow attributes = new();

    /// <summary>
    /// The place becomes the toggle's value, which the strip reads back to know where to slide, so
    /// it must equal the card's index there.
    /// </summary>
    public CharacterCreationSelectionUI(int place) : base(new(place))
    {
        Width = CardWidth;
        AddChild(Margin(Gap.Medium,
            WideColumn(Gap.Small, Column(0, picture), title.Sized(height: 12), description.Growing(), attributes)));
    }

    public Picture Picture
    {
        // The height is fixed and the width keeps the proportions: a picture of 80 by 112 becomes
        // 40 by 56.
        set => picture.Sized(PictureHeight * value.Size.Width / value.Size.Height, PictureHeight).Picture = value;
    }

    protected override ButtonAnimation Animation => Steady;

    public void SetSelection(UiText name, UiText about, BaseAttributes points)
    {
        (title.Text, description.Text) = (name, about);
        attributes.Set(points.Power, points.Body, points.Mind, points.Sense);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Page(LocalBox, cut: 5);
        canvas.Ring(LocalBox, State.Ring);
    }
}
