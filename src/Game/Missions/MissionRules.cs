using static GameFormulas;

namespace Orvane.Mission;

/// <summary>Which missions count where the party is, and what they pay.</summary>
public static class MissionRules
{
    /// <summary>What each hero gets at every step of a mission.</summary>
    public const int StepExperience = 25;

    static readonly MissionReward main = new(GOLD_QUEST_COMPLETED, XP_QUEST_COMPLETED, "mainComplete");
    static readonly MissionReward ofClass = main with { ProgressKey = "classComplete" };

    static readonly Dictionary<MissionType, MissionReward> side = new()
    {
        [MissionType.Collect] = new(GOLD_QUEST_COLLECT_COMPLETED, XP_QUEST_COLLECT_COMPLETED, "collectComplete"),
        [MissionType.Hunt] = new(GOLD_QUEST_HUNT_COMPLETED, XP_QUEST_HUNT_COMPLETED, "huntComplete"),
        [MissionType.Escort] = new(GOLD_QUEST_ESCORT_COMPLETED, XP_QUEST_ESCORT_COMPLETED, "escortComplete"),
        [MissionType.Intercept] = new(GOLD_QUEST_INTERCEPT_COMPLETED, XP_QUEST_INTERCEPT_COMPLETED, "interceptComplete"),
    };

    static readonly string[] crampedPlaces = ["DERRANON", "INTERMISSION_STATION", "DG_B-HIVE_STATION", "GATE_OSSWIN", "WEIRD"];

    /// <summary>One for each kind of mission.</summary>
    public static IEnumerable<string> ProgressKeys => side.Values.Append(main).Append(ofClass).Select(reward => reward.ProgressKey!);

    public static MissionReward RewardFor(MissionGroup group, MissionType type) => group switch
    {
        MissionGroup.MainQuest => main,
        MissionGroup.ClassQuest => ofClass,
        _ => side.GetValueOrDefault(type) ?? new(0, 0, null),
    };

    /// <summary>The credits with the party's bonus. With one of a quarter, 15 become 18.</summary>
    public static int Credits(MissionReward reward, float bonus) => (int)(reward.Credits * (1 + bonus));

    public static int ShipsToIntercept(string planet) => crampedPlaces.Any(planet.Contains) ? 2 : MISSION_CREATE_INTERCEPT_MAX;

    /// <summary>Whether the party stands where the mission leads.</summary>
    public static bool IsHere(MissionInfo mission, HUB hub, string gate, string city)
    {
        if (hub == HUB.Bridge && mission.HasLocation(HUBManager.Bridge)) return true;
        if (!mission.HasLocation(gate)) return false;
        return city == "" ? mission.TargetLocations![0].SubLocationNames.Count == 0 : mission.HasSubLocationOnLocation(city, gate);
    }

    /// <summary>Whether it is at least the right planet.</summary>
    public static bool IsOnPlanet(MissionInfo mission, HUB hub, string gate) =>
        (hub == HUB.Bridge && mission.HasLocation(HUBManager.Bridge)) || mission.HasLocation(gate);
}

/// <summary>What a finished mission pays.</summary>
/// <param name="Experience">For each hero; that of a side mission is shared among them.</param>
/// <param name="ProgressKey">Under which the achievements remember that such a mission was done.</param>
public sealed record MissionReward(int Credits, int Experience, string? ProgressKey);
