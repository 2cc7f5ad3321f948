/*
 * Stages the scanner for a list of shots, each of which first lands the ship at the first deposit
 * of one fixed planet. Scan then opens the real ScanningManager with a given difficulty, while
 * ShowResult goes past the dice and fills the window directly.
 */
using Orvane.DevTools;

namespace Orvane.SpaceTravel;

/// <summary>The scanner at a deposit, while the dice roll and when it has found something.</summary>
public sealed class ScanningExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("landed at a deposit", () => LandAtDeposit()),
        new("rolling", () => Scan(null)),
        new("found", () => Scan(8)) { Seconds = 6.2 },
        new("nothing", () => Scan(99)) { Seconds = 5 },
        new("lesson", () => Scan(99, isLesson: true)) { Seconds = 6.5 },
        new("result", () => ShowResult("ITM-Sewerenium", "ITM-Garbagite", "ITM-Volcanite", "ITM-Sandium")),
        new("empty result", () => ShowResult()),
    ];

    static void ShowResult(params string[] items)
    {
        // A null difficulty lets the manager work it out from the party's perks.
        Scan(null);
        var scanner = ScanningManager.Instance.UI;
        foreach (var (i, item) in items.Index()) scanner.ShowMineral(i, item);
        if (items is []) scanner.ShowNothing();
        scanner.ShowResultScreen();
    }

    static void LandAtDeposit()
    {
        var planet = PlanetExhibit.Land("MOSSBEARD");
        planet.ShipAgent.GoToNode(planet.MineralNodesID[0]);
        planet.PlanetLand!.EnterOnGate();
    }

    static void Scan(int? difficulty, bool isLesson = false)
    {
        LandAtDeposit();
        // Set on each call and before opening, so that a lesson shot does not turn the next scan
        // into a lesson too.
        ScanningManager.Instance.IsLocationTutorialNode = isLesson;
        ScanningManager.Open(difficulty);
    }
}
