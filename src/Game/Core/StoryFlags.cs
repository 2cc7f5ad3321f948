namespace Orvane.Core;

/// <summary>What several places of the game remember or ask under the same key. Stories use these keys too.</summary>
public static class StoryFlags
{
    public const string MasterName = "dmName", CurrentEpisode = "currentEpisode", AverageLevel = "GetAverageCharacterLevel";

    /// <summary>What the party has called its ship.</summary>
    public const string ShipName = "shipName";

    /// <summary>The first players sit at the table: from now on the campaign is worth saving.</summary>
    public const string PlayerCreated = "playerCreated";

    /// <summary>How many players a story waits for.</summary>
    public const string NeededPlayers = "needPlayers";

    /// <summary>Somebody sits on every chair.</summary>
    public const string FullTable = "fullTable";

    /// <summary>As the story began, somebody had the energy for a skill.</summary>
    public const string HasEnergy = "hasEnergy";

    /// <summary>The party knows that no die decides an answer with an attribute.</summary>
    public const string AnswersExplained = "answersExplained";

    /// <summary>The opening has been told to its end.</summary>
    public const string StoryStarted = "storyStarted";

    /// <summary>Val has turned into a moth.</summary>
    public const string Insectified = "insectified";

    /// <summary>The party has gone back to earlier this evening.</summary>
    public const string TimeTravel = "timeTravelStory";

    /// <summary>The last mission of the third episode, and that of the sixth, has begun.</summary>
    public const string EndOfTimes = "endOfTimesStory", FinalQuest = "finalQuestStory";

    /// <summary>Midnight has struck: the campaign is finished, and the galaxy stays open.</summary>
    public const string Wednesday = "wednesday";

    /// <summary>Holds from the end of the second episode on.</summary>
    public const string Ecco = "ECCO";

    const string Best = "playerHigh", Worst = "playerLow", Answered = "answered";

    /// <summary>A player has made it up. What it says is never taken for the key of a text, even if a ship is called PLUTO.</summary>
    public static bool IsTyped(string flag) => flag is MasterName or ShipName
        || Array.Exists([Best, Worst, Answered], names => flag.StartsWith(names, StringComparison.Ordinal));

    /// <summary>The names of the heroes who have most and least of an attribute.</summary>
    public static string BestPlayer(BaseAttribute attribute) => Best + Name(attribute);
    public static string WorstPlayer(BaseAttribute attribute) => Worst + Name(attribute);

    /// <summary>The name of the hero who was the last to answer for an attribute.</summary>
    public static string Answerer(BaseAttribute attribute) => Answered + Name(attribute);

    /// <summary>This chapter has been told up to its fight, and is shorter the next time.</summary>
    public static string Seen(string story) => story + "_seen";

    /// <summary>The party has bought what the master at this site teaches.</summary>
    public static string Purchased(string site) => site + "_PURCHASED";

    static string Name(BaseAttribute attribute) => attribute switch
    {
        BaseAttribute.POWER => "Power",
        BaseAttribute.BODY => "Body",
        BaseAttribute.MIND => "Mind",
        _ => "Senses",
    };
}
