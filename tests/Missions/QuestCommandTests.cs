/*
 * Runs small stories made of XML commands in a real headless game and checks what they do to
 * missions, popups, ships and the saved game. Mark builds the command that sets a mission's goal,
 * and Play wraps the commands in a flowchart, writes it to a temporary folder, makes that folder
 * the game's story content and starts it. Play also writes TEST_NEXT, which only raises the
 * counter "told", so TimesTold shows how often a mission went on to its next story. Some tests
 * skip the story and call the managers directly.
 */
using Engine.Flow;
using Engine.Ui;
using static Tests.MissionTable;

namespace Tests;

/// <summary>What the commands of a story do to the main mission.</summary>
[Trait("Speed", "slow")]
public sealed class QuestCommandTests : IDisposable
{
    /// <summary>
    /// Goes last in stories that should end in an open hub, which is what ReadOn waits for when it
    /// gets no condition of its own.
    /// </summary>
    const string Hub = "<CommandSkeinOpenHUB/>";

    readonly TemporaryFolder folder = new();
    readonly MissionTable table = new();

    Journey Journey => table.Journey;
    static MissionStartManager Popup => MissionStartManager.Instance;
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;
    static int TimesTold => StoryPrefs.GetInt("told");

    public void Dispose()
    {
        // The game is closed before the folder is deleted, because Play made that folder its
        // source of stories.
        table.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_end_waits_a_second_and_pays_and_is_saved_whole_or_not_at_all()
    {
        Play(Mark("", "Bridge") + """<CommandEndQuest items="ITM-Rat_Burger, ITM-Rat_Burger"/>""" + Hub);
        Assert.Equal((160, 40, 0, 10), (Popup.TotalXP, Popup.Gold, Popup.Reputation, Journey.Campaign.Reputation));
        // This click comes too early and must not close the popup. Only the later click on
        // continue, once the button is ready, does.
        table.Player.ClickBeside();
        Assert.True(Popup.UI.IsOpen);

        // Between the popup and the end of the story the loot window is still open, and the disk
        // must hold the old state. At the hub the burgers, credits and reputation are there
        // together, so quitting halfway can't save half a reward.
        var before = Saved();
        Journey.ClickWhenReady("continue");
        Assert.True(LootManager.Instance.UI.IsOpen && StoryManager.Instance.HasStoryPlaying);
        Assert.Equal(before, Saved());
        table.ReadOn(() => Adventurer.IsAtHub);
        Assert.NotNull(Missions.MainMission);
        Assert.Equal((before.Burgers + 2, before.Credits + 40, 10), Saved());

        static (int Burgers, int Credits, int Reputation) Saved()
        {
            // Loads the slot again instead of asking the running game, so only what was really
            // written counts. A bag without burgers counts as 0.
            var saved = SaveManager.Instance.LoadCampaing(SlotGameData.Slot1)!;
            return (saved.InventoryData.PlayerInventory!.Find(stack => stack.ItemID == "ITM-Rat_Burger")?.Quantity ?? 0,
                saved.InventoryData.Credits, saved.CampaignData.Reputation);
        }
    }

    [Fact]
    public void A_new_mission_says_what_to_do_although_the_story_marks_it_only_afterwards()
    {
        // The popup opens before either mark has run, so it has to look ahead in the story. It
        // must pass over the first mark, which belongs to another group, and take the objective of
        // the one for the class quest.
        Play("""<CommandStartQuest missionGroup="ClassQuest" questNameId="QUEST_HEAVY_TITLE"/>"""
            + Mark("""objective="OBJECTIVE_DEFAULT" """, "Bridge")
            + Mark("""group="ClassQuest" objective="QUEST_HEAVY_OBJ1" """, "TANTON"));
        Assert.Equal((null, "QUEST_HEAVY_OBJ1"), (Popup.UI.DoneObjective, Popup.UI.NextObjective));
    }

    /// <summary>Each command says how much the status bar will have gained by then.</summary>
    [Theory]
    [InlineData("CommandUpdateQuest"), InlineData("CommandEndQuest")]
    public void What_a_story_pays_in_reputation_is_told_with_the_step(string step)
    {
        Play(Mark("", "Bridge") + $"""<CommandUpdateReputation reputation="40"/><{step}/>""" + Hub);
        Assert.Equal((50, 50), (Popup.Reputation, Journey.Campaign.Reputation));
    }

    [Theory]
    [InlineData(true, 120, 50)]
    [InlineData(false, 100, 0)]
    public void A_popup_tells_what_was_really_paid_and_only_once(bool pays, int experience, int reputation)
    {
        // The flag decides whether the inner payments happen at all. A popup that merely added up
        // the commands written in the story would show the same sum in both rows.
        StoryPrefs.SetBool("pays", pays);
        Play(Mark("", "Bridge") + """
            <CommandSkillIfVariable variable="pays" value="true">
              <CommandGiveXP amount="5"/><CommandUpdateReputation reputation="40"/><CommandUpdateCredits credits="7"/>
            </CommandSkillIfVariable>
            <CommandUpdateQuest/><CommandUpdateCredits credits="3"/><CommandUpdateCredits credits="-1"/><CommandEndQuest/>
            """ + Hub);
        Assert.Equal((experience, reputation), (Popup.TotalXP, Popup.Reputation));
        // Reads past the popup of the update to that of the end, the first one with gold to show.
        table.ReadOn(() => Popup.Gold > 0);
        // 43 is the 40 for the end plus the 3 credits paid since the last step. The 7 from before
        // that step are not told again, and the loss of 1 is not taken off, so both rows end
        // alike.
        Assert.Equal((160, 43, 0), (Popup.TotalXP, Popup.Gold, Popup.Reputation));
    }

    [Theory]
    [InlineData("activateStoryMidSpace", false)]
    [InlineData("activateStoryMidPlanetary", true)]
    public void A_story_breaks_into_the_journey_once(string switchedOn, bool onPlanet)
    {
        Play(Mark($"""{switchedOn}="true" midTravelStory="TEST_NEXT" """, "TANTON", "TANTON_CITY") + Hub);
        if (onPlanet) Journey.Land("TANTON");
        else Journey.ClickWhenReady("spacetravel");
        Journey.AwaitMap();
        // Flies to two stops in turn. The story must have been told once by the first stop and
        // still only once at the second.
        foreach (var gate in onPlanet ? (string[])["TANTON_CITY", "LAIR_TANTON_1"] : ["NEO_TOKEEO", "TANTON"])
        {
            ITravelManager map = onPlanet ? Planet : Flying.Space;
            var ship = onPlanet ? Planet.ShipAgent : Flying.Space.ShipAgent;
            var goal = map.GetGate(gate)!.GetNode()!.ID;
            ship.SetDestination(goal);
            // Waits until no path is left. If the story had cut the flight short for good, the
            // ship would stand on another node than its goal.
            table.Game.RunUntil(() => !ship.hasPath);
            Assert.Equal((goal, 1), (ship.currentNodeID, TimesTold));
        }
    }

    [Fact]
    public void A_mission_that_is_replaced_takes_its_waiting_story_and_its_ships_along()
    {
        // Both marks are for the main mission, so the second replaces the first. The waiting story
        // of the first must go, and the 3 ships belong to the second.
        Play(Mark("""activateStoryMidSpace="true" midTravelStory="TEST_NEXT" """, "TANTON") + Mark("""type="Intercept" """, "NEO_TOKEEO"));
        Assert.Null(Flying.Space.NextMidStory);
        Assert.Equal(3, MissionShips);
        // Here the replacement is only a waiting mission, so the main mission is empty until it is
        // taken and no ships remain.
        Play("""<CommandSetNextMainMission nextMission="TEST_NEXT" hubType="Bridge"/>""");
        Assert.Equal(0, MissionShips);
        Assert.True(Missions is { MainMission: null, NextMission.NextMission: "TEST_NEXT" });
    }

    [Fact]
    public void A_click_on_the_pin_of_a_hunted_ship_flies_to_where_it_circles()
    {
        Play(Mark("""type="Intercept" """, "TANTON"));
        Journey.OpenSystem();
        var pin = Flying.Space.QuestIcons[0];
        var hunted = Flying.Space.HexGenerator.TravelEnemies.Single(ship => ship.Model == pin.Target);
        // Brings the hunted ship into view and gives the camera time to arrive before the pin is
        // clicked.
        Flying.Space.MoveGesture.LookAt(pin.Target.WorldPosition);
        Journey.Player.Wait(1.5);

        Journey.Player.Click(pin.Owner.GetBelow<ButtonBase>()!);

        // The target of the pin is the ship's model and not a gate, so the flight must lead to the
        // node its agent is on at this moment.
        Assert.Equal(hunted.HexAgent.currentNodeID, Flying.Space.ShipAgent.NextNodeID);
    }

    [Fact]
    public void The_main_story_makes_do_with_the_ships_that_fit()
    {
        Flying.Set("GATE_ALPHA_K");
        Journey.OpenSystem("KELVORN_SYSTEM", "SHELF");
        // With this gate closed only 2 ships find a place, where the other intercepts here get 3.
        Flying.Space.GetGate("FORBIDDEN")!.IsActive = false;
        Play(Mark("""type="Intercept" """, "MEAT_A_BALL_REX"));
        Assert.Equal(2, MissionShips);

        var intercept = (InterceptMissionInfo)Missions.MainMission!.CurrentCreateMission!;
        // Removes the ships without a fight and asks for the end by hand. The mission must finish
        // with the 2 it got and not wait for a third.
        intercept.RemoveAllEnemies();
        intercept.CheckEndMission();
        Assert.Equal(1, TimesTold);
    }

    [Fact]
    public void Only_marked_spots_count_for_what_the_main_mission_collects()
    {
        Play(Mark("""type="Collect" collectCount="3" itemToCollect="THING" """, "TANTON"));
        Journey.Land("TANTON");
        // Read from the mission itself, since the test names only the planet.
        var spots = Missions.MainMission!.TargetLocations![0].SubLocationNames;
        // Each scan finds 2 of the 3 things. At an unmarked spot nothing is counted, at a marked
        // one 3 - 2 leaves 1 missing, and the next scan gives 1 - 2 = -1, which ends the
        // collection and tells the next story.
        foreach (var (isMarked, missing, told) in new[] { (false, 0, 0), (true, 1, 0), (true, -1, 1) })
        {
            Planet.ShipAgent.GoToNode(Planet.HexGenerator.ActiveNodes.First(id =>
                spots.Contains(Planet.HexGenerator.Nodes[id].NodeName) == isMarked));
            ScanningManager.Instance.OnScanComplete.Raise(2);
            Assert.Equal((missing, told), (StoryPrefs.GetInt(MissionFlags.CollectCount), TimesTold));
        }
    }

    [Fact]
    public void A_full_bag_ends_a_collection_and_is_handed_in()
    {
        // 7 is more than the 5 asked for, and none are left in the bag afterwards, not even the 2
        // too many.
        CollectFive(inBag: 7);
        Composer.OnLocatingItemsFromScan();
        Assert.Equal("COLLECT_ORAN_ITEMSCOLLECTED", StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));
        Assert.False(InventoryManager.Instance.HasItem("THING"));
    }

