/*
 * Builds one panel of drop-downs for two shots, and in the second sends the last of them a click,
 * so that its list unfolds the way it does for a player.
 */
using Engine.Time;
using Engine.Ui;
using Orvane.DevTools;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>A drop-down that still asks, one with a choice, one that is switched off, and the unfolded list.</summary>
public sealed class DropDownExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots => [Show("closed", open: false), Show("open", open: true)];

    static Shot Show(string name, bool open) => Shot.Of(name, () =>
    {
        // Place n stands for 10 * n points, so Value = 3 shows 30.
        UiText[] options = ["GENERAL-SELECT", .. Enumerable.Range(1, 20).Select(points => new UiText("GALLERY-POINTS", 10 * points))];
        var chosen = new DropDown(options) { FirstIsPrompt = true, Chosen = { Value = 3 } };
        var all = Column(Gap.Small, new DropDown(options) { FirstIsPrompt = true }, new DropDown(options) { Interactable = false }, chosen);
        var panel = new Panel("GALLERY-FORMS", all.Aligned(Align.Stretch)).At(0, 50, 160);
        // The list takes its place from the button's ScreenBox, so the click waits until the panel
        // stands.
        if (open) Tweens.Delay(panel, "open", .1f).Then(() => chosen.OnPointerClick());
        return panel;
    });
}
