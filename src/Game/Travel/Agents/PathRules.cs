namespace Orvane.TravelSystem;

/// <summary>The way over a map.</summary>
public static class PathRules
{
    /// <summary>
    /// A* from the destination back to the start, so that the chain of parents reads in the order of travel. Its estimate
    /// may be too high, so now and then the way is not the shortest.
    /// </summary>
    /// <param name="mayCross">Asked with a connection and the node at its far end.</param>
    /// <returns>The nodes from the start to the destination, or none.</returns>
    public static int[]? Find(HexLayout grid, int from, int to, Func<int, int, bool> mayCross)
    {
        var open = new PriorityNodeQueue();
        open.Enqueue(new(to, null, 0, Estimate(to)));
        var closed = new HashSet<int>();
        while (open.Dequeue() is { } current)
        {
            closed.Add(current.Id);
            if (current.Id == from) return [.. Chain(current)];

            foreach (var connection in grid.ConnectionsOf(current.Id))
            {
                var id = grid.OtherEnd(connection, current.Id);
                if (closed.Contains(id) || !mayCross(connection, id)) continue;
                var found = new NodePath(id, current, current.G + HexLayout.Distance, Estimate(id));
                if (open.Contains(id)) open.RecalculatePriority(found);
                else open.Enqueue(found);
            }
        }
        return null;

        float Estimate(int id) => MathF.Abs(grid.Nodes[id].X - grid.Nodes[from].X) + MathF.Abs(grid.Nodes[id].Z - grid.Nodes[from].Z);
    }

    /// <summary>Every node that can be reached, ring by ring, beginning with the centre alone.</summary>
    public static List<int[]> Rings(HexLayout grid, int centre, Func<int, bool> mayCross)
    {
        var rings = new List<int[]>();
        var seen = new HashSet<int> { centre };
        for (int[] ring = [centre]; ring.Length > 0;)
        {
            rings.Add(ring);
            ring = [.. ring.SelectMany(node => grid.ConnectionsOf(node).Where(mayCross).Select(way => grid.OtherEnd(way, node)))
                .Where(seen.Add)];
        }
        return rings;
    }

    static IEnumerable<int> Chain(NodePath? step)
    {
        for (; step != null; step = step.Parent) yield return step.Id;
    }

    sealed record NodePath(int Id, NodePath? Parent, float G, float H)
    {
        public float F => G + H;
    }

    /// <summary>The nodes that are still to be looked at, the most promising first. Of equals the newest comes first.</summary>
    sealed class PriorityNodeQueue
    {
        readonly List<NodePath> paths = [];

        public bool Contains(int id) => paths.Exists(known => known.Id == id);

        public void Enqueue(NodePath path) => paths.Insert(paths.FindLastIndex(known => known.F < path.F) + 1, path);

        public NodePath? Dequeue()
        {
            if (paths is not [var first, ..]) return null;
            paths.RemoveAt(0);
            return first;
        }

        /// <summary>Another way to a waiting node replaces the known one only if it is shorter.</summary>
        public void RecalculatePriority(NodePath path)
        {
            if (paths.RemoveAll(known => known.Id == path.Id && known.G > path.G) > 0) Enqueue(path);
        }
    }
}
