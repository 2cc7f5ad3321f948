using Engine.Scene;

/// <summary>Counts achievements. It also keeps keys for what has been counted already, such as planets that were landed on.</summary>
public sealed class AchievementsManager : Singleton<AchievementsManager>
{
    /// <summary>An achievement has just been earned for the first time.</summary>
    public Signal Unlocked { get; } = new();

    /// <summary>What was counted, by key; that a key is there is all that matters.</summary>
    public OrderedDictionary<string, int> ProgressPrefs { get; private set; } = [];

    public int TotalAchievementsUnlocked => GameData?.Achievements?.Count(achievement => achievement.Unlocked) ?? 0;

    static GameData? GameData => GameManager.Instance.GameData;

    /// <summary>Reports progress. One that just happens ignores the amount; one that counts adds it.</summary>
    public void UpdateAchievementValue(string id, int value)
    {
        if (GameData?.Achievements?.Find(entry => entry.Id == id) is not { } achievement)
        {
            Log.Warn($"There is no achievement \"{id}\".");
            return;
        }
        var before = achievement.Unlocked;
        if (achievement.IsStat) achievement.Value += value;
        achievement.Unlocked = !achievement.IsStat || before || achievement.Value >= achievement.RequiredValue;
        if (!before && achievement.Unlocked)
        {
            Unlocked.Raise();
            AnalyticsManager.SendAnalytics("achievementUnlocked", new() { ["achievement"] = id }, sendPlaytime: true);
        }
        SaveManager.Instance.Save(SaveCategory.GameData);
    }

    /// <summary>Makes sure that every achievement has its place; what was reached stays reached when new ones come.</summary>
    public void LoadAchievements()
    {
        if (GameData is not { } data) return;
        var known = data.Achievements ?? [];
        if (known.Select(achievement => achievement.Id).SequenceEqual(AchievementTable.All.Select(entry => entry.Id))) return;
        data.Achievements = [.. AchievementTable.All.Select(entry => new Achievement(entry.Id, entry.Required))];
        foreach (var achievement in data.Achievements)
        {
            if (known.Find(old => old.Id == achievement.Id) is not { } old) continue;
            (achievement.Unlocked, achievement.Value) = (old.Unlocked, old.Value);
        }
        SaveManager.Instance.Save(SaveCategory.GameData);
    }

    public void LoadAchievementData(GameData? gameData) => LoadProgressData(gameData?.ProgressionKeys, gameData?.ProgressionValues);

    public void LoadProgressData(List<string>? keys, List<int>? values) => ProgressPrefs = ParallelLists.Join(keys, values);

    public void SaveAchievementData(GameData data) =>
        (data.ProgressionKeys, data.ProgressionValues) = ([.. ProgressPrefs.Keys], [.. ProgressPrefs.Values]);

    protected override void OnCreate()
    {
        base.OnCreate();
        DontDestroySingleton();
    }
}
