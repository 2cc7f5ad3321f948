using SkiaSharp;

namespace Orvane.DungeonTravel;

/// <summary>A dungeon: what its rooms look like, and who waits in one of the last.</summary>
public sealed class DungeonModuleGenerator : SystemModuleGenerator
{
    // Map objects. Corridors and the boss may be left out.
    public string NodeVisualDecorator { get; set; } = "";
    public string ConnectionVisualDecorator { get; set; } = "";
    public string BossTemplate { get; set; } = "";

    /// <summary>When that share of the rooms is known, the boss takes one of the others.</summary>
    public float BossDistance { get; set; } = .8f;

    public SKColor CameraColor { get; set; } = Theme.Void;

    public override SystemType Type => SystemType.Dungeon;
    public override Type ModuleType => typeof(DungeonModuleData);
    public override IEnumerable<string> ObjectNames => [.. base.ObjectNames, NodeVisualDecorator, ConnectionVisualDecorator, BossTemplate];

    protected override int GetMinNumberOfNodesPerHexagon() => HexLayout.RingElements;

    protected override SystemModuleData CreateModuleData(int enterNodeID, List<int> nodesID, List<int> connectionsID, List<int> hexagonsID,
        List<PrefabData> nodeDecorators, List<PrefabData> connectionDecorators, List<PrefabData> hexagonDecorators)
    {
        var dungeon = (DungeonModuleData)base.CreateModuleData(
            enterNodeID, nodesID, connectionsID, hexagonsID, nodeDecorators, connectionDecorators, hexagonDecorators);
        dungeon.NodeVisualPrefab = NodeVisualDecorator;
        dungeon.ConnectionVisualPrefab = ConnectionVisualDecorator;
        dungeon.CameraColor = MapColor.Of(CameraColor);
        if (BossTemplate != "") (dungeon.BossDistance, dungeon.BossPrefab) = (BossDistance, BossTemplate);
        return dungeon;
    }
}
