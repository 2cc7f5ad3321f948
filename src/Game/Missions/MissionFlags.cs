namespace Orvane.Mission;

/// <summary>The story flags in which missions keep what their texts and the hub need to know.</summary>
public static class MissionFlags
{
    /// <summary>Where the hunted one hides, and how many of its minions are left.</summary>
    public const string HuntLair = "huntLair", HuntMinionCount = "huntMinionCount";

    /// <summary>What a mission wants collected.</summary>
    public const string CollectItem = "collectItem";

    /// <summary>The planet at which the ships of a main mission are to be intercepted.</summary>
    public const string InterceptPlanetMain = "interceptPlanetMain";

    /// <summary>The composer has been explained.</summary>
    public const string MissionCreateTutorial = "missionCreateTutorial";

    /// <summary>What an option of the composer is worth in reputation.</summary>
    public static string Reputation(string option) => "mc-" + option;
}
