namespace Orvane.Core;

/// <summary>What several places of the game remember or ask under the same key. Stories use these keys too.</summary>
public static class StoryFlags
{
    public const string MasterName = "dmName", CurrentEpisode = "currentEpisode", AverageLevel = "GetAverageCharacterLevel";

    /// <summary>The first players sit at the table: from now on the evening is worth saving.</summary>
    public const string PlayerCreated = "playerCreated";

    /// <summary>How many players a story waits for.</summary>
    public const string NeededPlayers = "needPlayers";
}
