namespace Orvane.Hub;

/// <summary>The story flags by which stories open up the actions of the hub.</summary>
public static class HubFlags
{
    public const string EnableCryoChambers = "enableCryoChambers", EnableMissionCreate = "enableMissionCreate";

    /// <summary>The party knows how to find minerals; or Oran has asked for some, which opens only those of his planet.</summary>
    public const string EnableCraftingNodes = "enableCraftingNodes", OranQuest = "oranQuest";

    /// <summary>From now on the party may look for fights and walk over planets.</summary>
    public const string AfterFirstQuest = "afterFirstQuest";

    /// <summary>The sealed door: it opens, a mission leads through it, and this is the first time.</summary>
    public const string EnableTimeChamber = "enableTimeChamber", HasTimeChamberMission = "hasTimeChamberMission",
        FirstTimeChamber = "firstTimeChamber";

    /// <summary>The party owns the linker; it has tried the sealed door without it, and with it.</summary>
    public const string HasLinker = "hasLinker", TriedDoor = "timeChamberVisitedDM", TriedLinker = "timeChamberVisitedLinker";

    /// <summary>The planet below the ship, for texts that name it.</summary>
    public const string CurrentGate = "currentGate";

    /// <summary>The way underground has been found at this gate.</summary>
    public static string HiddenTravel(string gate) => gate + "_HIDDENTRAVEL";
}

sealed class HubWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => [HubFlags.CurrentGate, HubFlags.TriedDoor];
}
