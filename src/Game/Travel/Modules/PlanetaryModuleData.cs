/// <summary>The surface of a planet.</summary>
public sealed partial class PlanetaryModuleData : SystemModuleData
{
    /// <summary>
    /// Runs parallel to HexagonDecorators, each entry a multiple of 60; SetHexagonRotation must run
    /// again when that array changes.
    /// </summary>
    public float[] HexagonRotation { get; set; } = [];
    public Mineral[] Minerals { get; set; } = [];
    /// <summary>
    /// TakeMusicFrom overwrites all four music ids with the generator's when a layout is loaded.
    /// </summary>
    public string? MusicID { get; set; }
    public string? AmbientMusicID { get; set; }
    public string? CombatMusicID { get; set; }
    public string? BossMusicID { get; set; }
    public List<int> MinedNodeIDs { get; set; } = [];
    /// <summary>
    /// CreateTalkData replaces the whole list, so earlier removals are lost.
    /// </summary>
    public List<NodeTalkData> NodeTalkData { get; set; } = [];
    public Biome Biome { get; set; }
    public int BiomeChoiceIndex { get; set; }
    public int RandomNPCTalks { get; set; }
    /// <summary>
    /// Nodes are numbered from 0, so -1 matches none.
    /// </summary>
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
    /// <summary>
    /// Set for the planet's own people; passers-by keep false.
    /// </summary>
    public bool Specific { get; set; }
    public bool DoesNotRemove { get; set; }
}
