namespace Orvane.Crew;

/// <summary>The order of the list on the skills tab.</summary>
public static class SkillListRules
{
    /// <summary>
    /// First what is bought and not equipped, by id; then everything else from dear to cheap. Equipped skills have a place,
    /// too, also those from the skill map, so that they have somewhere to go back to.
    /// </summary>
    /// <param name="offered">The skills of the class and those open to all.</param>
    public static List<string> Order(
        IEnumerable<string> offered, IEnumerable<string> bought, IReadOnlyCollection<string> equipped, Func<string, int> cost) =>
    [
        .. bought.Except(equipped).Order(StringComparer.Ordinal)
            .Union(offered.Union(equipped).OrderByDescending(cost).ThenBy(id => id, StringComparer.Ordinal)),
    ];
}
