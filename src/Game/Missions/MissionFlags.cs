namespace Orvane.Mission;

/// <summary>The story flags in which missions keep what their texts and the hub need to know.</summary>
public static class MissionFlags
{
    public const string QuestGiver = "questGiver";

    /// <summary>Where the hunted one hides, how many of its minions are left, and why anybody cares.</summary>
    public const string HuntPlanet = "huntPlanet", HuntLair = "huntLair", HuntMinionCount = "huntMinionCount",
        HuntMinionPlural = "huntMinionPlural", HuntReason = "huntReason", HuntReason2 = "huntReason2";

    /// <summary>What a mission wants collected.</summary>
    public const string CollectItem = "collectItem", CollectCount = "collectCount", CollectPlanet = "collectPlanet",
        CollectReason = "collectReason";

    /// <summary>Where somebody is picked up, and (with a 2) where they want to go.</summary>
    public const string EscortPlanet = "escortPlanet", EscortSpaceport = "escortSpaceport", EscortPlanet2 = "escortPlanet2",
        EscortSpaceport2 = "escortSpaceport2", EscortSubLocation2 = "escortSubLocation2", EscortTarget = "escortTarget",
        EscortBreadbox = "escortBreadbox", EscortReason = "escortReason";

    /// <summary>The planet near which the ships of a side mission, or of the main one, are to be intercepted.</summary>
    public const string InterceptPlanet = "interceptPlanet", InterceptPlanetMain = "interceptPlanetMain",
        InterceptReason = "interceptReason";

    /// <summary>The party has asked for a mission where its client lives, who then stands there in person.</summary>
    public const string ClientIsHere = "clientIsHere";

    /// <summary>The composer has been explained.</summary>
    public const string MissionCreateTutorial = "missionCreateTutorial";

    /// <summary>All that missions write for their stories to quote.</summary>
    public static IEnumerable<string> Quotable =>
    [
        QuestGiver, HuntPlanet, HuntLair, HuntMinionCount, HuntMinionPlural, HuntReason, HuntReason2, BattleFlags.HuntMinion,
        BattleFlags.HuntTarget, CollectItem, CollectCount, CollectPlanet, CollectReason, EscortPlanet, EscortSpaceport, EscortPlanet2,
        EscortSpaceport2, EscortSubLocation2, EscortTarget, EscortBreadbox, EscortReason, InterceptPlanet, InterceptPlanetMain,
        InterceptReason,
        .. Enum.GetValues<MissionGroup>().SelectMany(group => new[] { Location(group), SubLocation(group), Target(group) }),
    ];

    /// <summary>The first place to which the mission of a group leads, and the spot there.</summary>
    public static string Location(MissionGroup group) => "questLocation" + Suffix(group);
    public static string SubLocation(MissionGroup group) => "questSubLocation" + Suffix(group);

    /// <summary>Whom it wants beaten, as a list for the player to read.</summary>
    public static string Target(MissionGroup group) => "missionTarget" + Suffix(group);

    /// <summary>What an option of the composer is worth in reputation.</summary>
    public static string Reputation(string option) => "mc-" + option;

    /// <summary>This client has given a mission before.</summary>
    public static string Met(string giver) => giver + "mission";

    static string Suffix(MissionGroup group) =>
        group switch { MissionGroup.SideQuest => "Side", MissionGroup.ClassQuest => "Class", _ => "" };
}

sealed class MissionWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => [.. MissionFlags.Quotable, MissionFlags.ClientIsHere];
}
