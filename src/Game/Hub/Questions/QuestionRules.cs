using static Orvane.Events.SpaceEventOptionData;

namespace Orvane.Events;

/// <summary>Who rolls for which answer of a question, and what the roll must reach.</summary>
public static class QuestionRules
{
    /// <summary>The difficulties that are dealt out to the four answers of every question.</summary>
    public static DifficultyEventBonus[] Difficulties =>
        [DifficultyEventBonus.Easy, DifficultyEventBonus.Normal, DifficultyEventBonus.Normal, DifficultyEventBonus.Hard];

    /// <summary>An easier answer adds to the roll and teaches less: 6, 12 or 24 experience in episode 3.</summary>
    public static EventBonusOption Bonus(DifficultyEventBonus difficulty, int episode) => difficulty switch
    {
        DifficultyEventBonus.Easy => new(difficulty, 5, 2 * episode),
        DifficultyEventBonus.Normal => new(difficulty, 0, 4 * episode),
        DifficultyEventBonus.Hard => new(difficulty, -5, 8 * episode),
        _ => default,
    };

    /// <summary>A tie passes: with 11 on the die, POWER 4 and a hard answer, 10 is reached.</summary>
    public static (int Total, bool Passed) Test(int roll, int attribute, int bonus, int difficulty) =>
        (roll + attribute + bonus, roll + attribute + bonus >= difficulty);

    public static BaseAttribute? Tested(EventAttribute attribute) =>
        Enum.TryParse<BaseAttribute>(attribute.ToString(), out var tested) ? tested : null;

    /// <summary>
    /// For each attribute the place in the party of whoever rolls for it. Those who roll below their value with ten sides put
    /// up a hand, and one of them is taken; nobody gets a second turn before everybody has had one.
    /// </summary>
    /// <param name="order">The attributes, in the order in which they are given out.</param>
    /// <param name="below">Draws a number from 0 up to, but without, its argument.</param>
    public static Dictionary<BaseAttribute, int> Testers(
        IReadOnlyList<BaseAttributes> party, IEnumerable<BaseAttribute> order, Func<int, int> below)
    {
        var testers = new Dictionary<BaseAttribute, int>();
        var pool = new List<int>();
        foreach (var attribute in order)
        {
            if (pool.Count == 0) pool.AddRange(Enumerable.Range(0, party.Count));
            var eager = pool.FindAll(hero => 1 + below(10) < party[hero].GetBaseAttribute(attribute));
            var candidates = eager.Count > 0 ? eager : pool;
            var tester = candidates[below(candidates.Count)];
            testers[attribute] = tester;
            pool.Remove(tester);
        }
        return testers;
    }
}
