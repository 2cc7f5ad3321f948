using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>
/// The words between the two sides: what to do next, or which skill is being cast and what it does.
/// While a hero chooses, they tell about the fighter under the pointer.
/// </summary>
sealed class BattleCaption : Node
{
    /// <summary>Further to the right lie the signs and bars of enemies. Short words are in the middle all the same.</summary>
    const float RightEnd = 47;

    /// <summary>So high it may be without reaching a hero at the left, and the bars of whoever stands behind.</summary>
    const float LowEnough = 29, HighEnough = 50, Narrow = 97, Wide = 124;

    readonly Label title = new("", TextStyles.Bold(TextSize.Value).Centred with { Lines = 2 });
    readonly Label details = new("", TextStyles.Reading(TextSize.Caption).Centred with { Lines = 8, Step = 1.2f }, Theme.SoftText);
    readonly Node plate;
    (UiText Title, SKColor Colour, UiText Details) standing = (default, Theme.Text, default);
    Fighter? pointed;

    /// <summary>The pointer has not moved to another fighter since a skill was chosen, so the skill is told instead.</summary>
    bool isPointerIdle;

    public BattleCaption()
    {
        plate = DrawnNode.Backing(Contour.Button,
            Margin(Gap.Small, Gap.Tiny, Gap.Small, Gap.Tiny, Column(1, title, details).Aligned(Align.Middle)));
        AddChild(plate);
        Refresh();
    }

    public void Show(UiText words, SKColor colour, UiText more = default)
    {
        standing = (words, colour, more);
        isPointerIdle = !more.IsEmpty;
        Refresh();
    }

    public void Clear() => Show(default, Theme.Text);

    /// <summary>With none, what was shown before comes back.</summary>
    public void PointAt(Fighter? fighter)
    {
        if (fighter == pointed) return;
        pointed = fighter;
        isPointerIdle = false;
        Refresh();
    }

    protected override void ArrangeContent(Size size)
    {
        var wide = plate.Measure(size with { Width = Wide });
        var narrow = plate.Measure(size with { Width = Narrow });
        var (width, height) = wide.Height <= LowEnough || narrow.Height > HighEnough ? wide : narrow;
        plate.Arrange(new(Math.Min((size.Width - width) / 2, size.Width / 2 + RightEnd - width), size.Height - height, width, height));
    }

    void Refresh()
    {
        (title.Text, title.Colour, details.Text) = pointed == null || isPointerIdle ? standing : About(pointed);
        (plate.Active, details.Active) = (!title.Text.IsEmpty, !details.Text.IsEmpty);
    }

    static (UiText Title, SKColor Colour, UiText Details) About(Fighter fighter) =>
        (UiText.Composed(() => FighterSummary.Headline(fighter)), Theme.Text, UiText.Composed(() => FighterSummary.WorthKnowing(fighter)));
}
