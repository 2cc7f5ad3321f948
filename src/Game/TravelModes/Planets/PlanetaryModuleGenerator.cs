namespace Orvane.TravelSystem;

/// <summary>A planet.</summary>
public sealed class PlanetaryModuleGenerator : SystemModuleGenerator
{
    public Biome Biome { get; set; }

    /// <summary>Which of the biomes that the player has chosen is its own; with -1 it keeps the one that it has.</summary>
    public int BiomeChoiceIndex { get; set; } = -1;

    public override SystemType Type => SystemType.Planetary;
    public override Type ModuleType => typeof(PlanetaryModuleData);

    protected override int GetMinNumberOfNodesPerHexagon() => 1;
}
