/*
 * Replaces the map on the grid in one sequence that runs over several frames. The routine saves
 * and unloads the old map, then turns the new one into a list of small actions and runs a batch of
 * them per frame. Placing a decorator notes it in a list and its carrier's number in decoratorID,
 * and unloading works from those same records. Nodes, connections and hexagons stay and are only
 * switched on and off.
 */
using System.Numerics;
using Engine.Scene;
using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>Taking one map off the grid and laying the next, a handful of things in each frame.</summary>
public sealed partial class HexGenerator
{
    /// <summary>Few enough for the loading screen to keep moving, and enough for a planet to lie there in half a second.</summary>
    const int ThingsPerFrame = 16;

    SceneObject? backgroundFX, outskirts;

    /// <summary>One load at a time: a new one takes the place of one that is under way.</summary>
    public Sequence LoadSystemModule(SystemModuleData systemModuleData, float delay, Action? onFinish)
    {
        // A load that is cut short never calls its onFinish. Its CurrentModule is already set, so
        // the next routine unloads the half-laid map like a whole one.
        StopSequences();
        return Run(LoadSystemModuleRoutine(systemModuleData, delay, onFinish));
    }

    IEnumerator<Wait> LoadSystemModuleRoutine(SystemModuleData module, float delay, Action? onFinish)
    {
        yield return Wait.Seconds(delay / 2);
        if (Nodes.Length == 0) GenerateRings();
        if (module.ModuleID != CurrentModuleID) SaveSystemModuleData();        // or the old map would replace the one made anew
        // Has to follow the save, because NoteVisits reads the active nodes and writes nothing
        // once IsLaid is false.
        UnloadSystemModule();
        yield return Wait.Seconds(delay / 2);

        // Set before the first step, since FindTemplate looks names up under the current map's id.
        CurrentModule = module;
        // Counts steps, not their cost: 40 steps take three batches of 16, 16 and 8, with a
        // frame's wait after each, the last included.
        foreach (var handful in Steps(module).Chunk(ThingsPerFrame))
        {
            foreach (var step in handful) step();
            yield return Wait.Frame;
        }
        // Aggregate without a seed throws on an empty array, so a map needs at least one node. If
        // x runs from -15 to 45, the middle is 15 and the reach 30.
        var places = Array.ConvertAll(ActiveNodes, id => Nodes[id].Owner.Position);
        var (least, most) = (places.Aggregate(Vector3.Min), places.Aggregate(Vector3.Max));
        Extent = ((least + most) / 2, (most - least) / 2);
        IsLaid = true;
        onFinish?.Invoke();
    }

    /// <summary>
    /// The order matters: LayNode clears destinationActive, and a gate that comes with a decorator
    /// may set it again, so nodes go before decorators. OnModuleLoaded comes last, when everything
    /// hangs in its place. The list is complete before its first action runs.
    /// </summary>
    IEnumerable<Action> Steps(SystemModuleData module) =>
    [
        () => SwitchConnections(module, on: true),
        .. module.NodesID.Select<int, Action>(id => () => LayNode(module, id)),
        .. module.Enemies.Select<PrefabData, Action>((entry, index) =>
            () => Make(entry.ResourcesPath, ship => AddEnemy(ship, $"{module.ModuleID}_TRAVELENEMY_{index}"))),
        .. Each(module.NodeDecorators, AddNodeDecorator),
        .. Each(module.ConnectionDecorators, (id, decorator) =>
            Connections[id].OnAddDecorator(Hang(decorator, Connections[id], id, connectionDecorators))),
        .. Each(module.HexagonDecorators, (id, decorator) =>
            Hexagons[id].OnAddDecorator(Hang(decorator, Hexagons[id], id, hexagonDecorators))),
        .. LayOutskirts(module),
        () => Make(module.BackgroundFX, effect => backgroundFX = scene.AddChild(effect)),
        .. module.NodesID.Select<int, Action>(id => Nodes[id].OnModuleLoaded),
    ];