    [Fact]
    public void A_bag_that_is_not_full_yet_is_counted_aloud()
    {
        // 3 of 5 are there, so the spoken line must end with the 2 still missing.
        CollectFive(inBag: 3);
        ResultManager.Instance.OnCloseAction.Add(Composer.OnLocatingItemsFromFight);
        ResultManager.Instance.OnCloseAction.Raise();
        Assert.EndsWith("2</color>.", ChatManager.Instance.UI.Line);
        // The handler must be gone after one call, or it would run again when the next result
        // closes.
        Assert.Empty(ResultManager.Instance.OnCloseAction.Handlers);

        // Puts a hunt in place of the collection. The id of the story that follows is made of the
        // mission's prefix and a fixed ending.
        Missions.SideMission!.CurrentCreateMission = new HuntMissionInfo { MissionPrefix = "HUNT_VAL_" };
        StoryPrefs.SetString("huntMinion", "ENEMY-LEFTOVERS");
        Composer.OnHuntVictory();
        Assert.Equal("HUNT_VAL_ENEMYDEFEATED", StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));
    }

    [Fact]
    public void A_paused_intercept_has_no_ships_until_it_is_resumed()
    {
        Play(Mark("type=\"Intercept\"", "TANTON"));
        var ours = Flying.Space.HexGenerator.TravelEnemies.Where(ship => ship.EnemyID == "");
        Assert.All(ours, ship =>
            Assert.True(((InterceptMissionInfo)Missions.MainMission!.CurrentCreateMission!).ContainsTravelEnemy(ship)));
        // The paused mission stays the main mission and loses only its ships, which is why the
        // same property can be handed to ResumeMission.
        Missions.PauseMission(Missions.MainMission);
        Assert.Equal(0, MissionShips);
        Missions.ResumeMission(Missions.MainMission);
        Assert.Equal(3, MissionShips);
    }

    [Fact]
    public void Of_the_missions_that_lead_here_the_main_one_counts_first()
    {
        // The party is on the bridge, where at first only the side mission leads. Once the bridge
        // is added to the main mission's places both match, and the main one must win.
        Play(Mark("group=\"SideQuest\"", "Bridge") + Mark("", "TANTON", "NODE_SHIP_GRAVEYARD"));
        Assert.True(Missions.IsPlayerOnMissionLocalByPriority(out var here) && here == Missions.SideMission);
        Assert.True(Missions.MissionInfo!.HasSubLocation("NODE_SHIP_GRAVEYARD") && !Missions.IsPlayerOnMissionPlanet(Missions.MissionInfo));

        Missions.MainMission!.TargetLocations!.Add(new("Bridge"));
        Assert.True(Missions.IsPlayerOnMissionLocalByPriority(out here) && here == Missions.MainMission);
    }

    [Fact]
    public void A_place_that_a_flag_names_may_count_as_a_whole()
    {
        // The command gets the name of a stored text and not a place, so the target becomes
        // MOSSBEARD. It names no spot there, and being at the gate is enough.
        StoryPrefs.SetString("where", "MOSSBEARD");
        Play(Mark("", "TANTON") + """<CommandUpdateMissionLocation targetLocationKey="where"/>""");
        (GameManager.Instance.CurrentGateId, GameManager.Instance.CurrentCityId) = ("MOSSBEARD", "");
        Assert.True(Missions.IsPlayerOnMissionLocal(Missions.MainMission));
    }

    [Fact]
    public void Targets_are_named_kind_by_kind_with_their_number_behind()
    {
        // Raiders stand first and last in the list but must share one line with the number 2. The
        // kinds keep the order in which they first appear.
        string[] enemies = ["ENEMY-RAIDER", "ENEMY-LEFTOVERS", "ENEMY-RAIDER"];
        HUBManager.Instance.CoundTargetsToDefeat(new() { EnemiesToDefeat = [.. enemies.Select(id => new EnemyInfo { EnemyId = id })] });
        Assert.Matches(@"^\n[\w ]+s \(2\)\nLeftovers \(1\)$", StoryPrefs.GetString("missionTarget"));
    }

    [Fact]
    public void A_popup_that_no_story_waits_for_can_lead_back_to_the_hub()
    {
        // The hub is closed first, so that it can only be open at the end because the popup's
        // close action brought it back.
        HUBManager.Instance.CloseCurrentHUB();
        Popup.OnCloseAction.Add(Composer.ContinueStory);
        Popup.StartMission(MissionGroup.SideQuest);
        Journey.ClickWhenReady("continue");
        Assert.True(IsFree);
    }

    static int MissionShips => Flying.Space.HexGenerator.TravelEnemies.Count(ship => ship.EnemyID == "");

    /// <summary>
    /// The text in fields goes into the opening tag as it is, so it must be complete attributes
    /// with their quotes. The next mission is TEST_NEXT, which makes going on countable through
    /// TimesTold.
    /// </summary>
    static string Mark(string fields, string place, string spot = "") => $"""
        <CommandSkeinMissionVariables nextMission="TEST_NEXT" {fields}>
          <TargetLocation locationName="{place}" subLocationNames="{spot}"/>
        </CommandSkeinMissionVariables>
        """;

    /// <summary>Takes on a mission to collect five things, some of which are there already.</summary>
    static void CollectFive(int inBag)
    {
        // Set directly on the manager, with no story and no composer, so the tests can call the
        // handlers of the composer right away.
        Missions.SideMission = new()
        {
            Group = MissionGroup.SideQuest,
            CurrentCreateMission = new CollectMissionInfo { MissionPrefix = "COLLECT_ORAN_", ItemToCollect = "THING", CollectCount = 5 },
        };
        InventoryManager.Instance.AddItemToInventory("THING", inBag);
    }

    void Play(string commands)
    {
        // Named after the current frame, so a second Play in the same test gets another id, as the
        // wait at the end has moved the clock on.
        var id = $"TEST_{Journey.World.Clock.Frame}";
        Write(id, commands);
        Write("TEST_NEXT", """<CommandIncrementInt key="told" value="1"/>""");
        // Has to come after both files are written and before the start, which looks the story up
        // by its id.
        Journey.World.Get<Flowcharts>().Content = folder.Content;
        StoryManager.Instance.StartScriptSkein(id);
        // Gives the first commands time to run, so callers can check their effect straight away.
        table.Player.Wait(.2);

        void Write(string story, string block) =>
            folder.Write($"Story/TEST/{story}.xml", $"""<Flowchart><Block name="Start">{block}</Block></Flowchart>""");
    }
}
