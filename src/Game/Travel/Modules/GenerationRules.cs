using System.Numerics;
using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>What a random walk has found: the nodes in the order of their discovery, and the ways between them.</summary>
/// <param name="Stops">Where each stretch ended. The last one is where the party enters.</param>
public sealed record MapWalk(List<int> Nodes, List<int> Connections, List<int> Stops);

/// <summary>The shape of a random map.</summary>
public static class GenerationRules
{
    /// <summary>Seven in ten passers-by talk about the episode; of the other three, every second one about the biome.</summary>
    public const float OtherThanEpisodeTalks = .3f, BiomeTalks = .5f;

    /// <summary>The highest index whose predecessors weigh at most the drawn value; -1 only for an empty list.</summary>
    public static int IndexFor(IReadOnlyList<float> weights, float drawn)
    {
        var before = weights.Sum();
        for (var i = weights.Count - 1; i > 0; i--)
        {
            before -= weights[i];
            if (drawn >= before) return i;
        }
        return weights.Count == 0 ? -1 : 0;
    }

    /// <summary>
    /// Walks over the first rings in one stretch for each decorator and one more. Only new nodes count as steps, and no
    /// stretch takes those that the later ones need.
    /// </summary>
    /// <param name="moreNodes">The shortest and the longest stretch, as parts of an equal share of all nodes.</param>
    public static MapWalk Walk(HexLayout grid, int rings, int decorators, Vector2 moreNodes, Chance chance)
    {
        var room = Math.Min(grid.Nodes.Count, HexLayout.RingElements * rings * rings);
        var share = room / (decorators + 1);
        var (shortest, longest) = (Math.Max(1, Round(share * moreNodes.X)), Math.Max(1, Round(share * moreNodes.Y)));
        var walker = chance.Int(0, room);
        var walk = new MapWalk([walker], [], []);

        for (var later = decorators; later >= 0 && walk.Nodes.Count < room; later--)
        {
            var steps = Math.Clamp(room - walk.Nodes.Count - later, 1, chance.Int(shortest, longest));
            while (steps > 0)
            {
                var connection = chance.Pick(grid.ConnectionsOf(walker));
                var next = grid.OtherEnd(connection, walker);
                if (next >= room) continue;
                walker = next;
                if (walk.Nodes.Contains(next)) continue;
                walk.Nodes.Add(next);
                walk.Connections.Add(connection);
                steps--;
            }
            walk.Stops.Add(walker);
        }
        if (walk.Stops.Count <= decorators) walk.Stops.Add(walk.Nodes[0]);      // the rings are full
        return walk;
    }

    /// <summary>Joins some of the nodes that lie side by side, and answers the connections at the map that stay closed.</summary>
    /// <param name="cyclesFor">Answers how many connections are to be opened, out of the number that are unused.</param>
    public static List<int> AddCycles(HexLayout grid, MapWalk walk, Func<int, int> cyclesFor, Chance chance)
    {
        var inside = walk.Nodes.ToHashSet();
        int EndsInside(int id) =>
            (inside.Contains(grid.Connections[id].First) ? 1 : 0) + (inside.Contains(grid.Connections[id].Second) ? 1 : 0);

        var candidates = Enumerable.Range(0, grid.Connections.Count).Except(walk.Connections).Where(id => EndsInside(id) > 0).ToList();
        var wanted = cyclesFor(candidates.Count);
        chance.Shuffle(candidates);
        var opened = candidates.Where(id => EndsInside(id) == 2).Take(wanted).ToList();
        walk.Connections.AddRange(opened);
        return [.. candidates.Except(opened)];
    }

    /// <summary>The hexagons that have at least that many corners on the map.</summary>
    public static List<int> Hexagons(HexLayout grid, IReadOnlyCollection<int> nodes, int corners) =>
        [.. Enumerable.Range(0, grid.Hexagons.Count).Where(id => grid.Hexagons[id].Corners.Count(nodes.Contains) >= corners)];

    /// <summary>Halves go to the even neighbour.</summary>
    public static int Round(float value) => (int)MathF.Round(value);
}
