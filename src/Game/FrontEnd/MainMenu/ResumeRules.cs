namespace Orvane.FrontEnd;

/// <summary>Where a saved campaign goes on, and what the story has to be reminded of first.</summary>
public static class ResumeRules
{
    /// <summary>Where the ship stands when it was left on the bridge of another place than the one it flies in.</summary>
    static readonly (string Module, string Gate)[] harbours =
    [
        ("ALPHA_SYSTEM", "TANTON"),
        ("KELVORN_SYSTEM", "MEAT_A_BALL_REX"),
        ("TELLMARK_SYSTEM", "CORALIFREY"),
        ("OUTER_RIM", "GATE_ALPHA_SYSTEM"),
        ("OSSWIN_SYSTEM", "DERRANON"),
        ("MERRIDAN_SYSTEM", "STRANGE"),
        ("SOL_SYSTEM", "SOL_EARTH"),
        ("MALKORREN_SYSTEM", "THERAMAGA"),
        ("VARNHOLT_SYSTEM", "KLENDATHAR"),
    ];

    /// <summary>The scene of the opening in which a game was left, as the slot's texts name it; none once the opening is over.</summary>
    public static string? SceneOfOpening(Func<string, bool> isSet) =>
        isSet(StoryFlags.StoryStarted) ? null
        : isSet("reachedBridge") ? "BRIDGE"
        : isSet("reachedQueue") || !isSet("reachedTable") ? "QUEUE"
        : "TABLE";

    /// <summary>Flags that a story of an older version may have forgotten to set, told from what the party is looking for.</summary>
    public static IReadOnlyList<string> ForgottenFlags(string? objective, Func<string, bool> isSet)
    {
        if (objective == null) return [];
        if (!isSet(StoryFlags.FinalQuest) && objective.Contains("QUEST_EP6_FINALQUEST_OBJ1")) return [StoryFlags.FinalQuest];
        if ((!isSet(StoryFlags.EndOfTimes) || !isSet("MILLENNIUM_COCOON")) && objective.Contains("QUEST_EP3_EOT_OBJ1"))
            return [StoryFlags.EndOfTimes, "MILLENNIUM_COCOON"];
        return objective == "QUEST_EP5_VESTRO_004" ? ["vestroSpaceBattle"] : [];
    }

    /// <summary>A ship can't be on its own bridge and in a city at once: it goes back to its harbour.</summary>
    public static (string Gate, string City) LeaveBridge(string module, string gate, string city)
    {
        if (!gate.Contains(HUBManager.Bridge) || city == "") return (gate, city);
        var harbour = Array.Find(harbours, row => module.Contains(row.Module)).Gate;
        return (harbour ?? gate, "");
    }

    /// <summary>The story that the main mission still has to tell after everybody has said hello, or none.</summary>
    public static string? AfterBanter(string? objective, string module, string gate, bool interceptMission, bool travelFix) =>
        objective == "QUEST_EP3_EOT_OBJ3" && (gate == "KLENDATHAR" || module == "VARNHOLT_SYSTEM") ? "EP4_A_WHEREABOUTS_001"
        : interceptMission ? "EP2_F_INSFSION_001"
        : travelFix ? "EP3_B_TIMETRAVEL_2"
        : null;
}
