using Engine.Time;
using Orvane.Core;
using Orvane.GroundCombat;
using Orvane.Inventory;
using Orvane.SpaceBattle;

namespace Tests;

/// <summary>From an empty slot to the first tick. With more seeds: ADVENTURERS=20 ./dev test --filter EpisodeOne</summary>
public sealed class EpisodeOneTests
{
    const string Step = "QUEST_EP1_SHORT_STAY_OBJ", End = "QUEST_UNWRITTEN_OBJ1";

    public static TheoryData<int> Seeds =>
        [.. Enumerable.Range(1, int.Parse(Environment.GetEnvironmentVariable("ADVENTURERS") ?? "1"))];

    static bool IsOver => Adventurer.Objective == End && Adventurer.IsAtHub;
    static bool IsFighting => GroundCombatManager.Instance.IsInCombat || SpaceCombatManager.Instance.IsFighting;

    [Theory]
    [MemberData(nameof(Seeds))]
    public void The_screen_leads_from_the_queue_to_the_tick(int seed)
    {
        using var game = HeadlessGame.Start((ulong)seed);
        var adventurer = new Adventurer(game, (ulong)seed);
        adventurer.Begin();

        adventurer.PlayUntil(() => IsOver);

        Assert.Equal([.. Enumerable.Range(1, 12).Select(number => Step + number)], adventurer.Road.Where(step => step.StartsWith(Step)));
        CheckTheEnd(game, adventurer);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void Neither_a_lost_fight_nor_leaving_closes_the_road(int seed)
    {
        using var game = HeadlessGame.Start((ulong)seed + 100);
        var (adventurer, chance) = (new Adventurer(game, (ulong)seed), new Chance((ulong)seed));
        adventurer.Begin();
        adventurer.PlayUntil(() => Adventurer.Objective != "");

        // For each objective: leave once at any moment, and lose the first fight.
        while (!IsOver)
        {
            var (objective, leaveAt) = (Adventurer.Objective, game.World.Clock.Time + chance.Float(0, 40));
            bool HasMovedOn() => Adventurer.Objective != objective || IsOver;

            adventurer.PlayUntil(() => HasMovedOn() || game.World.Clock.Time > leaveAt);
            adventurer.QuitAndContinue();
            adventurer.PlayUntil(() => HasMovedOn() || IsFighting);
            adventurer.Loses = true;
            adventurer.PlayUntil(() => !IsFighting);
            adventurer.Loses = false;
            adventurer.PlayUntil(HasMovedOn);
        }

        CheckTheEnd(game, adventurer);
    }

    [Theory]
    [MemberData(nameof(Seeds))]
    public void No_flight_closes_the_road(int seed)
    {
        using var game = HeadlessGame.Start((ulong)seed + 200);
        var adventurer = new Adventurer(game, (ulong)seed);
        adventurer.Begin();
        var battle = GroundCombatManager.Instance;

        // For each objective: run from the first fight that allows it.
        while (!IsOver)
        {
            var objective = Adventurer.Objective;
            bool HasMovedOn() => Adventurer.Objective != objective || IsOver;

            adventurer.PlayUntil(() => HasMovedOn() || (battle.IsInCombat && battle.ActiveCombatCommandButtons[CombatCommand.FLEE]));
            if (HasMovedOn()) continue;
            ResultManager.Instance.Flee = true;
            battle.EndBattle();
            adventurer.PlayUntil(HasMovedOn);
        }

        Assert.InRange(StoryPrefs.GetInt(BattleFlags.FleeTimes), 4, 12);
    }

    static void CheckTheEnd(HeadlessGame game, Adventurer adventurer)
    {
        adventurer.QuitAndContinue();
        adventurer.PlayUntil(() => IsOver);
        Assert.Equal((HUB.Bridge, 4), (HUBManager.Instance.CurrentHUB, CharacterManager.Instance.MainCharacters.Count));
        Assert.Equal((2, SpaceshipDice.D6), (StoryPrefs.GetInt(StoryFlags.CurrentEpisode), Journey.Campaign.SpaceshipDice));
        Assert.True(InventoryManager.Instance.HasItem("ITM-METASHOP_GINORMUSFIGURE"));

        new Player(game.World).Click("mission");
        adventurer.PlayUntil(() => ChatManager.Instance.UI.Line.Contains("isn't written yet") || IsOver);
        Assert.False(IsOver);
    }
}
