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
}
