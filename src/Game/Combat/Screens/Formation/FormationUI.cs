/*
 * Lays out the formation screen around the field: the rules of the two rows, the button that leads
 * back, the row names on the floor and a hint. It keeps no selection of its own. FormationManager
 * tells it which hint to show and when to block the button, and both the button and Escape end in
 * that manager's OnClickBackBridge.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>Beside the party's tiles: what the two rows are good for, what to click next, and the way back.</summary>
public sealed class FormationUI : WindowUI
{
    const float Wide = 156;

    /// <summary>
    /// The manager installs this window while it is being created itself, so its instance is looked
    /// up at the click and not here.
    /// </summary>
    readonly Button backBridge =
        new("GENERAL-BACK_TO_BRIDGE", () => FormationManager.Instance.OnClickBackBridge(), ButtonKind.Choice, Signs.Back);

    readonly Label hint = new("", TextStyles.Bold(TextSize.Reading).Centred with { Lines = 2 }) { Halo = Theme.Void };

    /// <summary>
    /// A blocked button doesn't stop Escape; the manager ignores the call itself while a move is
    /// running.
    /// </summary>
    protected override Action OnEscape => FormationManager.Instance.OnClickBackBridge;

    public override void OpenWindow()
    {
        // Chosen anew at each opening, because the screen can be opened at other gates than the
        // bridge.
        backBridge.Text = GameManager.Instance.CurrentGateId == HUBManager.Bridge ? "GENERAL-BACK_TO_BRIDGE" : "GENERAL-DONE";
        BlockBackToBridge(false);
        base.OpenWindow();
    }

    public void BlockBackToBridge(bool block) => backBridge.Interactable = !block;

    public void ShowHint(bool isSelected) => hint.Text = isSelected ? "FORMATION-PICK_TILE" : "FORMATION-PICK_FIGHTER";

    protected override Node Build()
    {
        var rules = new Panel("FORMATION-TITLE",
            WideColumn(Gap.Large, Rule(Signs.Damage, "FORMATION-FRONT"), Rule(Signs.Shield, "FORMATION-BACK")));
        // Half the column's width, 78, and a large gap are taken off half the screen, so that the
        // column ends one gap before the right edge.
        return Stack(
            WideColumn(Gap.Large, rules, backBridge).At(Screen.Width / 2 - Gap.Large - Wide / 2, -2, Wide),
            RowName(FormationTile.FRONT_BOTTOM), RowName(FormationTile.BACK_BOTTOM), hint.At(5, -62, 120));
    }

    /// <summary>
    /// Shared with FormationManager, whose tooltips use the same row names.
    /// </summary>
    public static string NameOf(FormationTile tile) => tile.IsBack() ? "FORMATION-BACK" : "FORMATION-FRONT";

    /// <summary>The row's name on the floor below its last tile: with no enemy in sight, nothing else tells front from back.</summary>
    static Node RowName(FormationTile last)
    {
        var place = FieldLayout.Tile(FormationTileSide.Left, last);
        var name = new Label(NameOf(last), TextStyles.Heading(TextSize.Caption).Centred, Theme.Ours) { Halo = Theme.Void };
        return name.At(place.X - Gap.Large, place.Y - FieldLayout.TileHeight, 64);
    }

    /// <summary>
    /// One key serves twice: "FORMATION-FRONT" is the heading, "FORMATION-FRONT-DESCRIPTION" the
    /// text below it.
    /// </summary>
    static Node Rule(string icon, string key) => Row(Gap.Medium, new Icon(icon, 14),
        WideColumn(Gap.Tiny,
            new Label(key, TextStyles.Heading(TextSize.Label)),
            new Label(key + "-DESCRIPTION", TextStyles.Reading(TextSize.Caption) with { Lines = 5 }, Theme.SoftText)).Growing())
                .Aligned(Align.Start);
}
