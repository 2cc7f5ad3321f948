/// <summary>What can be scanned out of a planet.</summary>
public enum Mineral
{
    None,
    Garbagite,
    Forestium,
    Glacius,
    Oceanium,
    Sandium,
    Savanite,
    Sewerenium,
    Stormite,
    Swampene,
    Volcanite,
}

public static class Minerals
{
    /// <summary>The ten that exist, by name.</summary>
    public static IReadOnlyList<Mineral> All { get; } = [.. Enum.GetValues<Mineral>().Skip(1).OrderBy(mineral => mineral.ToString())];

    public static string ItemID(this Mineral mineral) => "ITM-" + mineral;
}
