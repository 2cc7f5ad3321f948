namespace Orvane.TravelSystem;

/// <summary>Making a new map: a random walk, and what is put on its nodes, ways and cells.</summary>
public abstract partial class SystemModuleGenerator
{
    /// <summary>A rough measure by which an author can compare maps.</summary>
    public float MaxSize => Rings * (MoreNodes.Y + 1) * (Cycles.Y > 0 ? Cycles.Y : 1) / 20;

    // What its rings hold: two rings have 24 nodes and 30 connections.
    public int GetMaxNumberOfNodes(int ringElements) => ringElements * Rings * Rings;
    public int GetMaxNumberOfConnections(int ringElements) => GetMaxNumberOfNodes(ringElements) + ringElements * Rings * (Rings - 1) / 2;

    public int GetCyclesForConnections(int numberOfConnections) =>
        GenerationRules.Round(numberOfConnections * Dice.Float(Cycles.X, Cycles.Y));

    /// <summary>The fixed node decorators and the drawn ones.</summary>
    public List<string> GetPlanetPrefabs() =>
    [
        .. FixedNodeDecorators,
        .. Enumerable.Range(0, RandomNodeDecorators.Length == 0 ? 0 : NumberOfRandomDecorators).Select(_ => Draw(RandomNodeDecorators)),
    ];

    /// <summary>How many corners a hexagon must have on the map to belong to it.</summary>
    protected abstract int GetMinNumberOfNodesPerHexagon();

    protected virtual void OnStartSortData() { }

    /// <summary>The record of a new map. Each kind adds what is its own.</summary>
    protected virtual SystemModuleData CreateModuleData(int enterNodeID, List<int> nodesID, List<int> connectionsID, List<int> hexagonsID,
        List<PrefabData> nodeDecorators, List<PrefabData> connectionDecorators, List<PrefabData> hexagonDecorators)
    {
        var data = (SystemModuleData)Activator.CreateInstance(ModuleType)!;
        data.EnterNodeID = enterNodeID;
        data.NodesID = [.. nodesID];
        data.ConnectionsID = [.. connectionsID];
        (data.HexagonsID, data.NodeDecorators) = ([.. hexagonsID], [.. nodeDecorators]);
        data.ConnectionDecorators = [.. connectionDecorators];
        data.HexagonDecorators = [.. hexagonDecorators];
        return data;
    }

    /// <summary>A new map that nobody has saved yet.</summary>
    public SystemModuleData Generate(HexLayout grid)
    {
        OnStartSortData();
        var places = GetPlanetPrefabs();
        var walk = GenerationRules.Walk(grid, Math.Max(1, Rings), places.Count, MoreNodes, Dice);
        Dice.Shuffle(places);
        var closed = GenerationRules.AddCycles(grid, walk, GetCyclesForConnections, Dice);
        var hexagons = GenerationRules.Hexagons(grid, walk.Nodes, GetMinNumberOfNodesPerHexagon());

        var data = CreateModuleData(walk.Stops[^1], walk.Nodes, walk.Connections, hexagons,
            [.. places.Zip(walk.Stops[..^1], (name, node) => new PrefabData(name, node, KindOf(name)))],
            [.. Drawn(RandomConnectionDecorators, closed), .. OnEveryWay(walk.Connections)],
            [.. OnOwnHexagons(hexagons), .. Drawn(BackgroundHexagonDecorators, Enumerable.Range(0, grid.Hexagons.Count).Except(hexagons))]);

        data.TakeFrom(this);
        data.SystemType = Type;
        data.Rings = Rings;
        data.BackgroundFX = BackgroundFX;
        data.NodeModel = NodeModel;
        data.Enemies = [.. FixedEnemies.Select(name => new PrefabData(name, -1, ""))];
        data.HexagonBackgroundDecorators = [.. BackgroundHexagonDecorators.Select(entry => entry.Prefab)];
        return data;
    }

    static string Draw(RandomObject[] entries) => entries[GetRandomIndexFor([.. entries.Select(entry => entry.Weight)])].Prefab;

    static IEnumerable<PrefabData> Drawn(RandomObject[] entries, IEnumerable<int> ids) =>
        entries.Length == 0 ? [] : ids.Select(id => new PrefabData(Draw(entries), id, ""));

    IEnumerable<PrefabData> OnEveryWay(List<int> connections) =>
        FixedConnectionDecorators.Length == 0 ? [] : connections.Select(id => new PrefabData(Dice.Pick(FixedConnectionDecorators), id, ""));

    IEnumerable<PrefabData> OnOwnHexagons(List<int> hexagons)
    {
        var (open, landmarks) = (hexagons.ToList(), FixedHexagonDecorators.ToList());
        Dice.Shuffle(open);
        Dice.Shuffle(landmarks);
        return landmarks.Zip(open, (name, id) => new PrefabData(name, id, ""))
            .Concat(Drawn(RandomHexagonDecorators, open.Skip(landmarks.Count)));
    }

    /// <summary>Talks and treasures keep away from some kinds of places.</summary>
    string KindOf(string decorator) => GateOf(decorator) is not ScenaryGate gate ? "" : gate.NextModule?.Type switch
    {
        null => "city",
        SystemType.Dungeon => "dungeon",
        SystemType.Space => "gate",
        _ => "planet",
    };
}
