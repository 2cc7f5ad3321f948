using Engine.Audio;
using Engine.Content;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>Somebody who is met on every map of a planet.</summary>
public sealed class FixedNPCTalkData
{
    [Id<StoryIds>] public required string MissionID { get; set; }
    public string BlockID { get; set; } = "Start";
    [Id<FigureIds>] public required string NPCAnimatorID { get; set; }

    /// <summary>Whoever talks stays there afterwards.</summary>
    public bool DoesNotRemove { get; set; }
}

/// <summary>A planet: its biome, minerals, music and people. The template of a biome is one, too.</summary>
public sealed class PlanetaryModuleGenerator : SystemModuleGenerator
{
    /// <summary>The biome that it has unless the player has chosen one for it.</summary>
    public Biome biome;

    bool tookTemplate;

    /// <summary>Which of the biomes that the player has chosen is its own; with -1 it keeps the one that it has.</summary>
    public int BiomeChoiceIndex { get; set; } = -1;

    /// <summary>A scan finds the first.</summary>
    public Mineral[] Minerals { get; set; } = [Mineral.Garbagite, Mineral.Forestium, Mineral.Glacius, Mineral.Oceanium];

    [Id<PlaylistIds>] public string MusicID { get; set; } = "";
    [Id<SoundIds>] public string AmbientMusicID { get; set; } = "";
    [Id<PlaylistIds>] public string CombatMusicID { get; set; } = "";
    [Id<PlaylistIds>] public string BossMusicID { get; set; } = "";

    public int RandomNPCTalks { get; set; }
    public FixedNPCTalkData[] FixedNPCTalks { get; set; } = [];

    public Biome Biome => ChosenBiome ?? biome;

    public override SystemType Type => SystemType.Planetary;
    public override Type ModuleType => typeof(PlanetaryModuleData);
    public override string ScenarioId => ChosenBiome?.ToString() ?? base.ScenarioId;

    /// <summary>A name from the pool is drawn when it is first asked for, and no other planet gets it.</summary>
    public override string LocalizationID
    {
        get
        {
            if (!GetLocalizationIdFromPool) return base.LocalizationID;
            if (StoryPrefs.GetString(PlanetFlags.DrawnName(ID)) is { Length: > 0 } drawn) return drawn;
            if (Campaign?.BiomeLocalizationID?.Of(biome) is not [_, ..] pool) return "";
            var name = World.Current.Dice.Pick(pool);
            pool.Remove(name);
            StoryPrefs.SetString(PlanetFlags.DrawnName(ID), name);
            return name;
        }
    }

    static CampaignData? Campaign => GameManager.Instance.SlotData?.CampaignData;

    Biome? ChosenBiome => BiomeChoiceIndex >= 0 && BiomeChoiceIndex < Campaign?.EnabledBiomes.Count
        ? Campaign.EnabledBiomes[BiomeChoiceIndex]
        : null;

    public static string TemplateOf(Biome biome) => "BIOME_" + biome.ToString().ToUpperInvariant();

    public Lair[] GetLairs() => [.. Gates.OfType<Lair>()];

    public ScenaryGate[] GetCities() =>
        [.. Gates.OfType<ScenaryGate>().Where(gate => gate.GetType() == typeof(ScenaryGate) && gate.nextModule == "")];

    public ScenaryGate[] GetDungeons() => [.. Gates.OfType<ScenaryGate>().Where(gate => gate.nextModule != "")];

    protected override int GetMinNumberOfNodesPerHexagon() => 1;

    /// <summary>A planet whose biome was chosen takes looks, monsters and music from that biome; its places stay its own.</summary>
    protected override void OnStartSortData()
    {
        if (tookTemplate || ChosenBiome is not { } chosen || Load(TemplateOf(chosen)) is not PlanetaryModuleGenerator template) return;
        tookTemplate = true;
        GroundEnemies = template.GroundEnemies;
        Minerals = template.Minerals;
        NodeModel = template.NodeModel;
        RandomConnectionDecorators = template.RandomConnectionDecorators;
        FixedConnectionDecorators = template.FixedConnectionDecorators;
        RandomHexagonDecorators = template.RandomHexagonDecorators;
        FixedHexagonDecorators = template.FixedHexagonDecorators;
        BackgroundHexagonDecorators = template.BackgroundHexagonDecorators;
        (MusicID, AmbientMusicID) = (template.MusicID, template.AmbientMusicID);
        (CombatMusicID, BossMusicID) = (template.CombatMusicID, template.BossMusicID);
        FixedNPCTalks = [.. FixedNPCTalks, .. template.FixedNPCTalks];
    }

    protected override SystemModuleData CreateModuleData(int enterNodeID, List<int> nodesID, List<int> connectionsID, List<int> hexagonsID,
        List<PrefabData> nodeDecorators, List<PrefabData> connectionDecorators, List<PrefabData> hexagonDecorators)
    {
        var planet = (PlanetaryModuleData)base.CreateModuleData(
            enterNodeID, nodesID, connectionsID, hexagonsID, nodeDecorators, connectionDecorators, hexagonDecorators);
        (planet.Minerals, planet.Biome, planet.BiomeChoiceIndex) = (Minerals, Biome, BiomeChoiceIndex);
        planet.TakeMusicFrom(this);
        planet.SetHexagonRotation();
        planet.CreateTalkData(this);
        return planet;
    }
}
