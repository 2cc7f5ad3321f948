/*
 * Checks travel events in two ways. Tests about the window start an event with StartBeside, click
 * an answer and watch that the callback gives the journey back; tests about outcomes call Answer,
 * which builds and processes an event without the window. Events come either from the library by
 * name, through Named, or from With, which makes one with a single outcome. Results are read from
 * the shared managers: the loot list in Events, the bag, the heroes and the campaign.
 */
using Engine.Content;
using Engine.Ui;
using static Orvane.TravelSystem.OutcomeData;
using static Orvane.TravelSystem.TravelEventData;
using Where = Orvane.TravelSystem.TravelEventData.SystemType;

namespace Tests;

/// <summary>Events on the way: which can come, what their answers do, and that each hands the journey back.</summary>
[Trait("Speed", "slow")]
public sealed class TravelEventTests : IDisposable
{
    readonly Journey journey = new();

    static TravelEventManager Events => TravelEventManager.Instance;
    static TravelEventPoolData Pool => Events.TravelEventPoolData;
    static InventoryManager Bag => InventoryManager.Instance;

    public void Dispose() => journey.Dispose();

    [Fact]
    public void An_answer_is_told_listed_and_then_the_journey_goes_on()
    {
        // Nine credits against a price of 15: only what is there is taken, so the clamped amount
        // is 9, the list shows -9 and the bag ends at 0 instead of below it.
        Bag.UpdateCredits(9);
        var ended = 0;
        Journey.Heroes[0].BaseAttributes.Sense = 20;
        Events.StartBeside(Where.Space, [Named("EVENT_TOLL")], () => ended++);
        Assert.False(journey.Player.CanClick("answer SENSE"));      // not before it has appeared

        journey.ClickWhenReady("answer SENSE");
        Assert.Equal(9, StoryPrefs.GetInt(TravelEventUI.CLAMP_CREDIT));
        Assert.Equal(Texts.Get("EVENT_TOLL_SENSE_RESULT"), Events.UI.Words.ToString());
        journey.CloseLoot();
        Assert.Equal(-9, Events.EventLootResult.Single(entry => entry.ItemID.EndsWith("Gold")).Quantity);       // of a price of 15

        // The callback has to run exactly once, and only after the loot window is closed.
        Assert.Equal((1, 0, 15), (ended, Bag.Credits, Journey.Campaign.Reputation));
        Assert.Empty(Bag.PlayerInventory);      // what was listed was no item
        Assert.False(Events.UI.IsOpen);
        Assert.Null(GameManager.Instance.ActiveSubManager);
    }

    [Fact]
    public void That_no_die_decides_is_told_until_somebody_has_answered()
    {
        Journey.Heroes[0].BaseAttributes.Sense = 20;
        Assert.True(IsTold());
        journey.ClickWhenReady("answer SENSE");
        journey.CloseLoot();
        Assert.False(IsTold());

        // Each call starts the event anew. The first one stays open, and it is this event that the
        // click on "answer SENSE" answers.
        bool IsTold()
        {
            Events.StartBeside(Where.Space, [Named("EVENT_TOLL")], () => { });
            return journey.World.FindAll<AnswerNote>().Any(note => note.ActiveInTree);
        }
    }

    [Fact]
    public void Whoever_quits_over_the_outcome_keeps_all_of_it()
    {
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        Journey.Heroes[0].BaseAttributes.Sense = 20;
        Events.StartBeside(Where.Planet, [Named("EVENT_HOLD_THIS")], () => { });
        journey.ClickWhenReady("answer SENSE");
        // The game is restarted while the loot window is still open, so the outcome must have been
        // saved before the player confirms it: 15 reputation and 10 credits.
        journey.Game.RunUntil(() => LootManager.Instance.UI.IsOpen, atMost: 1);

        journey.Game.Restart();
        var saved = SaveManager.Instance.LoadCampaing(SlotGameData.Slot1)!;
        Assert.Equal((15, 10), (saved.CampaignData.Reputation, saved.InventoryData.Credits));
    }

