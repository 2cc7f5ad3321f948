/*
 * Puts two status bars and two tooltips on one sheet, so that their looks can be compared. Show
 * builds the nodes, shows them as an inner shot, and only then fills them with sample values.
 */
using Engine.Content;
using Engine.Ui;
using Orvane.DevTools;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>The older bars and tooltips, which no battle shows any more.</summary>
public sealed class OlderPanelsExhibit : Exhibit
{
    const float BarWidth = 40, PanelWidth = 150;

    public override IEnumerable<Shot> Shots => [new("bars and tooltips", Show) { IsSheet = true }];

    static void Show()
    {
        var (caster, brute) = (new EnemyStatusBar(), new EnemyStatusBar());
        var (expanding, fading) = (new CombatTooltip(), new GroundCombatTooltip());
        Shot.Of("", () => Stack(caster.At(-40, 70, BarWidth), brute.At(40, 70, BarWidth),
            expanding.At(-90, 0, PanelWidth), fading.At(90, 0, PanelWidth))).Show();

        caster.StatusBar(StatusAttributes.ValueType.HP, 3, 4);
        caster.StatusBar(StatusAttributes.ValueType.SP, 1, 2);
        caster.Select(true);
        brute.StatusBar(StatusAttributes.ValueType.HP, 1, 3);
        // A maximum of 0 is below 1, so this bar appears blocked beside the caster's, which is
        // half full.
        brute.CheckSP(0, 0);
        expanding.UpdateTooltip(Theme.Choice, Text("FRONT_ROW-TITLE"), Text("FRONT_ROW-DESCRIPTION"), Text("FORMATION-HINT"));
        expanding.ShowTooltip();
        // The cost is given, so its line is switched on.
        fading.SetTooltip(new("GROUND_COMBAT-WAIT-TITLE", "GROUND_COMBAT-WAIT-DESCRIPTION", new("GROUND_COMBAT-SKILL-COST", 3, 9)));

        // Adds the common prefix: "FRONT_ROW-TITLE" is looked up as
        // "GROUND_COMBAT-FRONT_ROW-TITLE".
        static string Text(string key) => Texts.Get("GROUND_COMBAT-" + key);
    }
}
