/// <summary>A dungeon. It is made anew for every visit, and never saved.</summary>
public sealed class DungeonModuleData : SystemModuleData
{
    public string NodeVisualPrefab { get; set; } = "";
    public string ConnectionVisualPrefab { get; set; } = "";

    /// <summary>When that part of the rooms is known, the boss takes one of the others.</summary>
    public float BossDistance { get; set; } = 0.8f;

    public string BossPrefab { get; set; } = "";
    public MapColor CameraColor { get; set; } = new();
}