    [Fact]
    public void A_perk_s_share_of_reputation_is_told_with_the_rest()
    {
        GameManager.Instance.PerkStats["reputationBonus"] = .2f;
        Journey.Heroes[0].BaseAttributes.Sense = 20;
        Events.StartBeside(Where.Planet, [Named("EVENT_HOLD_THIS")], () => { });
        journey.ClickWhenReady("answer SENSE");
        journey.Game.RunUntil(() => LootManager.Instance.UI.IsOpen, atMost: 1);
        // The event gives 15 reputation and the perk adds .2 of that, 3 more, which makes 18.
        // Single makes sure that the bonus is part of the one entry and not listed on its own.
        Assert.Equal((18, 18),
            (Journey.Campaign.Reputation, Events.EventLootResult.Single(entry => entry.ItemID.EndsWith("Reputation")).Quantity));
    }

    [Fact]
    public void A_number_key_takes_an_answer_once_it_has_appeared()
    {
        (Journey.Heroes[0].BaseAttributes.Power, Journey.Heroes[0].BaseAttributes.Body) = (20, 20);
        // The first key is pressed before the answers have appeared and must be lost. Power and
        // Body are both high enough, so the BODY result shows that the second key was the one that
        // counted.
        Events.StartBeside(Where.Space, [Named("EVENT_TOLL")], () => { });
        journey.Player.Press(Key.Num1);
        Events.World.Pass(1);
        journey.Player.Press(Key.Num2);

        Assert.Equal(Texts.Get("EVENT_TOLL_BODY_RESULT"), Events.UI.Words.ToString());
    }

    [Fact]
    public void Every_answer_of_every_event_can_be_given()
    {
        // The credits are there so that answers with a price can be paid for.
        Bag.UpdateCredits(500);
        foreach (var name in new TravelEventIds().All(ContentFolder.Shipped))
        {
            foreach (var attribute in Enum.GetValues<BaseAttribute>())
            {
                Answer(Named(name), attribute);
                // Every listed entry must be known to the inventory, so an outcome that names an
                // item which does not exist fails here, whichever event it belongs to.
                Assert.All(Events.EventLootResult, entry => Assert.NotNull(Bag.GetItem(entry.ItemID)));
            }
        }
        Assert.True(Journey.Achievement("allaboutpoints").Unlocked);
    }

    [Fact]
    public void A_party_without_talents_may_leave_and_skipping_starts_no_fight_of_before()
    {
        // Leaves GroundCombat set from an earlier event, which the skipped event must clear.
        Answer(With(OutcomeType.GroundCombat, ""), BaseAttribute.POWER);
        Assert.True(Events.GroundCombat);
        // This has to come after Answer, because Answer raises four of the heroes to 20 and would
        // give the party its talents back.
        foreach (var values in Journey.Heroes.Select(hero => hero.BaseAttributes))
            values.Power = values.Body = values.Mind = values.Sense = 3;

        var ended = false;
        Events.StartBeside(Where.Planet, [Named("EVENT_CAKE")], () => ended = true);
        journey.ClickWhenReady("TRAVEL_EVENT-SKIP");
        Assert.Equal((true, false), (ended, Events.GroundCombat));
    }

    [Fact]
    public void Groups_come_and_go_one_copy_at_a_time_and_return_with_the_save()
    {
        // Sky is added twice and removed once, so one copy stays, and the unknown group adds
        // nothing. The counts are taken after OnLoadGame, so the pool has to come back from what
        // was saved.
        foreach (var group in (string[])["Sky", "Wrecks", "Sky", "Episode2", "NoSuchGroup"]) Pool.AddGroup(group);
        Pool.RemoveGroup("Sky");
        Events.OnLoadGame();
        Assert.Equal([9, 2, 2], new[] { Where.Space, Where.Planet, Where.SpaceBattleWin }.Select(Count));

        // Events of a mission group count only where the mission leads: at WEIRD the planet events
        // stay at 2, at TANTON the hunt adds two more.
        Pool.AddMissionGroup("MissionHunt");
        Journey.Campaign.SideMission = new() { Type = MissionType.Hunt, TargetLocations = [new("TANTON")] };
        GameManager.Instance.CurrentGateId = "WEIRD";
        Assert.Equal(2, Count(Where.Planet));
        GameManager.Instance.CurrentGateId = "TANTON";
        Assert.Equal(4, Count(Where.Planet));

        static int Count(Where where) => Pool.GetValidEvents(where).Length;
    }

