namespace Orvane.Core;

/// <summary>What the lessons of the four scan masters are worth.</summary>
public static class ScanMasterRules
{
    public const float LessonBonus = 0.1f;

    public static readonly IReadOnlyList<string> Masters =
        ["CRAFTMASTER_GREEN", "CRAFTMASTER_HUMAN", "CRAFTMASTER_MECHAN", "CRAFTMASTER_REPTOID"];

    /// <summary>The share by which a scan gets easier: 0.2 after two lessons.</summary>
    public static float Bonus(Func<string, bool> hasLearntFrom) => LessonBonus * Masters.Count(hasLearntFrom);
}
