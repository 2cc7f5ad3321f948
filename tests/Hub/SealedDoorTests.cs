/*
 * Plays the sealed door to its end: an adventurer brings a prepared save to the hub, then a player
 * clicks the door, answers choices and presses the awaited buttons of the tutorial fight until the
 * hub is back.
 */
namespace Tests;

/// <summary>What the sealed door has kept for the game master.</summary>
[Trait("Speed", "slow")]
public sealed class SealedDoorTests
{
    [Fact]
    public void The_first_edition_of_the_duel_is_played_from_the_door_and_leads_back_to_the_bridge()
    {
        using var game = HeadlessGame.Start(disk: FirstEpisode.Save());
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();
        adventurer.PlayUntil(() => Adventurer.IsAtHub);
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 4);
        StoryPrefs.SetBool(HubFlags.TriedDoor, true);

        var player = new Player(game.World);
        player.Click("doorsealed");
        var fought = false;
        // At most 120 seconds of game time, so a duel that hangs fails below instead of looping
        // for ever.
        for (var end = game.World.Clock.Time + 120; !Adventurer.IsAtHub && game.World.Clock.Time < end; player.Wait(.2))
        {
            var manager = GameManager.Instance.ActiveSubManager ?? GameManager.Instance.ActiveManager;
            if (ChoiceManager.Instance.UI is { IsOpen: true, TakesAnswers: true } choice) player.Click(choice.Buttons.First());
            else if (manager is SpaceBattleTutorialManager { AwaitedButton: { } button })
            {
                player.TryClick(button);
                fought = true;
            }
            else player.ClickBeside();
        }

        // If the click led nowhere, the hub would still be there and the loop would not run once;
        // fought rules that out.
        Assert.True(fought && StoryPrefs.GetBool("firstEditionPlayed"));
        Assert.Equal(HUB.Bridge, HUBManager.Instance.CurrentHUB);
        player.Wait(1);
        Assert.True(player.CanClick("doorsealed"));
    }
}