    [Fact]
    public void One_event_can_be_taken_out_with_all_its_copies()
    {
        var pool = TravelEventManager.Instance.TravelEventPoolData;
        pool.AddGroup("Wrecks");
        pool.AddGroup("Wrecks");
        // The group has two events, so adding it twice gives four entries, and the first two are
        // different. Removing one event takes both of its copies and leaves the other one twice.
        var (gone, other) = (pool.TravelEventDataPool[0], pool.TravelEventDataPool[1]);
        pool.RemoveEvent(gone);
        Assert.Equal([other, other], pool.TravelEventDataPool);
    }

    [Fact]
    public void No_event_comes_twice_in_a_row_and_one_that_costs_too_much_not_at_all()
    {
        TravelEventData[] candidates = [Named("EVENT_CAKE"), Named("EVENT_SURVEY"), Named("EVENT_OURSELVES")];
        // One of the three candidates is too dear and none may follow itself, so the six draws
        // must alternate between the other two.
        var drawn = Enumerable.Range(0, 6).Select(_ => Draw(candidates)).ToArray();
        Assert.DoesNotContain("EVENT_OURSELVES", drawn);
        Assert.All(drawn.Zip(drawn.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        // The ban on repeats gives way when there is nothing else to draw. When the only candidate
        // is too dear, EVENT_TICKET_MACHINE comes in its place.
        Assert.Equal(drawn[^1], Draw([Named(drawn[^1]), Named(drawn[^1])]));
        Assert.Equal("EVENT_TICKET_MACHINE", Draw([candidates[2]]));

        static string Draw(TravelEventData[] events)
        {
            Events.StartBeside(Where.Planet, events, () => { });
            return Events.LastEventData!.Name;
        }
    }

    /// <summary>
    /// The loss is rounded up: half of 7 is 3.5, so 4 are lost and 3 are left. For a hero with 1
    /// the same rule would leave 0, so the result is held at 1.
    /// </summary>
    [Theory]
    [InlineData(7, "-50", 3)]
    [InlineData(1, "-50", 1)]       // an event never knocks anybody out
    [InlineData(10, "-20", 8)]      // 0.2 is no exact float: it must not cost 3
    public void A_loss_is_a_share_of_what_is_left(int before, string percent, int after)
    {
        Journey.Heroes[2].HP = before;
        Answer(With(OutcomeType.RecoverPartyHP, percent), BaseAttribute.BODY);
        Assert.Equal(after, Journey.Heroes[2].HP);
        Assert.Equal("ITM-EventOutcome-HPParty-Remove", Events.EventLootResult.Single().ItemID);
    }

    /// <summary>
    /// The party has three burgers. Asked for four, it loses none at all, unlike a price in
    /// credits, which takes what there is.
    /// </summary>
    [Theory]
    [InlineData("RandomConsumable", 2, -1)]     // one, not the stack
    [InlineData("ITM-Rat_Burger:2", 1, -2)]
    [InlineData("ITM-Rat_Burger:4", 3, 0)]      // nothing is taken, so nothing is listed
    public void Only_what_is_really_lost_is_listed(string value, int left, int listed)
    {
        Bag.AddItemToInventory("ITM-Rat_Burger", 3);
        Answer(With(OutcomeType.LoseItem, value), BaseAttribute.MIND);
        Assert.Equal((left, listed), (Bag.GetItemQuantityFromInventory("ITM-Rat_Burger"), Events.EventLootResult.Sum(one => one.Quantity)));
    }

    [Fact]
    public void A_duel_is_against_an_equal_and_a_hunt_loses_a_minion()
    {
        var hunt = new HuntMissionInfo { EliteCount = 3 };
        Journey.Campaign.SpaceshipDice = SpaceshipDice.D10;
        Journey.Campaign.SideMission = new() { CurrentCreateMission = hunt };
        Answer(With(OutcomeType.SpaceBattle, "SpaceshipStart:1"), BaseAttribute.POWER);
        // SpaceshipStart:1 gives the enemy the first move, and the enemy's die is the party's own
        // D10.
        Assert.Equal((true, StartBattle.Enemy, SpaceshipDice.D10),
            (Events.SpaceBattle, Events.SpaceBattleParams.SpaceshipStartBattle, Events.SpaceBattleParams.SpaceshiepEnemy.PowerDice));

        Answer(Named("EVENT_WITNESS"), BaseAttribute.POWER);
        // The hunt drops from 3 elites to 2, and SpaceBattle, still set by the answer before, must
        // be false again.
        Assert.Equal((2, false), (hunt.EliteCount, Events.SpaceBattle));
    }

    [Theory]
    [InlineData("Intercept:-3", 2)]     // one ship, whatever the number
    [InlineData("Intercept:1", 3)]
    public void An_interception_loses_its_last_ship_and_never_gains_one(string value, int left)
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K");
        StoryPrefs.SetString(MissionFlags.InterceptPlanet, "FORBIDDEN");
        var intercept = new InterceptMissionInfo();
        Journey.Campaign.SideMission = StarMapTests.Mission(MissionGroup.SideQuest, "FORBIDDEN");
        Journey.Campaign.SideMission.CurrentCreateMission = intercept;
        intercept.OnStart();
        // The ships are noted before the answer, so that the lost one can still be looked for. The
        // first ones must remain, in the same order, both in the mission and among the enemies on
        // the map.
        var ships = intercept.Enemies.Select(enemy => enemy.Ship!).ToArray();

        Answer(With(OutcomeType.QuestUpdate, value), BaseAttribute.POWER);

        Assert.Equal(ships[..left], intercept.Enemies.Select(enemy => enemy.Ship));
        Assert.Equal(ships[..left], ships.Where(Flying.Space.HexGenerator.TravelEnemiesList.Contains));
    }

    [Fact]
    public void The_die_shows_its_number_after_the_roll_and_forgets_it_with_the_map()
    {
        var map = journey.World.Add("Map");
        var die = TravelGameDice.Create(map);
        die.Show(3, showIcon: true);
        // After .4 the die is visible but still keeps its number back; at .9 both number and icon
        // are there.
        journey.Game.Pass(.4);
        Assert.Equal((1f, null, false), (die.Alpha, die.Shown, die.IconShown));
        journey.Game.Pass(.5);
        Assert.Equal((3, true), (die.Shown, die.IconShown));

        die.Show(7, showIcon: false);
        // Switching the map off breaks into the second roll, so the 7 must never appear, even
        // though more than the time of a whole roll goes by.
        map.Active = false;
        journey.Game.Pass(1);
        Assert.Equal((0f, null, true), (die.Alpha, die.Shown, die.IsHided()));
    }

    TravelEventData Named(string name) => journey.World.Get<TravelEventLibrary>().Find(name)!;

    /// <summary>
    /// All four attributes share one answer, so the outcome is the same whichever attribute a test
    /// passes to Answer.
    /// </summary>
    static TravelEventData With(OutcomeType type, string value)
    {
        var answer = new AttributeEventData { Outcome = { new() { Type = type, Value = value } } };
        return new()
        {
            System = Where.Space,
            Type = TravelType.Bad,
            LocalizationID = "TEST",
            PowerData = answer,
            BodyData = answer,
            MindData = answer,
            SenseData = answer,
        };
    }

    /// <summary>Without the window, by a party that has somebody for every attribute.</summary>
    static void Answer(TravelEventData data, BaseAttribute attribute)
    {
        // Needs at least four heroes. The values are written into the heroes themselves and stay
        // raised after the call.
        var heroes = Journey.Heroes.ConvertAll(hero => hero.BaseAttributes);
        (heroes[0].Power, heroes[1].Body, heroes[2].Mind, heroes[3].Sense) = (20, 20, 20, 20);
        var played = new TravelEvent();
        // Building fills the event from its data and has to come before the outcome is processed.
        // The results stay in Events, where the tests read them.
        Events.BuildTravelEvent(played, data);
        Events.ProcessOutCome(played, attribute);
    }
}
