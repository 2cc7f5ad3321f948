using System.Numerics;
using Engine.Scene;
using Orvane.TravelSystem.Graph;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.TravelSystem;

/// <summary>
/// The grid of one travel mode, on which one map lies at a time. It stands outside the root that is hidden with the
/// mode, or its loading would end with it. How maps are laid and taken off stands in the other file of this class.
/// </summary>
public sealed partial class HexGenerator(SceneObject scene, Func<Node> newNode, Func<NodeConnection> newConnection) : Component
{
    readonly SceneObject parentEnemy = scene.AddChild(new SceneObject("Enemies"));
    readonly List<SceneObject> nodeDecorators = [], connectionDecorators = [], hexagonDecorators = [];
    readonly Dictionary<SceneObject, int> decoratorID = [];
    bool enemiesInited;

    public HexLayout Layout => HexLayout.Usual;
    public float Distance => HexLayout.Distance;

    // By their numbers. The grid is built for the first map, so these are empty until then.
    public Node[] Nodes { get; private set; } = [];
    public NodeConnection[] Connections { get; private set; } = [];
    public Hexagon[] Hexagons { get; private set; } = [];

    /// <summary>The map that lies here, or is just being laid.</summary>
    public SystemModuleData? CurrentModule { get; private set; }
    public string CurrentModuleID => CurrentModule?.ModuleID ?? "";

    /// <summary>Everything of the current map is in its place.</summary>
    public bool IsLaid { get; private set; }

    /// <summary>The box round the nodes of the map that was laid last: its middle, and from there to its corner.</summary>
    public (Vector3 Middle, Vector3 Reach) Extent { get; private set; }

    public int[] ActiveNodes => CurrentModule?.NodesID ?? [];
    public int[] VisitedNodesIDs => CurrentModule?.VisitedNodes ?? [];
    public Node? EnterNode => CurrentModule == null ? null : Nodes[CurrentModule.EnterNodeID];

    // In the order in which they were placed.
    public IReadOnlyList<SceneObject> NodeDecorators => nodeDecorators;
    public IReadOnlyList<SceneObject> HexagonDecorators => hexagonDecorators;
    public List<TravelEnemy> TravelEnemiesList { get; } = [];
    public TravelEnemy[] TravelEnemies => [.. TravelEnemiesList.Where(enemy => enemy.Alive)];

    /// <summary>The nodes of the map whose gates are open.</summary>
    public IEnumerable<int> OpenGateNodes => ActiveNodes.Where(id => Nodes[id].ModuleGate is { IsActive: true });

    public Node? GetNodeForDecorator(SceneObject decorator) => Carrier(Nodes, decorator);
    public NodeConnection? GetConnectionForDecorator(SceneObject decorator) => Carrier(Connections, decorator);
    public Hexagon? GetHexagonForDecorator(SceneObject decorator) => Carrier(Hexagons, decorator);

    /// <summary>An object of the current map, or a shared one.</summary>
    public MapTemplate? FindTemplate(string name) => World.Get<ModuleLibrary>().Template(CurrentModuleID, name);

    public void AddNodeDecorator(int nodeID, SceneObject decorator)
    {
        nodeDecorators.Add(decorator);
        decoratorID[decorator] = nodeID;
        Nodes[nodeID].DecoratorParent.AddChild(decorator);
        Nodes[nodeID].OnAddDecorator(decorator);
    }

    /// <summary>One more ship. With a negative node it takes one of the free ones, which is then free no more.</summary>
    public SceneObject AddTravelEnemy(MapTemplate enemyPrefab, List<int> nodesNotUsed, int nodeID = -1)
    {
        var enemy = AddEnemy(enemyPrefab.Build(), enemyID: "");
        if (enemiesInited) enemy.Get<TravelEnemy>()?.Init(this, nodesNotUsed, nodeID);
        return enemy;
    }

    /// <summary>Gives every enemy ship a place at an open gate, away from the party.</summary>
    /// <param name="ship">The node where the party is.</param>
    public void InitEnemies(int ship)
    {
        enemiesInited = true;
        var candidates = OpenGateNodes.Where(id => id != CurrentModule!.EnterNodeID && id != ship).ToList();
        foreach (var enemy in TravelEnemies)
        {
            // A ship that a mission waits for shares a place sooner than stay away.
            var mustCome = candidates.Count == 0 && enemy is { EnemyID: "", DestinationID: not "" };
            enemy.Init(this, mustCome ? [.. OpenGateNodes.Where(id => id != ship)] : candidates, -1);
        }
    }

    public void SaveSystemModuleData()
    {
        NoteVisits();
        SaveManager.Instance.SaveEverything();      // which asks for the visits again: the map may be about to go
    }

    /// <summary>Writes down where the party has been, for the next save.</summary>
    public void NoteVisits()
    {
        if (!IsLaid || CurrentModule is not { } module) return;
        var nodes = module.NodesID.Select(id => Nodes[id]).Where(node => node is { Enabled: true, Owner.Active: true }).ToArray();
        module.UpdateNodeData(
            [.. nodes.Where(node => node.Visited).Select(node => node.ID)],
            [.. nodes.Where(node => !node.Visited && node.destinationActive).Select(node => node.ID)]);
        module.NoteChange();
    }

    /// <summary>Builds the grid, with every node and connection switched off.</summary>
    public void GenerateRings()
    {
        Nodes = Place("Nodes", Layout.Nodes.Count, id => new($"Node {id}") { Position = Layout.Nodes[id], Active = false }, newNode);
        Connections = Place("Connections", Layout.Connections.Count, _ => new() { Active = false }, newConnection);
        Hexagons = Place("Hexagons", Layout.Hexagons.Count, id => new($"Hexagon {id}") { Position = Layout.Hexagons[id].Centre },
            () => new Hexagon());

        foreach (var (id, node) in Nodes.Index()) node.ID = id;
        foreach (var (id, hexagon) in Hexagons.Index()) (hexagon.ID, hexagon.NodeID) = (id, Layout.Hexagons[id].Corners);
        foreach (var (id, connection) in Connections.Index())
        {
            connection.ID = id;
            connection.Enabled = false;
            connection.Connect(Nodes[Layout.Connections[id].First], Nodes[Layout.Connections[id].Second]);
        }
        foreach (var node in Nodes) node.OnGenerate();
    }

    /// <summary>Takes the grid away, and the map that lies on it. The next load builds a new one.</summary>
    public void DestroyRings()
    {
        UnloadSystemModule();
        if (Nodes.Length == 0) return;
        foreach (var first in (Component[])[Nodes[0], Connections[0], Hexagons[0]]) first.Owner.Parent!.Destroy();
        (Nodes, Connections, Hexagons) = ([], [], []);
    }

    T[] Place<T>(string group, int count, Func<int, SceneObject> newObject, Func<T> newComponent) where T : Component
    {
        var parent = new SceneObject(group);
        parent.MoveTo(scene, at: 0);        // first: gates look at the story before anybody looks at them
        return [.. Enumerable.Range(0, count).Select(id => parent.AddChild(newObject(id)).Add(newComponent()))];
    }

    SceneObject AddEnemy(SceneObject ship, string enemyID)
    {
        if (ship.Get<TravelEnemy>() is { } enemy)
        {
            enemy.EnemyID = enemyID;        // first: it decides on coming to life whether it is back yet
            TravelEnemiesList.Add(enemy);
        }
        return parentEnemy.AddChild(ship);
    }

    T? Carrier<T>(T[] all, SceneObject decorator) where T : class => decoratorID.TryGetValue(decorator, out var id) ? all[id] : null;
}
