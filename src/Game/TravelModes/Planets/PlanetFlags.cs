namespace Orvane.SpaceTravel;

/// <summary>The story flags that planets keep.</summary>
public static class PlanetFlags
{
    /// <summary>How many of the four dice of the first table have been dug up.</summary>
    public const string SpecialTreasures = "TREASURE-SPECIAL_INDEX";

    /// <summary>Enemies beaten on a planet while no treasure was waiting there.</summary>
    public static string Enemies(string planet) => planet + "_Enemies";

    /// <summary>How many enemies the party has beaten on all planets together.</summary>
    public const string TotalEnemiesKilled = "TotalEnemiesKilled";

    /// <summary>The count of those at which its next treasure turns up.</summary>
    public static string EnemiesToTreasure(string planet) => planet + "_EnemiesToTreasure";

    /// <summary>The count of all beaten enemies at which a mined deposit is back.</summary>
    public static string Deposit(string planet, int index) => FormattableString.Invariant($"{planet}_mineral_{index}");

    /// <summary>The key of the name that a small planet has drawn.</summary>
    public static string DrawnName(string planet) => planet + "_LOCALIZATION_ID";
}
