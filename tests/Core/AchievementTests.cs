/*
 * Runs the achievements manager against a fresh World and newly made game data, which the
 * constructor loads before each test. Some tests drive the counters through UpdateAchievementValue
 * and compare the stored achievements with the lines that reached the log. The others write game
 * data through the SaveManager, empty the live progress and load again, so that what they find can
 * only come from the record.
 */
using Engine.Scene;

namespace Tests;

public sealed class AchievementTests
{
    readonly World world = new();

    public AchievementTests() => SaveManager.Instance.LoadGameData(newData: true);

    static AchievementsManager Achievements => AchievementsManager.Instance;

    static GameData Data => GameManager.Instance.GameData;

    static Achievement Of(string id) => Data.Achievements!.Find(achievement => achievement.Id == id)!;

    int Sent(string id) => world.LogBuffer.Lines.Count(line => line.Text == "achievement: " + id);

    [Fact]
    public void Some_are_counted_and_some_just_happen()
    {
        // 24 landings leave it locked and the 25th unlocks it. The 26th still raises the value but
        // sends no second message.
        for (var landing = 0; landing < 24; landing++) Achievements.UpdateAchievementValue("spaceyintern", 1);
        Assert.False(Of("spaceyintern").Unlocked);
        Achievements.UpdateAchievementValue("spaceyintern", 1);
        Achievements.UpdateAchievementValue("spaceyintern", 1);
        // An amount of -1 unlocks at once, and repeating it sends nothing more.
        Achievements.UpdateAchievementValue("medic", -1);
        Achievements.UpdateAchievementValue("medic", -1);
        // An unknown id must be passed over without an exception.
        Achievements.UpdateAchievementValue("no such thing", 1);

        Assert.Equal((26, true, true), (Of("spaceyintern").Value, Of("spaceyintern").Unlocked, Of("medic").Unlocked));
        Assert.Equal((1, 1, 2), (Sent("spaceyintern"), Sent("medic"), Achievements.TotalAchievementsUnlocked));
    }

    [Fact]
    public void What_was_reached_stays_reached_when_the_table_grows()
    {
        // This table is shorter than the full one; loading has to fill it up and yet carry over
        // the value 12 and the unlocked medic.
        Data.Achievements = [new("talkative", 50) { Value = 12 }, new("medic") { Unlocked = true }, new("of an older version")];

        Achievements.LoadAchievements();

        Assert.Equal(34, Data.Achievements.Count);
        Assert.Equal((12, true, 1), (Of("talkative").Value, Of("medic").Unlocked, Achievements.TotalAchievementsUnlocked));
    }

    [Fact]
    public void What_was_counted_already_is_remembered_by_the_next_run()
    {
        Achievements.ProgressPrefs["planetland-TANTON"] = 1;
        SaveManager.Instance.Save(SaveCategory.GameData);
        // Without this the key would still be in memory and the test would pass even if nothing
        // was stored.
        Achievements.ProgressPrefs.Clear();

        SaveManager.Instance.LoadGameData(newData: false);

        Assert.Equal(["planetland-TANTON"], Achievements.ProgressPrefs.Keys);
    }

    [Fact]
    public void What_was_counted_outlasts_a_new_table()
    {
        Achievements.ProgressPrefs["planetland-TANTON"] = 1;
        // The stored table now lacks an entry, so loading meets a table that differs from the full
        // one. The progress keys must come through that too.
        Data.Achievements!.RemoveAt(0);
        SaveManager.Instance.Save(SaveCategory.GameData);
        Achievements.ProgressPrefs.Clear();

        SaveManager.Instance.LoadGameData(newData: false);

        Assert.Equal(["planetland-TANTON"], Data.ProgressionKeys);
    }

    [Fact]
    public void Deleting_the_game_data_forgets_what_was_counted_and_lets_everything_be_earned_again()
    {
        Achievements.UpdateAchievementValue("medic", -1);
        Achievements.ProgressPrefs["planetland-TANTON"] = 1;

        SaveManager.Instance.ResetGameData();
        // An unlock after the reset shows that the manager works on the new data and not on the
        // old list.
        Achievements.UpdateAchievementValue("classy", -1);

        Assert.Equal((false, true), (Of("medic").Unlocked, Of("classy").Unlocked));
        Assert.Empty(Data.ProgressionKeys!);
    }
}
