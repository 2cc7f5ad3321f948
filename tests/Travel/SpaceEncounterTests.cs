/*
 * Plays out meetings with enemy ships and boarders on the space map, through a Journey that is
 * made for each test case and disposed after it. A test typically opens a system with
 * TravelFlags.EnemyShips, brings the party to the pirate's gate, settles the duel by calling the
 * combat manager's death handlers, and then checks where ship and pirate are. MeetThePirate is the
 * shared way into the duel for the two tests about its outcome. Space, Here and NodeOf come from
 * the static import of Flying, and the managers are reached through their static Instance.
 */
using Engine.Scene;
using Engine.Ui;
using static Tests.Flying;

namespace Tests;

/// <summary>Whom the party meets between the planets, and how the flight goes on afterwards.</summary>
[Trait("Speed", "slow")]
public sealed class SpaceEncounterTests : IDisposable
{
    readonly Journey journey = new();

    static SpaceCombatManager Duel => SpaceCombatManager.Instance;
    /// <summary>
    /// Single throws unless exactly one enemy ship is enabled, so this and PirateGate cannot be
    /// read once the pirate is beaten or a second ship is enabled. Both are looked up at every read
    /// and so follow the pirate when it moves.
    /// </summary>
    static TravelEnemy Pirate => TravelEnemy.EnabledEnemies.Single();
    static string PirateGate => Space.HexGenerator.Nodes[Pirate.HexAgent.currentNodeID].NodeName;
    /// <summary>
    /// Here is null while the ship is under way, so this turns true only when the ship has arrived
    /// and the map takes input again.
    /// </summary>
    static bool IsAtRest => SpaceTravelUI.Instance.TakesInput && Here != null;

    public void Dispose() => journey.Dispose();

    /// <summary>
    /// The draw picks between the party's own die and a lower one: for a D20, .2 gives D12 and .31
    /// gives D20. The same .2 leaves a D4 at D4, and a party with no die still meets a D6.
    /// </summary>
    [Theory]
    [InlineData(SpaceshipDice.None, .25f, SpaceshipDice.D6)]
    [InlineData(SpaceshipDice.D4, .2f, SpaceshipDice.D4)]
    [InlineData(SpaceshipDice.D20, .2f, SpaceshipDice.D12)]
    [InlineData(SpaceshipDice.D20, .31f, SpaceshipDice.D20)]
    [InlineData(SpaceshipDice.D100, .3f, SpaceshipDice.D100)]
    public void A_pirate_rolls_about_the_die_of_the_party(SpaceshipDice party, float drawn, SpaceshipDice pirate) =>
        Assert.Equal(pirate, SpaceTravelRules.EnemyDice(party, drawn));

    [Fact]
    public void A_beaten_pirate_stays_away_until_ten_monsters_are_beaten_too()
    {
        var gate = MeetThePirate();
        // Calling the handler directly wins the duel without playing it. The interrupted flight
        // must then finish by itself, which is why Here is compared with the gate that the party
        // had set off for.
        Duel.OnEnemyDie();
        journey.MuddleThrough(() => SpaceTravelUI.Instance.TakesInput);
        journey.Game.RunUntil(() => IsAtRest);
        Assert.Equal(gate, Here);

        // Nine is the last count that keeps the pirate away and ten the first that brings it back.
        // Nine has to come first, because the test counts on the pirate still being absent then.
        foreach (var (monsters, pirates) in (ReadOnlySpan<(int, int)>)[(9, 0), (10, 1)])
        {
            // The count is written straight into the prefs instead of fighting ten monsters. It is
            // written before the checkpoint, and the map is opened afresh afterwards, so the
            // number of pirates is checked on a newly entered map.
            StoryPrefs.SetInt(BattleFlags.TotalEnemies, monsters);
            SaveManager.Instance.Checkpoint();
            journey.ComeBack();
            journey.ClickWhenReady("spacetravel");
            Assert.Equal(pirates, TravelEnemy.EnabledEnemies.Length);
        }
    }

