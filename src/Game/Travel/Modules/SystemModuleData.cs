using System.Xml.Serialization;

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
    public int Rings { get; set; } = -1;
    public MapColor AmbientLight { get; set; } = new(1, 1, 1, 1);
    public string BackgroundFX { get; set; } = "";
    public int EnterNodeID { get; set; } = -1;

    // Numbers of nodes, connections and hexagons on the fixed grid.
    public int[] NodesID { get; set; } = [];
    public int[] ConnectionsID { get; set; } = [];
    public int[] HexagonsID { get; set; } = [];

    public string NodeModel { get; set; } = "";
    public GroundEnemyData[] GroundEnemies { get; set; } = [];
    public PrefabData[] NodeDecorators { get; set; } = [];
    public PrefabData[] ConnectionDecorators { get; set; } = [];
    public PrefabData[] HexagonDecorators { get; set; } = [];
    public string[] HexagonBackgroundDecorators { get; set; } = [];
    public int BaseLevel { get; set; } = 1;
    public PrefabData[] Enemies { get; set; } = [];
    public int[] VisitedNodes { get; set; } = [];
    public int[] DestinationNodes { get; set; } = [];

    public string LocalizationID => OverrideLocalizationID != "" ? OverrideLocalizationID : ModuleID;

    /// <summary>Writes down the map and where the party is. Dungeons are never the same twice, so they are not kept.</summary>
    public void Save()
    {
        if (SystemType == SystemType.Dungeon) return;
        SaveManager.Instance.SaveSystemModuleData(this);
        SaveManager.Instance.Save(SaveCategory.Location);
    }
}

/// <summary>A star system.</summary>
public sealed class SpaceModuleData : SystemModuleData;

/// <summary>The surface of a planet.</summary>
public sealed class PlanetaryModuleData : SystemModuleData
{
    public float[] HexagonRotation { get; set; } = [];
    public Mineral[] Minerals { get; set; } = [];
    public string? MusicID { get; set; }
    public string? AmbientMusicID { get; set; }
    public string? CombatMusicID { get; set; }
    public string? BossMusicID { get; set; }
    public List<int> MinedNodeIDs { get; set; } = [];
    public List<NodeTalkData> NodeTalkData { get; set; } = [];
    public Biome Biome { get; set; }
    public int BiomeChoiceIndex { get; set; }
    public int RandomNPCTalks { get; set; }
    public int TreasureNodeID { get; set; } = -1;

    public NodeTalkData? GetNodeTalkData(int nodeID) => NodeTalkData.Find(talk => talk.NodeID == nodeID);

    public void RemoveNodeTalkData(int nodeID) => NodeTalkData.RemoveAll(talk => talk.NodeID == nodeID);
}

/// <summary>Somebody on a planet who has something to say.</summary>
public sealed class NodeTalkData
{
    public int NodeID { get; set; }
    public string? NPCAnimatorID { get; set; }
    public string? MissionID { get; set; }
    public string? BlockID { get; set; }
    public bool Specific { get; set; }
    public bool DoesNotRemove { get; set; }
}

/// <summary>A colour as map files write it, each part from 0 to 1.</summary>
public sealed class MapColor
{
    public MapColor() { }

    public MapColor(float red, float green, float blue, float alpha) => (Red, Green, Blue, Alpha) = (red, green, blue, alpha);

    [XmlElement("r")] public float Red { get; set; }
    [XmlElement("g")] public float Green { get; set; }
    [XmlElement("b")] public float Blue { get; set; }
    [XmlElement("a")] public float Alpha { get; set; }
}
