using System.Numerics;
using Engine.Scene;
using Engine.Time;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.TravelSystem;

/// <summary>Tells its listeners from which node to which an agent is going, and how far it has come.</summary>
public sealed class TravelSignal() : HandlerList<Action<int, int, HexAgent.Status>>(null)
{
    public void Raise(int current, int destination, HexAgent.Status status) => Each(handler => handler(current, destination, status));
}

/// <summary>Moves its object over the nodes of a map, speeding up and braking. Each travel mode has a manner of its own.</summary>
public class HexAgent : Component
{
    /// <summary>Put down at once, setting off, passing a node, arrived.</summary>
    public enum Status { GoTo, Start, Move, Finish }

    const float AccelerationSeconds = 1, TurnsPerSecond = 220 * MathF.PI / 180, DistanceToStop = 0.1f;

    /// <summary>The node on which it stands, or for which it is heading.</summary>
    public int currentNodeID
    {
        get;
        set => (LastNodeID, field) = (field, value);
    } = -1;

    public int NextNodeID => Path != null && PathIndex >= 0 ? Path[PathIndex] : -1;
    public bool hasPath => Path != null;
    public bool isPaused { get; private set; }
    public float speed { get; protected set; }
    public float maxSpeed { get; init; } = 7;
    public bool OnlyVisibleNodes { get; init; }
    public HexGenerator? HexGenerator { get; private set; }

    /// <summary>Where it looks, on the ground.</summary>
    public Vector3 Heading { get; protected set; } = Vector3.UnitX;

    /// <summary>The nodes that it still has to reach.</summary>
    public IEnumerable<int> Route => Path?.Skip(Math.Max(0, PathIndex)) ?? [];

    public TravelSignal onTravelUpdate { get; } = new();
    public Signal onStop { get; } = new();
    public Signal onPause { get; } = new();
    public Signal onResume { get; } = new();

    protected int[]? Path { get; set; }
    protected int PathIndex { get; set; } = -1;

    /// <summary>The node on which it stood last, or which it passed last.</summary>
    protected int LastNodeID { get; set; } = -1;

    /// <summary>It takes up a way again that was cut short when its map was hidden.</summary>
    protected bool Restarting { get; private set; }

    /// <param name="visitedNodes">When given, the way leads through these only; the destination may be any node.</param>
    public static int[]? CalculatePath(
        HexGenerator hexGenerator, int fromNodeID, int toNodeID, bool onlyVisibleNodes, IReadOnlySet<int>? visitedNodes = null) =>
        PathRules.Find(hexGenerator.Layout, fromNodeID, toNodeID, (id, node) =>
            hexGenerator.Connections[id] is { Enabled: true } way && (!onlyVisibleNodes || way.IsTraversable())
            && visitedNodes?.Contains(node) != false);

    public static int GetNearstNodeID(Node[] nodes, Vector3 position) =>
        nodes.Where(node => node.Owner.Active).MinBy(node => Vector3.DistanceSquared(node.Owner.Position, position))?.ID ?? -1;

    public static Node? GetNearstNode(Node[] nodes, Vector3 position) =>
        Array.Find(nodes, node => Vector3.DistanceSquared(node.Owner.Position, position) < 1e-10f);

    /// <summary>The nodes of the map from the centre outwards; those equally far come in any order.</summary>
    public static int[] GetNearstNodes(HexGenerator hexGenerator, int centerNodeID)
    {
        var rings = PathRules.Rings(hexGenerator.Layout, centerNodeID, id => hexGenerator.Connections[id].Enabled);
        foreach (var ring in rings) hexGenerator.World.Dice.Shuffle(ring);
        return [.. rings.SelectMany(ring => ring).Where(hexGenerator.ActiveNodes.Contains)];
    }

    public void Init(HexGenerator hexGenerator)
    {
        HexGenerator = hexGenerator;
        currentNodeID = GetNearstNodeID(hexGenerator.Nodes, Owner.Position);
    }

    public virtual void SetDestination(int destinationID)
    {
        if (IsReady() && (destinationID != LastNodeID || Restarting)) SetOff(destinationID);
    }

