namespace Orvane.Mission;

/// <summary>Where everybody stands while a story is told: one row along the table, in which nobody stands in anybody.</summary>
public static class StageRules
{
    /// <summary>The row may reach so far to either side of the middle.</summary>
    public const float HalfWidth = 236;

    /// <summary>Somebody in the row: where their middle would be on an empty stage, and how much room they take.</summary>
    public readonly record struct Actor(float Wish, float Width);

    /// <summary>Everybody is shown smaller when the row is too long: 590 units of people stand at 0.8.</summary>
    public static float Scale(IReadOnlyList<Actor> row) => Math.Min(1, 2 * HalfWidth / row.Sum(actor => actor.Width));

    /// <summary>
    /// The middles of all, from left to right. Whoever has room stays at their wish; those who would overlap move apart
    /// by equal shares: two of width 60 who both want 0 stand at -30 and 30.
    /// </summary>
    public static float[] Places(IReadOnlyList<Actor> row)
    {
        var scale = Scale(row);

        // Packed tightly from 0, everybody has a middle. What is left to find is a shift for each that never falls from left to right.
        var packed = new float[row.Count];
        var length = 0f;
        var groups = new Stack<(float Sum, int Count)>();
        for (var i = 0; i < row.Count; i++)
        {
            packed[i] = length + row[i].Width * scale / 2;
            length += row[i].Width * scale;
            var (sum, count) = (row[i].Wish - packed[i], 1);
            while (groups.TryPeek(out var left) && left.Sum / left.Count > sum / count)
                (sum, count) = (sum + left.Sum, count + groups.Pop().Count);
            groups.Push((sum, count));
        }
        var shifts = groups.Reverse().SelectMany(group => Enumerable.Repeat(group.Sum / group.Count, group.Count));
        return [.. shifts.Zip(packed, (shift, middle) => middle + Math.Max(-HalfWidth, Math.Min(shift, HalfWidth - length)))];
    }
}
