/*
 * Shows sealed packs as a row of cards and passes on which one is clicked. ModuleChoiceManager
 * calls Setup at each start with its packs and a handler; Setup refills the row, chooses the tip
 * and opens the window. Build places the same row and labels that Setup fills, so they must stay
 * the same objects.
 */
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.TravelSystem;

/// <summary>The envelopes that are still sealed, side by side.</summary>
public sealed class ModuleChoiceUI : WindowUI
{
    /// <summary>How many cards fit side by side. Any others wait for the next time.</summary>
    const int MostCards = 4;

    readonly LinearLayout cards = Row(Gap.Medium).Aligned(Align.Stretch, Align.Middle);
    readonly Label offer = new("", TextStyles.Reading(TextSize.Reading).Centred),
        comfort = new("", TextStyles.Reading(TextSize.Reading).Centred, Theme.Gain);

    protected override float Dimming => Dim.Usual;

    public void Setup(IEnumerable<CustomModuleData> modulesData, Action<CustomModuleData> clicked)
    {
        // The row outlives each opening, so the old cards would otherwise stand beside the new
        // ones.
        cards.DestroyChildren();
        // The tip goes by the cards shown: exactly one brings the last-envelope texts, any other
        // number the general ones. Of five packs the fifth gets no card, but it stays in the
        // manager's list and is saved with the others left over.
        var packs = modulesData.Take(MostCards).ToArray();
        foreach (var pack in packs) cards.AddChild(new ModuleChoiceOptionButtonUI(pack, () => clicked(pack)));
        (offer.Text, comfort.Text) = packs.Length == 1
            ? ("MODULE_CHOICE-LAST_TIP_A", "MODULE_CHOICE-LAST_TIP_B")
            : ("MODULE_CHOICE-DESCRIPTION_TIP_A", "MODULE_CHOICE-DESCRIPTION_TIP_B");
        OpenWindow();
    }

    protected override Node Build()
    {
        var tip = Column(0, offer, comfort);
        return Stack(new Panel("MODULE_CHOICE-TITLE", Column(Gap.Large, tip, cards)) { HeadingInMiddle = true }.At(0, -6));
    }
}

/// <summary>One envelope: its picture, its title, whom one gets, and what else is in it.</summary>
public sealed class ModuleChoiceOptionButtonUI : TouchableButton
{
    /// <summary>
    /// The margin takes Gap.Medium on either side, so the picture fills what is left of the card's
    /// width.
    /// </summary>
    const float CardWidth = 104, ThumbWidth = CardWidth - 2 * Gap.Medium;

    public ModuleChoiceOptionButtonUI(CustomModuleData pack, Action pressed) : base(pressed)
    {
        Name = pack.Name;
        Width = CardWidth;
        // Scaled by width alone: a picture twice as wide as ThumbWidth is drawn at half size. If
        // none is found, an empty node takes its place and the card still works.
        var thumb = PictureLibrary.Shipped.Find(pack.ThumbPath) is { } picture
            ? new PictureNode(picture, ThumbWidth / picture.Size.Width)
            : new Node();
        var title = new Label(pack.TitleKey, TextStyles.Heading(TextSize.Label).Centred with { Lines = 2 }, Theme.Choice).Sized(height: 22);
        var contents = WideColumn(1,
            new Label(UiText.Composed(() => $"{new UiText("MODULE_CHOICE-MODULE_INCLUDES")}:"),
                TextStyles.Reading(TextSize.Note), Theme.FaintText),
            Line(pack.BiomeKey, "MODULE_CHOICE-PACK_PLANET"), Line(pack.ClassKey, "MODULE_CHOICE-PACK_QUESTLINE"),
            Line(pack.BiomeKey, "MODULE_CHOICE-PACK_ENEMIES"), Line("MODULE_CHOICE-PACK_SKILLS"));
        var dice = new Label(pack.DiceKey, TextStyles.Bold(TextSize.Caption).Centred with { Lines = 3 });
        AddChild(Margin(Gap.Medium, WideColumn(Gap.Small, thumb, title, dice, Space(), DrawnNode.Divider(), contents)));
    }

    protected override ButtonAnimation Animation => Steady;

    protected override void Draw(SKCanvas canvas)
    {
        // Painted from back to front: the shadow, the plate over it, and the ring on top.
        var plate = Contour.Plate(LocalBox);
        canvas.Shadow(plate);
        canvas.Solid(plate, Theme.Page.Mixed(Theme.Key, State.Light));
        canvas.Ring(LocalBox, State.Ring, 5, 3);
    }

    static Label Line(params UiText[] words) =>
        new(UiText.Composed(() => "- " + string.Join(' ', words)), TextStyles.Reading(TextSize.Caption), Theme.SoftText);
}
