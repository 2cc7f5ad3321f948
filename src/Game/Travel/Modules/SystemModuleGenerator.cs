using System.Numerics;
using Engine.Content;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.TravelSystem;

/// <summary>One entry of a weighted draw among map objects.</summary>
public sealed class RandomObject
{
    public required string Prefab { get; set; }
    public float Weight { get; set; } = 0.5f;
}

/// <summary>
/// Stands for one star system, planet or dungeon, as its file below "Modules/" describes it, and gives its map: the one
/// that the campaign has saved, an authored one, or a new one. Map objects are named; see <see cref="ModuleLibrary"/>.
/// </summary>
public abstract partial class SystemModuleGenerator
{
    /// <summary>A level that was taken from the party is remembered under the id and this.</summary>
    const string SettledLevel = "_BASE_LEVEL";

    [Id<ScenarioIds>] public string scenarioId = "";

    /// <summary>The name of its file.</summary>
    public string ID { get; internal set; } = "";
    public string Description { get; set; } = "";
    public bool GetLocalizationIdFromPool { get; set; }
    public SKColor AmbientLight { get; set; } = Theme.Void;
    public string BackgroundFX { get; set; } = "";
    public string NodeModel { get; set; } = "";

    /// <summary>The level of the place. Below 1 it becomes that of the party when it first hears of the place.</summary>
    public int BaseLevel { get; set; }
    public GroundEnemyData[] GroundEnemies { get; set; } = [];

    // The walk: how far it may go, which part of the possible short cuts it gets, and how long its stretches are.
    public int Rings { get; set; } = 3;
    public Vector2 Cycles { get; set; }
    public Vector2 MoreNodes { get; set; } = new(0.3f, 0.6f);

    public string[] FixedNodeDecorators { get; set; } = [];
    public int NumberOfRandomDecorators { get; set; }
    public RandomObject[] RandomNodeDecorators { get; set; } = [];

    /// <summary>One of these lies on every way of the map; the random ones on those that are closed.</summary>
    public string[] FixedConnectionDecorators { get; set; } = [];
    public RandomObject[] RandomConnectionDecorators { get; set; } = [];

    public string[] FixedHexagonDecorators { get; set; } = [];
    public RandomObject[] RandomHexagonDecorators { get; set; } = [];
    public RandomObject[] BackgroundHexagonDecorators { get; set; } = [];
    public string[] FixedEnemies { get; set; } = [];

    public abstract SystemType Type { get; }

    /// <summary>The class of the record that its maps are.</summary>
    public abstract Type ModuleType { get; }

    public virtual string LocalizationID => ID;
    public virtual string ScenarioId => scenarioId;

    /// <summary>The gates among the fixed node decorators, as they are authored. They never come to life.</summary>
    public IEnumerable<ModuleGate> Gates => FixedNodeDecorators.Select(GateOf).OfType<ModuleGate>();

    /// <summary>Every map object that it names, for the linter to follow.</summary>
    public virtual IEnumerable<string> ObjectNames =>
    [
        BackgroundFX, NodeModel, .. FixedNodeDecorators, .. FixedConnectionDecorators, .. FixedHexagonDecorators, .. FixedEnemies,
        .. RandomNodeDecorators.Concat(RandomConnectionDecorators).Concat(RandomHexagonDecorators).Concat(BackgroundHexagonDecorators)
            .Select(entry => entry.Prefab),
    ];

    protected static ModuleLibrary Library => World.Current.Get<ModuleLibrary>();
    static Chance Dice => World.Current.Dice;

    /// <summary>The generator with this id as the running campaign knows it, or none.</summary>
    public static SystemModuleGenerator? Load(string? id) => string.IsNullOrEmpty(id) ? null : Library.Generator(id);

    public static int GetRandomIndexFor(float[] weights) => GenerationRules.IndexFor(weights, Dice.Float(0, weights.Sum()));

    public SystemModuleData GetSystemModuleData(HexGenerator hexGenerator, bool forceGeneration = false)
    {
        if (!forceGeneration && ReadSaved() is { } saved && !IsOutdated(saved)) return saved;
        var data = (forceGeneration ? null : ReadLayout()) ?? Generate(hexGenerator.Layout);
        data.NoteChange();
        return data;
    }

    /// <summary>Where in the content its authored layouts belong.</summary>
    public string GetModuleDataPath() => Library.LayoutPath(ID);

    /// <summary>Its level. One that is taken from the party stays what it was the first time, also after a break.</summary>
    public int SettleLevel()
    {
        if (BaseLevel >= 1) return BaseLevel;
        if (StoryPrefs.GetInt(ID + SettledLevel) < 1)
            StoryPrefs.SetInt(ID + SettledLevel, CharacterManager.Instance.GetAverageCharactersLevel());
        return StoryPrefs.GetInt(ID + SettledLevel);
    }

    /// <summary>Its places for the star map: those behind its open gates first, itself last.</summary>
    public virtual TravelSystemData[] GetTravelSystemDatas()
    {
        var open = Gates.Where(gate => gate.IsActive || StoryPrefs.GetBool(gate.GateName)).ToArray();
        return
        [
            .. open.SelectMany(gate =>
                gate.NextModule is PlanetaryModuleGenerator planet ? planet.GetTravelSystemDatas() : [gate.GetTravelSystemData(ID)]),
            new(ID, [.. open.Select(gate => gate.GateName)], (SystemDataType)Type),
        ];
    }

    /// <summary>Why a map cannot be played as this place, or none.</summary>
    public string? FindFault(SystemModuleData map)
    {
        if (map.ModuleID != ID || map.SystemType != Type) return $"it is the {map.SystemType} map of \"{map.ModuleID}\"";
        if (!map.NodesID.Contains(map.EnterNodeID)) return "its entry lies outside of it";
        if (map.NodeDecorators.Any(entry => !map.NodesID.Contains(entry.ID))) return "a place lies outside of it";
        if (map.ConnectionDecorators.Any(entry => entry.ID is < 0 or >= HexLayout.ConnectionCount)
            || map.HexagonDecorators.Any(entry => entry.ID is < 0 or >= HexLayout.HexagonCount)) return "something lies off the grid";
        return Type != SystemType.Space && !map.IsConnected() ? "not every place can be reached" : null;
    }

    /// <summary>Whether the game has got a new place there since. Nothing is wrong with such a map, but it is made anew.</summary>
    public bool IsOutdated(SystemModuleData map)
    {
        var missing = FixedNodeDecorators.Except(map.NodeDecorators.Select(entry => entry.ResourcesPath)).FirstOrDefault();
        if (missing != null) Log.Info($"The map of {ID} is made anew: {missing} is new.");
        return missing != null;
    }

    protected ModuleGate? GateOf(string decorator) => Library.Template(ID, decorator)?.Sample.Get<ModuleGate>();

    SystemModuleData? ReadSaved() => SaveManager.Instance.LoadSystemModuleData(ID, ModuleType, FindFault);

    SystemModuleData? ReadLayout()
    {
        if (Library.Layouts(ID) is not [_, ..] layouts) return null;
        var layout = SerializationData.LoadXMLResources(Dice.Pick(layouts).Path, ModuleType) as SystemModuleData;
        layout?.OnLoadFromXML(this);
        return layout;
    }
}