    [Fact]
    public void After_a_lost_duel_the_party_wakes_aboard_and_the_winner_has_moved_on()
    {
        // The gate is kept in a local because PirateGate would give the new place after the duel.
        // The later NotEqual also proves that the winner still exists, since Pirate throws when
        // there is none.
        var gate = MeetThePirate();
        Duel.OnPlayerDie();
        journey.MuddleThrough(() => GameManager.Instance.ActiveManager is HUBManager);

        journey.ClickWhenReady("spacetravel");
        Assert.NotEqual(gate, PirateGate);
        journey.Game.RunUntil(() => IsAtRest && HUBManager.Instance.UI.IsOpen);
        journey.ClickWhenReady("land");
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_pirate_with_a_larger_die_shows_it_beforehand_and_then_rolls_it(bool isCalledOut)
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K", TravelFlags.EnemyShips);
        // The order matters: true comes last, so the pirate goes into the duel below with its
        // larger die, the expected D6. TakeDice is repeated until the draw comes out as wanted.
        foreach (var larger in (bool[])[false, true])
        {
            while (Pirate.HasLargerDie != larger) Pirate.TakeDice();
            journey.Game.Pass(.1);
            // The mark is searched for among inactive nodes too, because in the first round it is
            // expected to be there but switched off.
            Assert.Equal(larger, Pirate.Model.GetBelow<ShipDie>(inactiveToo: true)!.ActiveInTree);
        }
        // There are two ways into the same duel: put down at the gate, the party has to call the
        // pirate with the contact button, while a party that flies there is stopped without a
        // click.
        if (isCalledOut) Space.MoveShipToGate(PirateGate);
        if (isCalledOut) journey.ClickWhenReady("contact");
        else journey.SetOffFor(PirateGate);
        journey.Game.RunUntil(() => Duel.IsFighting);
        Assert.Equal(SpaceshipDice.D6, Duel.EnemySpaceship.Attributes.Dice);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_on_a_ship_or_on_the_pin_over_it_flies_there(bool onPin)
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K", TravelFlags.EnemyShips);
        // The view is turned to the pirate and given time to settle, since the click is made by
        // mouse and the target has to be on the screen.
        Space.MoveGesture.LookAt(Pirate.Model.WorldPosition);
        if (onPin) Space.Scene.AddChild(new SceneObject("Pin")).Add(new QuestIcon(MissionGroup.MainQuest, Pirate.Model, new(0, 20)));
        journey.Player.Wait(2);

        Assert.True(journey.Player.TryClick(onPin ? Space.Scene.Find("Pin")!.GetBelow<ButtonBase>()! : (Node)Pirate.Model.Find("hull")!));

        // Only the next node of the route is checked, so the click has to start the flight at
        // once; the arrival is not awaited.
        Assert.Equal(Pirate.Place!.ID, Space.ShipAgent.NextNodeID);
    }

