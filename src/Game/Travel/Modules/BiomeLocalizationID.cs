/// <summary>The names that new planets may still get, by what they are like. Each is a key into the texts.</summary>
public sealed class BiomeLocalizationID
{
    public List<string> FireLocalizationIDs { get; set; } = [];
    public List<string> IceLocalizationIDs { get; set; } = [];
    public List<string> WaterLocalizationIDs { get; set; } = [];
    public List<string> CloudLocalizationIDs { get; set; } = [];
    public List<string> SwampLocalizationIDs { get; set; } = [];
    public List<string> CityLocalizationIDs { get; set; } = [];
    public List<string> SavannahLocalizationIDs { get; set; } = [];
    public List<string> ForestLocalizationIDs { get; set; } = [];
    public List<string> UndergroundLocalizationIDs { get; set; } = [];
    public List<string> SandLocalizationIDs { get; set; } = [];
}
