using Engine.Ui;
using Orvane.Core;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>Beside the party's tiles: what the two rows are good for, what to click next, and the way back.</summary>
public sealed class FormationUI : WindowUI
{
    const float Wide = 156;

    readonly Button backBridge =
        new("GENERAL-BACK_TO_BRIDGE", () => FormationManager.Instance.OnClickBackBridge(), ButtonKind.Choice, "return-arrow");

    readonly Label hint = new("", TextStyles.Bold(TextSize.Reading).Centred) { Halo = Theme.Void };

    protected override Action OnEscape => FormationManager.Instance.OnClickBackBridge;

    public override void OpenWindow()
    {
        backBridge.Text = GameManager.Instance.CurrentGateId == HUBManager.Bridge ? "GENERAL-BACK_TO_BRIDGE" : "GENERAL-DONE";
        BlockBackToBridge(false);
        base.OpenWindow();
    }

    public void BlockBackToBridge(bool block) => backBridge.Interactable = !block;

    public void ShowHint(bool isSelected) => hint.Text = isSelected ? "FORMATION-PICK_TILE" : "FORMATION-PICK_FIGHTER";

    protected override Node Build()
    {
        var rules = new Panel("FORMATION-TITLE",
            Column(Gap.Large, Rule("punch-blast", "FORMATION-FRONT"), Rule("defensive-wall", "FORMATION-BACK")).Aligned(Align.Stretch));
        return Stack(
            Column(Gap.Large, rules, backBridge).Aligned(Align.Stretch).At(Screen.Width / 2 - Gap.Large - Wide / 2, 24, Wide),
            hint.At(-90, -75, 220));
    }

    static Node Rule(string icon, string key) => Row(Gap.Medium, new Icon(icon, 14, Theme.Ours, solid: true),
        Column(Gap.Tiny,
            new Label(key, TextStyles.Heading(TextSize.Label)),
            new Label(key + "-DESCRIPTION", TextStyles.Reading(TextSize.Caption) with { Lines = 5 }, Theme.SoftText))
        .Aligned(Align.Stretch).Growing()).Aligned(Align.Start);
}
