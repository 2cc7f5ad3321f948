using System.Numerics;

namespace Orvane.TravelSystem;

/// <summary>
/// The honeycomb on which every map lies: its corners are nodes, its edges connections. Saved maps and authored layouts
/// name them by number only, so the order in which they are made here is part of the file format.
/// </summary>
public sealed class HexLayout
{
    public const int RingElements = 6, UsualRings = 7;

    /// <summary>The distance from the middle of a hexagon to its corners, and from a node to its neighbours.</summary>
    public const float Distance = 15;

    public const int NodeCount = RingElements * UsualRings * UsualRings, ConnectionCount = 9 * UsualRings * UsualRings - 3 * UsualRings;
    public const int HexagonCount = 1 + 3 * UsualRings * (UsualRings - 1);

    const float SameCorner = 0.35f * Distance;

    readonly List<Vector3> nodes = [];
    readonly List<List<int>> touching = [];
    readonly List<(int First, int Second)> connections = [];
    readonly List<(Vector3 Centre, int[] Corners)> hexagons = [];

    /// <param name="rings">The hexagon in the middle counts as one.</param>
    public HexLayout(int rings)
    {
        var step = MathF.Sqrt(3) * Distance;
        CreateHexagon(Vector3.Zero);
        for (var ring = 1; ring < rings; ring++)
        {
            var walker = new Vector3(0, 0, ring * step);
            for (var side = 0; side < RingElements; side++)
                for (var i = 0; i < ring; i++)
                {
                    walker += Towards(210 + 60 * side) * step;
                    CreateHexagon(walker);
                }
        }
    }

    public static HexLayout Usual { get; } = new(UsualRings);

    /// <summary>The usual grid with two more rings of empty ground, which wide windows show.</summary>
    public static HexLayout WithOutskirts { get; } = new(UsualRings + 2);

    /// <summary>The first 6 r² of them are the corners of the first r rings.</summary>
    public IReadOnlyList<Vector3> Nodes => nodes;

    public IReadOnlyList<(int First, int Second)> Connections => connections;
    public IReadOnlyList<(Vector3 Centre, int[] Corners)> Hexagons => hexagons;

    /// <summary>The node's connections in the order in which they were made, which decides ties in the path search.</summary>
    public IReadOnlyList<int> ConnectionsOf(int node) => touching[node];

    public int OtherEnd(int connection, int node) =>
        connections[connection].First == node ? connections[connection].Second : connections[connection].First;

    static Vector3 Towards(float degrees) =>
        new(MathF.Cos(float.DegreesToRadians(degrees)), 0, MathF.Sin(float.DegreesToRadians(degrees)));

    void CreateHexagon(Vector3 centre)
    {
        var corners = new int[RingElements];
        for (var i = 0; i < RingElements; i++)
        {
            corners[i] = NodeAt(centre + Towards(60 * i) * Distance);
            if (i > 0) AddConnection(corners[i - 1], corners[i]);
        }
        AddConnection(corners[^1], corners[0]);
        hexagons.Add((centre, corners));
    }

    int NodeAt(Vector3 place)
    {
        var known = nodes.FindLastIndex(node => Vector3.Distance(node, place) < SameCorner);
        if (known >= 0) return known;
        nodes.Add(place);
        touching.Add([]);
        return nodes.Count - 1;
    }

    void AddConnection(int first, int second)
    {
        if (touching[first].Exists(connection => OtherEnd(connection, first) == second)) return;
        touching[first].Add(connections.Count);
        touching[second].Add(connections.Count);
        connections.Add((first, second));
    }
}
