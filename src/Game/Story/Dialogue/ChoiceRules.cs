namespace Orvane.Story;

/// <summary>Who may answer for the party.</summary>
public static class ChoiceRules
{
    /// <summary>Nobody with fewer points speaks up.</summary>
    const int Needed = 4;

    /// <summary>What an answer teaches whoever gives it, before any bonus.</summary>
    public static int Experience => GameFormulas.Experience(GameFormulas.XP_DM_CHOICE, 1, 1);

    /// <summary>
    /// For each of the four attributes the place in the party of whoever speaks for it, or -1. Everybody speaks for one
    /// attribute at most, the one they are better at: with POWER 5 and BODY 7 that is BODY, and the next best one who is
    /// good enough speaks for POWER. A coin decides between equal values.
    /// </summary>
    /// <param name="party">In the order that decides between players who are equally good.</param>
    public static int[] Speakers(IReadOnlyList<BaseAttributes> party, Func<bool> coin)
    {
        var attributes = Enum.GetValues<BaseAttribute>();
        var candidates = Array.ConvertAll(attributes, attribute => new Queue<int>(
            Enumerable.Range(0, party.Count)
                .Where(player => Worth(player, attribute) >= Needed)
                .OrderByDescending(player => Worth(player, attribute))));

        while (FindRivals() is var (one, other))
        {
            var player = candidates[one].Peek();
            var (a, b) = (Worth(player, attributes[one]), Worth(player, attributes[other]));
            candidates[b > a || (b == a && coin()) ? one : other].Dequeue();
        }
        return Array.ConvertAll(candidates, queue => queue.TryPeek(out var speaker) ? speaker : -1);

        int Worth(int player, BaseAttribute attribute) => party[player].GetBaseAttribute(attribute);

        // Two attributes for which the same player is the best.
        (int, int)? FindRivals()
        {
            for (var one = 0; one < candidates.Length; one++)
                for (var other = one + 1; other < candidates.Length; other++)
                    if (candidates[one].TryPeek(out var a) && candidates[other].TryPeek(out var b) && a == b) return (one, other);
            return null;
        }
    }
}
