namespace Orvane.TravelSystem;

/// <summary>The story flags that travelling reads and writes.</summary>
public static class TravelFlags
{
    /// <summary>That kind of map, or the scanner, has been explained.</summary>
    public const string PlanetaryTutorial = "planetaryTutorial", SpaceTutorial = "spaceTutorial", ScanTutorial = "scanTutorial";

    /// <summary>The story wants the scanner explained at the next chance.</summary>
    public const string TutorialScan = "tutorialScan";
}