    [Fact]
    public void A_ship_at_the_same_place_can_be_challenged()
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K", TravelFlags.EnemyShips);
        // This sets the ship down without a flight, so no encounter comes on the way and the duel
        // can start only from the contact button. After the victory that button must be gone and
        // the ship free to leave.
        Space.MoveShipToGate(PirateGate);
        journey.ClickWhenReady("contact");
        Duel.OnEnemyDie();
        journey.MuddleThrough(() => IsAtRest);
        Assert.True(HUBManager.Instance.UI.IsOpen);
        Assert.False(journey.Player.Sees("contact"));
        journey.FlyTo("GATE_ALPHA_K");
    }

    [Fact]
    public void Ships_at_one_place_keep_apart_on_their_circle()
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K", TravelFlags.EnemyShips);
        var grid = Space.HexGenerator;
        // Read before the second enemy is added, because Pirate accepts only a single one.
        var gate = PirateGate;
        grid.AddTravelEnemy(grid.FindTemplate("EnemyFollowTarget")!, [], NodeOf(gate).ID);
        journey.Player.Wait(7.5);       // by now the first two have come round to where the party would join
        Space.MoveShipToGate(gate);
        journey.Player.Wait(2);

        // Three orbits are expected: the two enemies and the party's ship. The places are copied
        // into an array first, so the three pairs are measured at the same moment, and each pair
        // must be 5 to 13 apart.
        var places = Space.Scene.GetAllBelow<RotateAroundPlanet>().Select(orbit => orbit.Place).ToArray();
        Assert.Equal(3, places.Length);
        Assert.All([(0, 1), (0, 2), (1, 2)], pair => Assert.InRange((places[pair.Item1] - places[pair.Item2]).Length(), 5, 13));
        Assert.Equal([EnemyTypes.RandomMovement, EnemyTypes.FollowSpaceship], grid.TravelEnemies.Select(enemy => enemy.GetEnemyType()));
    }

    [Fact]
    public void A_pirate_that_a_story_has_kept_off_does_not_stop_the_next_flight()
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K", TravelFlags.EnemyShips);
        // This story ends as soon as it is begun, yet it takes the place of the encounter, so the
        // party reaches the pirate's gate without a duel. The hook is cleared before the flight
        // back, which therefore has no story to keep the pirate off.
        Space.NextMidStory = onEnd => onEnd();
        journey.FlyTo(PirateGate);
        Space.NextMidStory = null;
        journey.FlyTo("GATE_ALPHA_K");
        Assert.False(Duel.IsFighting);
    }

    [Fact]
    public void The_flight_goes_on_after_a_story_that_has_put_the_map_away()
    {
        journey.OpenSystem();
        // The cutscene is opened and onEnd called straight after it, so the flight is told to go
        // on while another manager has the table. The map must become the active manager again by
        // the end of the flight.
        Space.NextMidStory = onEnd =>
        {
            CutsceneManager.Open("Cutscenes/Tick1");
            onEnd();
        };
        journey.FlyTo("SHIP_GRAVEYARD");
        Assert.Equal(Space, GameManager.Instance.ActiveManager);
    }

    [Fact]
    public void The_giant_ship_is_there_for_its_mission_and_talks_before_it_shoots()
    {
        journey.OpenSystem();
        Assert.Empty(TravelEnemy.EnabledEnemies);
        journey.Player.Click("way out");
        // The mission is set while the party is off the map, and the map is then entered again.
        // Before that no enemy is enabled; afterwards there is exactly one, and the only quest
        // icon points at it.
        Journey.Campaign.MainMission = StarMapTests.Mission(MissionGroup.MainQuest, nameof(GinormusSpaceship));
        journey.ClickWhenReady("spacetravel");
        Assert.Equal(Pirate.Model, Space.QuestIcons.Single().Target);

        journey.FlyTo(PirateGate);
        journey.Player.Wait(.5);
        Assert.True(StoryManager.Instance.HoldsTheTable && !Duel.IsFighting && !HUBManager.Instance.UI.IsOpen);
    }

    [Fact]
    public void Boarders_cannot_be_fled_from_and_then_the_flight_goes_on()
    {
        journey.OpenSystem();
        var (events, battle) = (TravelEventManager.Instance, GroundCombatManager.Instance);
        // The body value lets this hero take the BODY answer, and the Sky group has to be in the
        // pool before the doorbell event can be found among the valid ones.
        Journey.Heroes[0].BaseAttributes.Body = 60;
        events.TravelEventPoolData.AddGroup("Sky");
        var doorbell = events.TravelEventPoolData.GetValidEvents(TravelEventData.SystemType.Space)
            .First(one => one.LocalizationID == "EVENT_DOORBELL");
        // The flight's own onEnd is handed to the event, so the ship waits about a third of the
        // way along, at .3 to .35, until the answer and the fight that follows are over.
        Space.NextMidStory = onEnd => events.StartBeside(TravelEventData.SystemType.Space, [doorbell], onEnd);

        journey.SetOffFor("SHIP_GRAVEYARD");
        journey.ClickWhenReady("answer BODY");
        Assert.InRange(((FreeAgent)Space.ShipAgent).Percentage, .3f, .35f);
        journey.MuddleThrough(() => battle.IsInCombat);
        Assert.False(battle.ActiveCombatCommandButtons[CombatCommand.FLEE]);

        foreach (var boarder in battle.FightersRight) boarder.HP = 1;       // whoever muddles through might lose a fair fight
        journey.MuddleThrough(() => !battle.IsInCombat);
        Assert.Equal(ResultType.Victory, ResultManager.Instance.Result);
        journey.MuddleThrough(() => IsAtRest);
        // The flee button is checked again after the fight, because switching it off must last for
        // this battle only.
        Assert.Equal(("SHIP_GRAVEYARD", true), (Here, battle.ActiveCombatCommandButtons[CombatCommand.FLEE]));
    }

    [Fact]
    public void One_flight_in_twenty_meets_an_event()
    {
        journey.OpenSystem();
        TravelEventManager.Instance.TravelEventPoolData.AddGroup("Sky");
        // Each round sets off and stops at once, so the chance is drawn on departure. One in
        // twenty of 2000 is 100 expected events with a standard deviation of just under 10, so 70
        // to 130 leaves about three deviations on either side.
        for (var flight = 0; flight < 2000; flight++)
        {
            Space.ShipAgent.SetDestination(NodeOf("NEO_TOKEEO").ID);
            Space.ShipAgent.Stop();
        }
        Assert.InRange(journey.World.LogBuffer.Lines.Count(line => line.Text.StartsWith("random event")), 70, 130);
    }

    [Fact]
    public void A_ship_out_of_control_flies_into_the_next_story()
    {
        Journey.Campaign.MainMission = StarMapTests.Mission(MissionGroup.MainQuest, "MOSSBEARD");
        Journey.Campaign.MainMission.NextMission = "TUTORIAL_SPACE_TRAVEL";
        // With this flag random events are off, so the story that takes the table after the
        // arrival cannot be a chance event.
        journey.OpenSystem(flags: TravelFlags.CrazyShip);
        Assert.False(Space.EventsEnabled);
        journey.FlyTo("NEO_TOKEEO");
        journey.Game.RunUntil(() => StoryManager.Instance.HoldsTheTable, atMost: 2);
    }

    /// <summary>
    /// Returns the gate where the pirate was before the duel, for comparison afterwards. The duel
    /// breaks in at .9 to .95 of the way, so the ship has not yet arrived and the flight still has
    /// a piece to go on with.
    /// </summary>
    string MeetThePirate()
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K", TravelFlags.EnemyShips, TravelFlags.SpaceTravelEvents);
        var gate = PirateGate;
        journey.SetOffFor(gate);
        journey.Game.RunUntil(() => Duel.IsFighting);
        Assert.InRange(((FreeAgent)Space.ShipAgent).Percentage, .9f, .95f);
        return gate;
    }
}
