namespace Orvane.Crew;

/// <summary>What is told after the healing.</summary>
public static class MedbayRules
{
    /// <summary>None for a party that merely came in for a rest.</summary>
    public static string? Story(bool wipedOut, bool isGround) => !isGround ? "OTHER_DEFEAT_SPACE" : wipedOut ? "OTHER_DEFEAT" : null;
}
