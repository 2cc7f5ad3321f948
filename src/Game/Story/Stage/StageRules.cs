namespace Orvane.Story;

/// <summary>Where everybody stands while a story is told: one row along the table, in which nobody hides anybody's face.</summary>
public static class StageRules
{
    /// <summary>The row may reach this far to either side of the middle.</summary>
    public const float HalfWidth = 236;

    /// <summary>Half the width between stories, when the ends of the table belong to the words of the hub.</summary>
    public const float HalfWidthInHub = 160;

    /// <summary>In a crowd neighbours keep only this share of their usual distance: shoulders touch, and little more.</summary>
    const float Closest = 0.92f;

    /// <summary>Somebody in the row: where their middle would be on an empty stage, and how much room they take.</summary>
    /// <param name="IsRigid">Needs all of its width in a crowd, too: a thing, which would hide faces, or the person in the middle.</param>
    /// <param name="Elbowroom">What they get besides as long as the row has room for it.</param>
    public readonly record struct Actor(float Wish, float Width, bool IsRigid = false, float Elbowroom = 0);

    /// <summary>
    /// The middles of all, from left to right, and their size. Whoever has room stays at their wish; those who would overlap move
    /// apart by equal shares: two of width 60 who both want 0 stand at -30 and 30. A row that is too long closes up, and only when
    /// that is not enough is it shown smaller: nine of width 70 stand at 0.81.
    /// </summary>
    public static (float[] Places, float Scale) Arrange(IReadOnlyList<Actor> row, float halfWidth = HalfWidth)
    {
        if (row.Count == 0) return ([], 1);
        var elbowroom = Math.Clamp((2 * halfWidth - row.Sum(actor => actor.Width)) / Math.Max(row.Sum(actor => actor.Elbowroom), 1), 0, 1);
        row = [.. row.Select(actor => actor with { Width = actor.Width + elbowroom * actor.Elbowroom })];
        var whole = row.Sum(actor => actor.Width);
        var yielding = row.Skip(1).Concat(row.SkipLast(1)).Where(actor => !actor.IsRigid).Sum(actor => actor.Width / 2);
        var closeness = Math.Clamp(1 - (whole - 2 * halfWidth) / Math.Max(yielding, 1), Closest, 1);
        var length = whole - (1 - closeness) * yielding;
        var scale = Math.Min(1, 2 * halfWidth / length);

        // Packed tightly from 0, everybody has a middle. What is left to find is a shift for each that never falls from left to right.
        var packed = new float[row.Count];
        var groups = new Stack<(float Sum, int Count)>();
        for (var i = 0; i < row.Count; i++)
        {
            packed[i] = i == 0 ? scale * row[0].Width / 2 : packed[i - 1] + Reach(row[i - 1]) + Reach(row[i]);
            var sum = row[i].Wish - packed[i];
            var count = 1;
            while (groups.TryPeek(out var left) && left.Sum / left.Count > sum / count)
                (sum, count) = (sum + left.Sum, count + groups.Pop().Count);
            groups.Push((sum, count));
        }
        var shifts = groups.Reverse().SelectMany(group => Enumerable.Repeat(group.Sum / group.Count, group.Count));
        var furthest = halfWidth - scale * length;
        return ([.. shifts.Zip(packed, (shift, middle) => middle + Math.Max(-halfWidth, Math.Min(shift, furthest)))], scale);

        float Reach(Actor actor) => scale * (actor.IsRigid ? 1 : closeness) * actor.Width / 2;
    }
}
