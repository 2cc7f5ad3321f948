namespace Orvane.SpaceTravel;

/// <summary>What the name of a gate tells about it.</summary>
public static class LandingRules
{
    public const string Spaceport = "NODE_SPACEPORT";

    public static string SpaceportOf(string planet) => $"{Spaceport}_{planet}";

    public static bool IsJumpGate(string gateName, bool hasNextModule) => hasNextModule && gateName.Contains("GATE");

    /// <summary>A spaceport is landed on although space lies behind it, and a hidden way has to be found first.</summary>
    public static bool LeadsOn(string gateName, bool hasNextModule, bool hasHiddenTravel) =>
        hasNextModule && !hasHiddenTravel && !gateName.Contains(Spaceport);

    /// <summary>What follows the biome in the id of a place's scenery.</summary>
    public static string BiomeScenerySuffix(string gateName) =>
        gateName.Contains("SPACEPORT") ? "SpacePort"
        : gateName.Contains("DOLPHINOPOLIS") ? "Dolphinopolis"
        : gateName.Contains("CITY") ? "City"
        : "";
}
