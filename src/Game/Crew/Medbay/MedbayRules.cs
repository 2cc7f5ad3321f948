using Orvane.Core;

namespace Orvane.Crew;

/// <summary>What is told after the healing, and where a beaten party is put down in space.</summary>
public static class MedbayRules
{
    /// <summary>None for a party that merely came in for a rest.</summary>
    public static string? Story(bool wipedOut, bool isGround) => !isGround ? "OTHER_DEFEAT_SPACE" : wipedOut ? "OTHER_DEFEAT" : null;

    /// <summary>Away from the giant ships, and home while the story keeps the party in one place; otherwise where it was.</summary>
    public static string HomeGate(string gate, string system, string enemyShip, Func<string, bool> flag)
    {
        bool Met(string ship) => gate.Contains(ship) || enemyShip.ToUpperInvariant().Contains(ship);

        if (Met("GINORMUS")) return "TANTON";
        if (Met("VESTRO") || (flag("finalQuestStory") && system.Contains("SOL"))) return "SOL_EARTH";
        return (flag("endOfTimesStory") || flag(StoryFlags.TimeTravel)) && system.Contains("TELLMARK") ? "CORALIFREY" : gate;
    }
}
