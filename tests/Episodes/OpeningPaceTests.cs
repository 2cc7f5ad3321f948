namespace Tests;

/// <summary>How long the opening keeps somebody who reads 200 words a minute, and all the cards for two heroes.</summary>
[Trait("Speed", "slow")]
public sealed class OpeningPaceTests
{
    const double SecondsForTheLooksOfTheMaster = 20;

    [Fact]
    public void The_first_free_click_comes_within_seven_minutes_and_the_first_fight_soon_after()
    {
        using var game = HeadlessGame.Start();
        var adventurer = new Adventurer(game, new(Seed: 1) { WordsPerMinute = 200 });
        adventurer.Begin();
        var begin = adventurer.Chronicle.Seconds - SecondsForTheLooksOfTheMaster;

        adventurer.PlayUntil(() => Adventurer.IsAtHub && StoryPrefs.GetBool("storyStarted"));
        var free = Minutes();
        adventurer.PlayUntil(() => GroundCombatManager.Instance.IsInCombat);

        Assert.InRange(free, 5, 7);
        Assert.InRange(Minutes(), free, 8.5);

        double Minutes() => (adventurer.Chronicle.Seconds - begin) / 60;
    }
}
