using System.ComponentModel.DataAnnotations;
using System.Xml.Serialization;
using Engine.Scene;
using SkiaSharp;

/// <summary>What kind of place a map shows.</summary>
public enum SystemType { Space, Planetary, Dungeon }

/// <summary>One map, whole: which places of the grid it uses, what stands on them, and where the party has been.</summary>
public class SystemModuleData
{
    public string ModuleID { get; set; } = "";
    public string OverrideLocalizationID { get; set; } = "";
    public string ModuleDescription { get; set; } = "";
    public string? ScenarioId { get; set; }
    public SystemType SystemType { get; set; }
    public bool LoadedFromXMLResources { get; set; }
    [Range(-1, HexLayout.UsualRings)] public int Rings { get; set; } = -1;
    public MapColor AmbientLight { get; set; } = new(1, 1, 1, 1);
    public string BackgroundFX { get; set; } = "";
    public int EnterNodeID { get; set; } = -1;

    // Numbers of nodes, connections and hexagons on the fixed grid.
    [Range(0, HexLayout.NodeCount - 1)] public int[] NodesID { get; set; } = [];
    [Range(0, HexLayout.ConnectionCount - 1)] public int[] ConnectionsID { get; set; } = [];
    [Range(0, HexLayout.HexagonCount - 1)] public int[] HexagonsID { get; set; } = [];

    public string NodeModel { get; set; } = "";
    public GroundEnemyData[] GroundEnemies { get; set; } = [];
    public PrefabData[] NodeDecorators { get; set; } = [];
    public PrefabData[] ConnectionDecorators { get; set; } = [];
    public PrefabData[] HexagonDecorators { get; set; } = [];
    public string[] HexagonBackgroundDecorators { get; set; } = [];
    [Range(0, 999)] public int BaseLevel { get; set; } = 1;
    public PrefabData[] Enemies { get; set; } = [];
    public int[] VisitedNodes { get; set; } = [];
    public int[] DestinationNodes { get; set; } = [];

    public string LocalizationID => OverrideLocalizationID != "" ? OverrideLocalizationID : ModuleID;

    /// <summary>Every node can be reached from the entry.</summary>
    public bool IsConnected() =>
        !NodesID.Except(PathRules.Rings(HexLayout.Usual, EnterNodeID, ConnectionsID.Contains).SelectMany(ring => ring)).Any();

    /// <summary>Where in the content this map would be kept as a layout.</summary>
    public string GetPath() => SystemModuleGenerator.Load(ModuleID)?.GetModuleDataPath() ?? "";

    public void UpdateNodeData(int[] visitedNodes, int[] destinationNodes)
    {
        if (SystemType != SystemType.Dungeon) (VisitedNodes, DestinationNodes) = (visitedNodes, destinationNodes);
    }

    /// <summary>
    /// Completes an authored layout:
    /// with what its generator knows, and with background on the cells that are not its own.
    /// </summary>
    public virtual void OnLoadFromXML(SystemModuleGenerator? systemModuleGenerator)
    {
        if (systemModuleGenerator != null) TakeFrom(systemModuleGenerator);
        if (HexagonBackgroundDecorators.Length == 0) return;
        HexagonDecorators =
        [
            .. HexagonDecorators,
            .. Enumerable.Range(0, HexLayout.HexagonCount).Except(HexagonsID)
                .Select(id => new PrefabData(World.Current.Dice.Pick(HexagonBackgroundDecorators), id, "")),
        ];
    }

    internal void TakeFrom(SystemModuleGenerator generator)
    {
        ModuleID = generator.ID;
        ModuleDescription = generator.Description;
        ScenarioId = generator.ScenarioId;
        BaseLevel = generator.SettleLevel();
        AmbientLight = MapColor.Of(generator.AmbientLight);
        GroundEnemies = generator.GroundEnemies;
    }

    /// <summary>The next save takes the map along. Dungeons are never the same twice, so they are not kept.</summary>
    public void NoteChange()
    {
        if (SystemType != SystemType.Dungeon) SaveManager.Instance.NoteChange(this);
    }
}

/// <summary>A star system.</summary>
public sealed class SpaceModuleData : SystemModuleData;

/// <summary>A colour as map files write it, each part from 0 to 1.</summary>
public sealed class MapColor
{
    public MapColor() { }

    public MapColor(float red, float green, float blue, float alpha) => (Red, Green, Blue, Alpha) = (red, green, blue, alpha);

    [XmlElement("r")] public float Red { get; set; }
    [XmlElement("g")] public float Green { get; set; }
    [XmlElement("b")] public float Blue { get; set; }
    [XmlElement("a")] public float Alpha { get; set; }

    public static MapColor Of(SKColorF colour) => new(colour.Red, colour.Green, colour.Blue, colour.Alpha);

    public SKColor ToColour() => (SKColor)new SKColorF(Red, Green, Blue, Alpha);
}
