namespace Orvane.TravelSystem;

/// <summary>Where the story puts a ship that comes back from the medbay or from a saved game.</summary>
public static class StoryGateRules
{
    /// <summary>Away from the giant ships, and home while the story keeps the party in one system; otherwise none.</summary>
    /// <param name="enemyShip">The ship that has just beaten the party, if one has.</param>
    public static string? Redirect(string system, string gate, Func<string, bool> isSet, string enemyShip = "")
    {
        bool Met(string giant) => gate.Contains(giant) || enemyShip.ToUpperInvariant().Contains(giant);
        if (Met("GINORMUS")) return "TANTON";
        if (Met("VESTRO") || (isSet(StoryFlags.FinalQuest) && system.Contains("SOL"))) return "SOL_EARTH";
        return (isSet(StoryFlags.EndOfTimes) || isSet(StoryFlags.TimeTravel)) && system.Contains("TELLMARK") ? "CORALIFREY" : null;
    }
}
