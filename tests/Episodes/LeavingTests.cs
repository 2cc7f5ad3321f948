namespace Tests;

/// <summary>The first episode, left at every checkpoint, before each story and fight, and once more in the middle of it.</summary>
[Trait("Speed", "slow")]
public sealed class LeavingTests
{
    [Fact]
    public void Leaving_the_game_costs_nothing_and_pays_nothing()
    {
        var check = new LeavingCheck(new(Seed: 1) { SideMissions = SideMissions.TwoAnEpisode });
        check.Adventurer.Begin();
        check.Adventurer.PlayUntil(() =>
        {
            check.Compare();
            return FirstEpisode.IsOver;
        });
        Assert.True(check.Findings.Count == 0, string.Join("\n", check.Findings));
    }

    [Fact]
    public void An_old_game_that_was_left_in_the_middle_of_a_payment_goes_on()
    {
        using var game = HeadlessGame.Start(disk: StoredSaves.Disk(StoredSaves.Paying));
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();
        Assert.Equal(1, StoryPrefs.GetInt(StoryFlags.CurrentEpisode));
        adventurer.PlayUntil(() => FirstEpisode.IsOver);
        Assert.Empty(adventurer.Chronicle.Fights);
        Assert.NotNull(MissionManager.Instance.NextMission ?? MissionManager.Instance.MainMission);
    }
}
