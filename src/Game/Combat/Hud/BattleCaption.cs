using Engine.Ui;
using Orvane.GroundCombat.Initiative;
using Orvane.UI;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>
/// The words between the two sides: what to do next, or which skill is being cast and what it does.
/// While a hero chooses, they tell about the fighter under the pointer.
/// </summary>
sealed class BattleCaption : Node
{
    readonly Label title = new("", TextStyles.Bold(TextSize.Value).Centred with { Lines = 2 }) { Halo = Theme.Void };
    readonly Label details = new("", TextStyles.Reading(TextSize.Caption).Centred with { Lines = 8, Step = 1.2f }, Theme.SoftText);
    readonly Node plate;
    (UiText Title, SKColor Colour, string Details) standing = (default, Theme.Text, "");
    Fighter? pointed;

    /// <summary>A skill that is chosen by its key is told, even if the pointer rests on somebody.</summary>
    bool isPointerIdle;

    public BattleCaption()
    {
        plate = new DrawnNode((canvas, box) => canvas.Fill(Contour.Button(box), Theme.Void, details.Active ? .82f : 0),
            Margin(Gap.Small, Gap.Tiny, Gap.Small, Gap.Tiny, Column(1, title, details).Aligned(Align.Middle)));
        AddChild(Column(0, plate).Aligned(Align.Middle, Align.End));
        Refresh();
    }

    public void Show(UiText words, SKColor colour, string more = "")
    {
        (standing, isPointerIdle) = ((words, colour, more), more != "");
        Refresh();
    }

    public void Clear() => Show(default, Theme.Text);

    /// <summary>With none, what was shown before comes back.</summary>
    public void PointAt(Fighter? fighter)
    {
        if (fighter == pointed) return;
        (pointed, isPointerIdle) = (fighter, false);
        Refresh();
    }

    void Refresh()
    {
        var (words, colour, more) = pointed == null || isPointerIdle ? standing
            : (UiText.Plain(FighterSummary.Headline(pointed)), Theme.Text, FighterSummary.WorthKnowing(pointed));
        (title.Text, title.Colour, details.Text) = (words, colour, UiText.Plain(more));
        (plate.Active, details.Active) = (!words.IsEmpty, more != "");
    }
}
