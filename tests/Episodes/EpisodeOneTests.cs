/*
 * Plays the first episode from an empty slot with an Adventurer whose Habits choose the seed, the
 * language, and whether it loses, flees or takes breaks. Play holds the run and the end state that
 * all of these have in common, and returns the Chronicle, from which each test reads what is
 * special to it. The theory about energy needs no such run: it starts one lesson in a Journey and
 * reads the line.
 */
using Engine.Ui;

namespace Tests;

/// <summary>From an empty slot to the first tick. "./dev campaign" does the same with as many seeds as one likes.</summary>
[Trait("Speed", "slow")]
public sealed class EpisodeOneTests
{
    const string Step = "QUEST_EP1_SHORT_STAY_OBJ";

    [Fact]
    public void The_screen_leads_from_the_queue_to_the_tick_and_the_party_grows_on_the_way()
    {
        var chronicle = Play(new(Seed: 1) { SideMissions = SideMissions.TwoAnEpisode });

        // The steps must come exactly once each and in order, from OBJ1 to OBJ12.
        Assert.Equal([.. Enumerable.Range(1, 12).Select(number => Step + number)], chronicle.Road.Where(step => step.StartsWith(Step)));
        Assert.Empty(chronicle.Unmarked);
        // Stories whose names begin with SMITH or CRAFT can end in _INTRO too; without them, two
        // are left, as TwoAnEpisode asks.
        Assert.Equal(2, chronicle.Stories.Count(story => story.EndsWith("_INTRO")
            && !story.StartsWith("SMITH") && !story.StartsWith("CRAFT")));
        Assert.All(Journey.Heroes, hero => Assert.Contains(hero.SkillsBySlot, skill => skill is { PurchaseCost: > 0 }));
        Assert.Contains(Journey.Heroes, hero => hero.GadgetsBySlot.Any(gadget => gadget != null));
    }

    [Fact]
    public void Neither_a_lost_fight_nor_leaving_closes_the_road()
    {
        var chronicle = Play(new(Seed: 2) { Language = "PT", LosesOnce = true, TakesBreaks = true });

        // Counted by name, so a story fight that was lost twice counts once.
        Assert.InRange(chronicle.Fights.Where(fight => fight is { IsStory: true, Won: false })
            .DistinctBy(fight => fight.Name).Count(), 5, 8);
        Assert.InRange(chronicle.Breaks, 30, 100);
    }

    [Fact]
    public void No_flight_closes_the_road() =>
        Assert.InRange(Play(new(Seed: 3) { Language = "PL", FleesOnce = true }).Fights.Count(fight => fight.Fled), 3, 12);

    [Theory]
    [InlineData(true, "Try a *skill*")]
    [InlineData(false, "You're out of *energy*")]
    public void Nobody_without_energy_is_told_to_use_a_skill(bool rested, string advice)
    {
        using var journey = new Journey();
        // Has to happen before the skein starts, since the lesson chooses its advice by the energy
        // of the party.
        if (!rested) Journey.Heroes.ForEach(hero => hero.SP = 0);
        StoryManager.Instance.StartScriptSkein("EP1_A_03_B", "Lesson");
        journey.Player.Wait(1);
        // The asterisks are marks, not letters: "Try a *skill*" is compared as "Try a skill" with
        // the letters of the parsed line.
        Assert.StartsWith(advice.Replace("*", ""), new RichText(ChatManager.Instance.UI.Line, plain: false).Letters);
    }

    static Chronicle Play(Habits habits)
    {
        using var game = HeadlessGame.Start(habits.Seed);
        var adventurer = new Adventurer(game, habits);
        adventurer.Begin();
        adventurer.PlayUntil(() => FirstEpisode.IsOver);
        // Quitting right after the end shows that the end was saved: IsOver has to become true
        // again from the slot, and the checks below look at the loaded game.
        adventurer.QuitAndContinue();
        adventurer.PlayUntil(() => FirstEpisode.IsOver);

        Assert.Equal((HUB.Bridge, 4), (HUBManager.Instance.CurrentHUB, Journey.Heroes.Count));
        Assert.Equal(SpaceshipDice.D6, Journey.Campaign.SpaceshipDice);
        Assert.True(InventoryManager.Instance.HasItem("ITM-METASHOP_GINORMUSFIGURE"));
        return adventurer.Chronicle;
    }
}
