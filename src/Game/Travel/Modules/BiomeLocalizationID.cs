using Engine.Content;

/// <summary>The names that new planets may still get, by what they are like. Each is a key into the texts.</summary>
public sealed class BiomeLocalizationID
{
    public const string PoolPath = "BiomeLocalization/BIOME_LOCALIZATION_POOL";

    public BiomeLocalizationID() { }

    /// <summary>A copy of another pool, with lists of its own.</summary>
    public BiomeLocalizationID(BiomeLocalizationID source)
    {
        foreach (var biome in Enum.GetValues<Biome>()) Of(biome).AddRange(source.Of(biome));
    }

    [Id<TextKeys>] public List<string> FireLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> IceLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> WaterLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> CloudLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> SwampLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> CityLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> SavannahLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> ForestLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> UndergroundLocalizationIDs { get; set; } = [];
    [Id<TextKeys>] public List<string> SandLocalizationIDs { get; set; } = [];

    /// <summary>All the names that there are, as lists of a campaign's own.</summary>
    public static BiomeLocalizationID LoadPool(ContentFolder content) =>
        content.Find(PoolPath) is { } file ? AuthoredFields.Read<BiomeLocalizationID>(file.ReadXml()) : new();

    public BiomeLocalizationID CLone() => new(this);

    /// <summary>The list itself: a name that is taken out of it is gone. Ordinary planets have none.</summary>
    public List<string> Of(Biome biome) => biome switch
    {
        Biome.Fire => FireLocalizationIDs,
        Biome.Ice => IceLocalizationIDs,
        Biome.Water => WaterLocalizationIDs,
        Biome.Cloud => CloudLocalizationIDs,
        Biome.Swamp => SwampLocalizationIDs,
        Biome.City => CityLocalizationIDs,
        Biome.Savannah => SavannahLocalizationIDs,
        Biome.Forest => ForestLocalizationIDs,
        Biome.Underground => UndergroundLocalizationIDs,
        Biome.Sand => SandLocalizationIDs,
        _ => [],
    };
}
