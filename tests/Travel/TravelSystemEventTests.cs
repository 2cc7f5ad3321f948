/*
 * Puts an extra event die into a running flight and checks that whatever it starts holds the ship
 * and later lets it go. The constructor opens a system, sets off for the destination and adds the
 * die; xUnit does this anew for each test, and Dispose ends the journey. Ask and StartDuel force a
 * roll through StartEvent and stop once the ship is paused or the question is answered. The tests
 * then decide the outcome on the combat managers and play on until HasArrived.
 */
using static Tests.Flying;

namespace Tests;

/// <summary>The simpler die in space: its questions and duels hold up a flight, and give it back.</summary>
[Trait("Speed", "slow")]
public sealed class TravelSystemEventTests : IDisposable
{
    const string Destination = "SHIP_GRAVEYARD";
    const int QuestionRoll = 2, DuelRoll = 3;

    readonly Journey journey = new();
    readonly TravelSystemEvent die;

    public TravelSystemEventTests()
    {
        journey.OpenSystem();
        journey.SetOffFor(Destination);
        // The short wait gets the flight going before the die is added, so the tests begin between
        // two places.
        journey.Player.Wait(.1);
        die = Space.Owner.Add(new TravelSystemEvent(Space.ShipAgent, Space.TravelGameDice));
    }

    static SpaceCombatManager Duel => SpaceCombatManager.Instance;
    static GroundCombatManager Battle => GroundCombatManager.Instance;
    static string? Story => StoryManager.Instance.CurrentFlowchart is { } story ? StoryManager.IdOf(story) : null;
    /// <summary>
    /// Being at the destination is not enough: the map must also take input again, which shows that
    /// the event has let go of it.
    /// </summary>
    static bool HasArrived => SpaceTravelUI.Instance.TakesInput && Here == Destination;

    public void Dispose() => journey.Dispose();

    [Fact]
    public void A_question_holds_the_ship_and_makes_the_next_two_steps_safe()
    {
        Ask(difficulty: -99);
        journey.Game.RunUntil(() => HasArrived);

        // A number of 11 or more lies above the 10 that Ask accepts for a question and the 5 that
        // StartDuel accepts for a duel, so these two steps bring neither.
        for (var step = 0; step < 2; step++)
        {
            die.OnTravel(0, 1, HexAgent.Status.Move);
            Assert.Equal((false, true), (Space.TravelGameDice.ShowIcon, Space.TravelGameDice.DiceNumber >= 11));
        }
        // No single start has to show the icon, so up to 50 are tried and the first that does ends
        // the loop.
        for (var step = 0; step < 50 && !Space.TravelGameDice.ShowIcon; step++) die.OnTravel(0, 1, HexAgent.Status.Start);
        Assert.True(Space.TravelGameDice.ShowIcon);
    }

    [Fact]
    public void An_answer_that_ends_in_a_fight_brings_a_duel()
    {
        Ask(difficulty: 99);
        journey.Game.RunUntil(() => Duel.IsFighting);
        Duel.OnEnemyDie();
        journey.MuddleThrough(() => HasArrived, atMost: 120);
    }

    [Fact]
    public void After_a_won_duel_the_flight_goes_on()
    {
        StartDuel();
        Duel.OnEnemyDie();
        // Combat on the ground ends the wait too, so boarders after a won duel fail the next
        // assertion at once.
        journey.MuddleThrough(() => HasArrived || Battle.IsInCombat, atMost: 120);
        Assert.True(HasArrived);
    }

    [Fact]
    public void A_lost_duel_brings_boarders_and_then_the_map_is_back()
    {
        StartDuel();
        Duel.OnPlayerDie();
        journey.MuddleThrough(() => Story == SpaceTravelManager.BoardingStory, atMost: 120);
        journey.Player.Wait(1);
        Assert.False(HUBManager.Instance.UI.IsOpen);

        journey.MuddleThrough(() => Battle.AwaitsOrder, atMost: 120);
        // The battle must be waiting for an order first; with the right side at zero, finishing
        // the command ends the fight without playing it.
        foreach (var boarder in Battle.FightersRight) boarder.HP = 0;
        Battle.FinishCommand();
        journey.MuddleThrough(() => HasArrived, atMost: 120);
        Assert.Same(Space, GameManager.Instance.ActiveManager);
    }

    void StartDuel()
    {
        die.StartEvent(DuelRoll);
        Assert.Equal((true, true), (Space.TravelGameDice.ShowIcon, Space.TravelGameDice.DiceNumber <= 5));
        journey.Game.RunUntil(() => Duel.IsFighting);
        Assert.True(Space.ShipAgent.isPaused);
    }

    /// <summary>No question is written for space, so one of the dungeons' stands in; failing it starts a fight.</summary>
    void Ask(int difficulty)
    {
        var question = SpaceEventManager.Instance.SpaceEvent.GetLogicData("ROOM_CUPBOARD")!;
        // Both values are set before the roll, so the question already counts as one for space
        // when the die starts its event.
        question.SpaceTravel = true;
        question.Difficulty = difficulty;
        die.StartEvent(QuestionRoll);
        Assert.Equal((true, true), (Space.TravelGameDice.ShowIcon, Space.TravelGameDice.DiceNumber <= 10));

        journey.ClickWhenReady("OptionC");
        Assert.True(Space.ShipAgent.isPaused);
        journey.ClickWhenReady("QUESTION-NEXT");
        // Option C is the same in both cases and the difficulty decides how it ends: 99 leads to
        // the fight button, -99 to the one that continues.
        journey.ClickWhenReady(difficulty > 0 ? "QUESTION-FIGHT" : "QUESTION-CONTINUE");
    }
}
