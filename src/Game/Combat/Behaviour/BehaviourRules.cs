namespace Orvane.GroundCombat;

/// <summary>What a fighter without a player decides.</summary>
public static class BehaviourRules
{
    /// <summary>
    /// The entry whose window holds a roll between 0 and the sum of all weights: with 0, 50 and 50 a roll of 50 picks the
    /// second. None, as -1, when every weight is 0.
    /// </summary>
    public static int Pick(IReadOnlyList<float> weights, float roll)
    {
        var end = 0f;
        for (var i = 0; i < weights.Count; i++)
        {
            if (weights[i] <= 0) continue;
            end += weights[i];
            if (roll <= end) return i;
        }
        return FighterBehaviourBase.Nothing;
    }

    /// <summary>Whether the failure commands lead from an entry to an attack or to the end of the turn, and never in a circle.</summary>
    public static bool Ends(IReadOnlyList<FighterBehaviourBase> entries, int index)
    {
        for (var step = 0; step <= entries.Count; step++)
        {
            if (index == FighterBehaviourBase.Nothing) return true;
            if (index < 0 || index >= entries.Count) return false;
            if (entries[index].command == FighterBehaviourBase.Kind.Attack) return true;
            index = entries[index].FailureCommand;
        }
        return false;
    }
}
