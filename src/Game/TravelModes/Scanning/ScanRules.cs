using static GameFormulas;

namespace Orvane.SpaceTravel;

/// <summary>The numbers of a scan. Perks are counted in decimals, since 1 - 0.2 as a float is less than 0.8.</summary>
public static class ScanRules
{
    /// <summary>15, or 12 with a bonus of a fifth.</summary>
    public static int Difficulty(float scanBonus) => (int)((1 - (decimal)scanBonus) * SCAN_DIFFICULTY);

    public static float SecondsBetweenDice(float scanSpeed) => (1 - scanSpeed) * .75f;

    /// <summary>Each success finds one. A lesson finds at least one, and a planet without minerals has none.</summary>
    public static int Found(int successes, bool hasMinerals, bool isLesson) => !hasMinerals ? 0 : Math.Max(successes, isLesson ? 1 : 0);
}
