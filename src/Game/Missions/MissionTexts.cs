using Engine.Content;
using Engine.Ui;

namespace Orvane.Mission;

/// <summary>The texts of missions as the player reads them.</summary>
public static class MissionTexts
{
    /// <summary>A mission's text with the story flags filled in; nothing for no key.</summary>
    public static UiText Of(string? key) => string.IsNullOrEmpty(key) ? default : new UiText(key).Filled();

    /// <summary>A hunt names one beast or several, by how many are left, and with none left only their leader.</summary>
    public static UiText Objective(string? key)
    {
        const string One = "{$huntMinion}", Several = "{$huntMinionPlural}";
        if (string.IsNullOrEmpty(key)) return default;
        var left = StoryPrefs.GetInt(MissionFlags.HuntMinionCount);
        if (left == 0 && WantsPackAndLeader(key)) return Of("OBJECTIVE_HUNT_LEADER");
        var (from, to) = left > 1 ? (One, Several) : (Several, One);
        return UiText.Composed(() => Texts.Get(key).Replace(from, to)).Filled();
    }

    /// <summary>A hunt goes on once its leader is beaten. Only that is done: the number in its words tells how many are left.</summary>
    public static UiText Done(string? key) => WantsPackAndLeader(key) ? Of("OBJECTIVE_HUNT_LEADER_BEATEN") : Of(key);

    /// <summary>Whom a mission wants beaten, kind by kind. The number stands behind the name, where it suits every language.</summary>
    public static string[] Targets(MissionInfo mission) =>
    [
        .. mission.EnemiesToDefeat.CountBy(enemy => enemy.EnemyId ?? "")
            .Select(kind => $"{Texts.Get(kind.Value > 1 ? kind.Key + "-PL" : kind.Key)} ({kind.Value})"),
    ];

    static bool WantsPackAndLeader(string? key) =>
        !string.IsNullOrEmpty(key) && Texts.Get(key) is var words
            && words.Contains("{$huntMinionCount}") && words.Contains("{$huntTarget}");
}
