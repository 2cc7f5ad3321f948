namespace Orvane.TravelSystem;

/// <summary>The story flags that travel reads and writes. Stories use these keys, too.</summary>
public static class TravelFlags
{
    /// <summary>Set while visits are restored from a save.</summary>
    public const string LoadingNodes = "loadingNodes";

    public const string EnemyShips = "enableEnemyShips", SpacePort = "enableSpacePort", FallenShip = "enableFallenShip";

    /// <summary>The travel die is seen in space.</summary>
    public const string SpaceTravelEvents = "spaceTravelEvents";

    /// <summary>The next start of the star map leaves the hub closed.</summary>
    public const string DontOpenSpaceHub = "DontOpenSpaceHUB";

    public const string CrazyShip = "crazyship";

    /// <summary>That kind of map, or the scanner, has been explained.</summary>
    public const string PlanetaryTutorial = "planetaryTutorial", SpaceTutorial = "spaceTutorial", ScanTutorial = "scanTutorial";
    public const string DungeonExplained = "dungeonExplained";

    /// <summary>The party knows that the die has nothing more to say once an event has come.</summary>
    public const string EventsExplained = "eventsExplained";

    /// <summary>The story wants the scanner explained at the next chance.</summary>
    public const string TutorialScan = "tutorialScan";
}