    IEnumerable<Action> Each(PrefabData[] entries, Action<int, SceneObject> place) =>
        entries.Select<PrefabData, Action>(entry => () => Make(entry.ResourcesPath, decorator => place(entry.ID, decorator)));

    /// <summary>The plain ground of a planet goes on beyond the grid.</summary>
    IEnumerable<Action> LayOutskirts(SystemModuleData module)
    {
        if (module.HexagonBackgroundDecorators is not [var ground, ..]) return [];
        outskirts = scene.AddChild(new SceneObject("Outskirts"));
        // Rings are numbered from the middle outwards, so the first 127 hexagons of the larger
        // layout are the grid's own. The other 90, of 217, get a tile each, as one step apiece.
        return HexLayout.WithOutskirts.Hexagons.Skip(HexLayout.HexagonCount).Select<(Vector3 Centre, int[]), Action>(cell =>
            () => Make(ground, tile => outskirts.AddChild(new SceneObject { Position = cell.Centre }).AddChild(tile)));
    }

    void LayNode(SystemModuleData module, int id)
    {
        var node = Nodes[id];
        node.Owner.Active = true;
        // The node may still carry this mark from an earlier map.
        node.destinationActive = false;
        if (module.VisitedNodes.Contains(id))
        {
            node.RestoreVisit();
            node.SetConnectionsVisibility(true);
        }
        Make(module.NodeModel, node.OnAddModel);
    }

    /// <summary>
    /// Runs before the carrier's OnAddDecorator, which therefore gets a decorator that is already
    /// its child and can be looked up.
    /// </summary>
    SceneObject Hang(SceneObject decorator, Component carrier, int id, List<SceneObject> known)
    {
        known.Add(decorator);
        decoratorID[decorator] = id;
        carrier.Owner.Active = true;        // also a connection that leads nowhere may carry a rock
        return carrier.Owner.AddChild(decorator);
    }

    /// <summary>What is missing is left out: the rest of the map can still be played.</summary>
    void Make(string? name, Action<SceneObject> place)
    {
        // Having no name is an ordinary case, such as a map without a background effect, and is
        // not logged.
        if (string.IsNullOrEmpty(name)) return;
        if (FindTemplate(name) is { } template) place(template.Build());
        else Log.Error("[HexGenerator] Couldn't Find prefab in Resources folder: " + name);
    }

    void SwitchConnections(SystemModuleData module, bool on)
    {
        foreach (var id in module.ConnectionsID)
        {
            if (!on) Connections[id].OnUnload();
            Connections[id].Enabled = Connections[id].Owner.Active = on;
        }
    }

    void UnloadSystemModule()
    {
        if (CurrentModule is not { } module) return;
        IsLaid = enemiesInited = false;
        // Carriers are found through decoratorID, so it may be cleared only after all three lists
        // are done.
        Remove(nodeDecorators, decorator => GetNodeForDecorator(decorator)!.OnRemoveDecorator(decorator));
        Remove(connectionDecorators, decorator => GetConnectionForDecorator(decorator)!.OnRemoveDecorator(decorator));
        Remove(hexagonDecorators, decorator => GetHexagonForDecorator(decorator)!.OnRemoveDecorator(decorator));
        decoratorID.Clear();

        foreach (var id in module.NodesID)
        {
            Nodes[id].OnUnload();
            Nodes[id].Owner.Active = false;
        }
        SwitchConnections(module, on: false);
        backgroundFX?.Destroy();
        outskirts?.Destroy();
        parentEnemy.DestroyChildren();
        TravelEnemiesList.Clear();
        CurrentModule = null;

        static void Remove(List<SceneObject> decorators, Action<SceneObject> tellCarrier)
        {
            foreach (var decorator in decorators)
            {
                tellCarrier(decorator);
                decorator.Destroy();
            }
            decorators.Clear();
        }
    }
}