    /// <summary>Puts it on a node at once.</summary>
    public void GoToNode(int nodeID)
    {
        if (!IsReady()) return;
        Stop();
        currentNodeID = nodeID;
        LastNodeID = nodeID;
        Owner.Position = PlaceOf(nodeID);
        if (HexGenerator!.Nodes[nodeID].Neighbours.FirstOrDefault() is { } neighbour) Face(neighbour.Owner.Position - Owner.Position);
        DispachTravelEvent(-1, nodeID, Status.GoTo);
    }

    public void Pause()
    {
        if (isPaused)
        {
            Log.Error("Agent is already paused.");
            return;
        }
        isPaused = true;
        onPause.Raise();
    }

    public void Resume()
    {
        if (!isPaused)
        {
            Log.Error("Agent was not paused. Use Resume() only after call Pause().");
            return;
        }
        isPaused = false;
        onResume.Raise();
    }

    /// <summary>It stays where it is, and tells nobody that it has arrived.</summary>
    public virtual void Stop()
    {
        (Path, isPaused, speed) = (null, false, 0);
        onStop.Raise();
    }

    public void DispachTravelEvent(int current, int destination, Status status) => onTravelUpdate.Raise(current, destination, status);

    protected override void OnActivated()
    {
        if (Path is not [.., var destination]) return;
        Restarting = true;
        SetDestination(destination);
        Restarting = false;
    }

    protected Vector3 PlaceOf(int nodeID) => HexGenerator!.Nodes[nodeID].Owner.Position;

    protected void Face(Vector3 way)
    {
        if (way != Vector3.Zero) Heading = Vector3.Normalize(way);
    }

    protected bool IsReady()
    {
        if (HexGenerator == null) Log.Error("HexAgent not initialized!");
        return HexGenerator != null;
    }

    protected void SetOff(int destinationID, IReadOnlySet<int>? through = null)
    {
        Path = CalculatePath(HexGenerator!, currentNodeID, destinationID, OnlyVisibleNodes, through);
        PathIndex = 0;
        if (Path != null) Run(FollowPath(Path));
    }

    /// <summary>The way is at its end. The agent is at rest before anybody hears of it.</summary>
    protected void Arrive()
    {
        var from = LastNodeID;
        Path = null;
        speed = 0;
        LastNodeID = currentNodeID;
        DispachTravelEvent(from, currentNodeID, Status.Finish);
    }

    /// <summary>Heads for the next node of the path, and answers the one before that which it is leaving.</summary>
    protected int Advance()
    {
        var before = LastNodeID;
        PathIndex++;
        currentNodeID = Path![PathIndex];
        return before;
    }

    /// <summary>Ends by itself as soon as its path is no longer the agent's.</summary>
    protected virtual IEnumerator<Wait> FollowPath(int[] path)
    {
        while (true)
        {
            yield return Wait.FixedStep;
            if (Path != path) yield break;
            if (isPaused || !Approach(isLast: PathIndex == path.Length - 1)) continue;
            if (PathIndex == path.Length - 1) break;
            var before = Advance();
            if (before == LastNodeID) DispachTravelEvent(before, path[1], Status.Start);
            else DispachTravelEvent(before, LastNodeID, Status.Move);
        }
        Arrive();
    }

    /// <summary>One step towards the current node. Answers whether it is there.</summary>
    bool Approach(bool isLast)
    {
        const float seconds = World.FixedStep;
        var way = PlaceOf(currentNodeID) - Owner.Position;
        var brakes = isLast && way.LengthSquared() < 0.2f * HexLayout.Distance * HexLayout.Distance;
        speed = float.Lerp(speed, brakes ? maxSpeed / 4 : maxSpeed, seconds / AccelerationSeconds);
        if (way == Vector3.Zero) return true;
        Owner.Position += Vector3.Normalize(way) * seconds * speed;
        Face(Vector3.Lerp(Heading, Vector3.Normalize(way), seconds * TurnsPerSecond));
        return Vector3.DistanceSquared(Owner.Position, PlaceOf(currentNodeID)) < DistanceToStop;
    }
}
