/*
 * Plays planets and dungeons in a headless game and checks what the party finds, fights, wins and
 * saves there. Each test gets its own Journey, sets story flags or hero values, then lands or
 * enters the shuttle and acts through clicks or direct manager calls. The managers are read
 * through their static instances, so the tests and helpers share one running game and the order of
 * calls matters. Waiting is done with RunUntil, which only lets the game go on, or with PlayUntil,
 * which also answers questions, closes loot and wins fights. FightOnTheWay leads into a fight that
 * Win or Lose must then finish. A few tests at the end check pure rules without travelling.
 */
using Engine.Content;
using Engine.Scene;
using Orvane.TravelSystem.Graph;
using static Tests.Walking;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Tests;

/// <summary>The party on the ground: hops, events, scans and treasures on a planet, and the rooms of a dungeon.</summary>
[Trait("Speed", "slow")]
public sealed class PlanetTests : IDisposable
{
    readonly Journey journey = new();

    public PlanetTests()
    {
        string[] flags =
        [
            TravelFlags.PlanetaryTutorial, TravelFlags.ScanTutorial, TravelFlags.DungeonExplained, HubFlags.AfterFirstQuest,
            HubFlags.EnableCraftingNodes,
        ];
        foreach (var flag in flags) StoryPrefs.SetBool(flag, true);
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 1);
        journey.World.Clock.TimeScale = 4;
    }

    HeadlessGame Game => journey.Game;
    Player Player => journey.Player;

    /// <summary>
    /// Read anew at each use, not stored, so a test asks whichever manager is the current instance
    /// at that moment.
    /// </summary>
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;
    static DungeonTravelManager Dungeon => DungeonTravelManager.Instance;
    static InventoryManager Bag => InventoryManager.Instance;
    /// <summary>
    /// False, without an exception, while another manager is active, while the hub shown is not the
    /// land hub, or while its window is still closed. That makes it fit for polling in RunUntil.
    /// </summary>
    static bool AtLandHub => GameManager.Instance.ActiveManager is HUBManager { CurrentHUB: HUB.Land, UI.IsOpen: true };

    public void Dispose() => journey.Dispose();

    [Fact]
    public void Every_planet_has_its_places_and_people_whatever_the_dice_say()
    {
        var sceneries = new ScenarioIds().All(ContentFolder.Shipped).ToArray();
        foreach (var planet in All<PlanetaryModuleGenerator>())
        {
            // Modules whose ID begins with BIOME_ need no spaceport scenery of their own; they
            // still go through the sixty rounds below.
            if (!planet.ID.StartsWith("BIOME_")) Assert.Contains(LandingRules.SpaceportOf(planet.ID), sceneries);
            // The maps are drawn by chance, so one good map proves little. Sixty fresh ones give a
            // rare bad draw a chance to show.
            for (var i = 0; i < 60; i++)
            {
                var map = (PlanetaryModuleData)planet.Generate(Planet.HexGenerator.Layout);
                Assert.Null(planet.FindFault(map));
                Assert.Equal(4, map.NodeDecorators.Count(entry => entry.ResourcesPath == "Deposit"));
                // Counts places, not talks: two talks on one node count once. A planet with 2
                // fixed talks must therefore have exactly 5 different nodes with somebody to talk
                // to, and a collision fails the test.
                Assert.Equal(planet.FixedNPCTalks.Length + 3, map.NodeTalkData.DistinctBy(talk => talk.NodeID).Count());
                Assert.NotEmpty(PlanetRules.TreasureNodes(map));
            }
        }
    }

    [Theory]
    [InlineData("DG_SHUTTLE", 13)]
    [InlineData("DG_LINING", 14)]
    [InlineData("DG_B-HIVE_STATION", 20)]
    [InlineData("DG_LOST", 20)]
    public void A_dungeon_always_has_its_number_of_rooms(string id, int rooms)
    {
        var dungeon = SystemModuleGenerator.Load(id)!;
        for (var i = 0; i < 200; i++)
        {
            var map = dungeon.Generate(Dungeon.HexGenerator.Layout);
            // Room count and fault are compared as one pair, so a failure shows both. The count
            // must be met in all 200 draws, not just approached.
            Assert.Equal((rooms, null), (map.NodesID.Length, dungeon.FindFault(map)));
        }
    }

    [Fact]
    public void A_fight_on_the_way_counts_twice_and_then_the_ship_flies_on()
    {
        journey.Land("TANTON");
        var events = TravelEventManager.Instance;
        var next = Here(Planet).Neighbours.First();
        FightOnTheWay(next);
        Win();
        // Win returns as soon as a travel map is active again, when the ship may still have a way
        // to fly. Only a ship without a path has finished the hop that the fight interrupted.
        Game.RunUntil(() => Planet.IsRunning && !Planet.ShipAgent.hasPath);
        // The current node must be the neighbour that was clicked, so the hop was completed and
        // not called off. The planet's own enemy count stands at 6 after this single fight.
        Assert.Equal((next.ID, 6), (Planet.CurrentNodeID, StoryPrefs.GetInt(PlanetFlags.Enemies("TANTON"))));
        Assert.True(next.Visited && HUBManager.Instance.UI.IsOpen && !events.UI.IsOpen);
    }

    [Fact]
    public void The_pause_menu_knows_that_the_fight_of_an_event_waits_for_nobody()
    {
        journey.Land("TANTON");
        FightOnTheWay(Here(Planet).Neighbours.First());
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        Game.RunUntil(() => GroundCombatManager.Instance.AwaitsOrder);
        PauseMenu.Says("SETTING-MENU-LOSES_WAY");
        Win();
        // The first event has to be over and the ship at rest before another fight starts, or the
        // menu would still be asked about the old one.
        Game.RunUntil(() => Planet.IsRunning && !Planet.ShipAgent.hasPath);

        // This fight comes straight from a recipe and not from a travel event, so the same menu
        // must now warn of losing the fight instead of the way.
        GroundCombatManager.Start(new BattleRecipe(new EnemyRecipe("ENEMY-WEEKENDER", 1, FormationTile.FRONT_CENTER)));
        PauseMenu.Says("SETTING-MENU-LOSES_FIGHT");
    }

    [Fact]
    public void The_scanners_own_result_names_the_finds_and_leads_back_to_the_hub()
    {
        journey.Land("TANTON");
        GoDownAt(Planet.MineralNodesID[0]);
        ScanningManager.Open(difficulty: 0);
        var scanner = ScanningManager.Instance.UI;
        // The find is handed to the scanner directly, without playing the scan, so the result
        // screen has exactly one known item to show.
        scanner.ShowMineral(0, "ITM-Sandium");
        scanner.ShowResultScreen();
        var find = Assert.Single(scanner.Owner.GetAllBelow<ScanningItemUI>());
        Assert.Equal(Bag.GetItemName("ITM-Sandium"), find.GetBelow<Label>()!.Text.ToString());
        journey.ClickWhenReady("GENERAL-OK");
        // The tight limit is part of the test: the hub must be back and the scanner closed almost
        // at once after the click.
        Game.RunUntil(() => AtLandHub && !scanner.IsOpen, atMost: 1);
    }

    [Fact]
    public void A_scan_empties_the_deposit_until_four_enemies_are_beaten()
    {
        journey.Land("TANTON");
        var node = Planet.MineralNodesID[0];
        foreach (var hero in Journey.Heroes) hero.BaseAttributes.Sense = 30;
        GoDownAt(node);
        journey.ClickWhenReady("scanning");
        journey.ClickWhenReady("monitor 1");
        Assert.False(CharacterSheetManager.Instance.UI.IsOpen);     // the finds would come up behind it
        journey.CloseLoot();
        Game.RunUntil(() => AtLandHub);
        Assert.InRange(Bag.GetItemQuantityFromInventory("ITM-Sandium"), 1, 4);
        Assert.False(HUBManager.Instance.RightHUBTable["scanning"].Enable);

        // Asks just below and exactly at the limit: with 3 beaten enemies the node still has no
        // mineral, with 4 it has one again. The total is set outright, so no fights are needed.
        foreach (var (beaten, isBack) in ((int, bool)[])[(3, false), (4, true)])
        {
            StoryPrefs.SetInt(BattleFlags.TotalEnemies, beaten);
            // The planet is left for the hub and opened again in each round, so the deposit is
            // looked up after the new total has been set.
            HUBManager.Open(HUB.Land);
            Planet.Open();
            Assert.Equal(isBack, Planet.GetPlanetaryMineralInNodeID(node) != null);
        }
    }

    [Fact]
    public void Ten_enemies_bring_a_treasure_that_is_dug_up_once_and_each_episode_has_a_die()
    {
        journey.Land("TANTON");
        // Rounds 1 to 9 stay in episode 1; rounds 10 to 14 move through episodes 2 to 6. Many
        // treasures in one episode must therefore not bring extra dice.
        for (var round = 1; round <= 14; round++)
        {
            StoryPrefs.SetInt(StoryFlags.CurrentEpisode, round < 10 ? 1 : round - 8);
            StoryPrefs.SetInt(PlanetFlags.Enemies("TANTON"), 10 * round - 1);
            Planet.Open();
            // In round 1 the count is 9 and there is no treasure; 10 brings one. In round 2 the
            // count is 19, and -1 also proves that the treasure dug up before has not come back.
            Assert.Equal(-1, Planet.CurrentModule!.TreasureNodeID);
            StoryPrefs.SetInt(PlanetFlags.Enemies("TANTON"), 10 * round);
            Planet.Open();

            GoDownAt(Planet.CurrentModule.TreasureNodeID);
            Assert.StartsWith("TREASURE-", StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));
            PlayUntil(() => AtLandHub && !StoryManager.Instance.HasStoryPlaying);
        }
        // Exactly one of each die after fourteen treasures: a second one fails the test just as a
        // missing one does.
        Assert.All(["ITM-Power", "ITM-Body", "ITM-Mind", "ITM-Sense"], die => Assert.Equal(1, Bag.GetItemQuantityFromInventory(die)));
    }

    [Fact]
    public void A_treasure_is_saved_when_its_story_is_over_and_not_before()
    {
        journey.Land("TANTON");
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);       // a die is due
        StoryPrefs.SetInt(PlanetFlags.Enemies("TANTON"), 10);
        Planet.Open();
        Game.Pass(.1);
        GoDownAt(Planet.CurrentModule!.TreasureNodeID);
        // PlayUntil tests its condition before it touches anything, so it stops with the loot
        // window open and the story unfinished, which is the moment to look at the save.
        PlayUntil(() => LootManager.Instance.UI.IsOpen);
        // Gift and treasure must change together in the save. In the middle of the story the gift
        // is not yet stored and the treasure is still in the ground, so a party that left now
        // could dig again.
        Assert.Equal((false, true), Saved());

        // Waiting for the SaveManager as well keeps the check from reading the files before the
        // pending save is written.
        PlayUntil(() => AtLandHub && !SaveManager.Instance.IsWaiting);
        Assert.Equal((true, false), Saved());

        // Loads both records from the current slot instead of asking the live managers, which may
        // already be ahead of the save. A missing record throws here and is not mistaken for "no
        // gift".
        static (bool HasGift, bool HasTreasure) Saved()
        {
            var saves = SaveManager.Instance;
            return (saves.Load<InventoryData>(saves.Slot, "InventoryData")!.PlayerInventory!.Exists(stack => stack.ItemID == "ITM-Power"),
                saves.Load<PlanetaryModuleData>(saves.Slot, "Module-TANTON")!.TreasureNodeID >= 0);
        }
    }

    [Fact]
    public void A_hidden_way_leads_below_the_surface_where_people_talk_and_the_lair_has_its_elite()
    {
        foreach (var flag in (string[])["THERAMAGA", HubFlags.HiddenTravel("THERAMAGA"), TravelFlags.SpaceTutorial])
            StoryPrefs.SetBool(flag, true);
        var space = SpaceTravelManager.Instance;
        space.Open(SystemModuleGenerator.Load("MALKORREN_SYSTEM"), "THERAMAGA", SpaceTravelManager.Unseen);
        Game.RunUntil(() => !space.IsLoadingModule);
        space.PlanetLand!.EnterOnGate();
        journey.ClickWhenReady("enterunderground");
        // The module is null until one has been set, so that is checked along with the loading
        // flag; otherwise the wait could end before loading has begun.
        Game.RunUntil(() => Planet.CurrentModule != null && !Planet.IsLoadingModule);

        Planet.Open();
        GoDownAt(Planet.CurrentModule!.NodeTalkData[0].NodeID);
        journey.ClickWhenReady("npctalk");
        PlayUntil(() => AtLandHub && !StoryManager.Instance.HasStoryPlaying);

        Planet.Open();
        GoDownAt(Planet.GetGate("LAIR_THERAMAGA_1")!.GetNode()!.ID);
        journey.ClickWhenReady("combat");
        // Compared as a sequence, so the order of the enemies and their level of 21 count as well
        // as their names.
        Assert.Equal([("ENEMY-CABLE_DRAWER", 21), ("ENEMY-CHARGER", 21)],
            Planet.GetGroundEnemyData().Select(enemy => (enemy.ID, enemy.Level)));
    }

    [Fact]
    public void A_planet_whose_biome_was_chosen_takes_its_monsters_and_minerals()
    {
        // Biome and choice are set before the landing, since the map, its minerals and its
        // monsters are asked for afterwards. The index goes to the generator that Load returns, so
        // the test relies on the landing seeing that same setting.
        Journey.Campaign.EnabledBiomes.Add(Biome.Ice);
        ((PlanetaryModuleGenerator)SystemModuleGenerator.Load("RAWR")!).BiomeChoiceIndex = 0;
        journey.Land("RAWR");
        Assert.Equal((Biome.Ice, Mineral.Glacius), (Planet.GetPlanetBiome(), Planet.CurrentModuleMinerals[0]));
        Assert.Equal("ENEMY-DEFROSTING", Planet.GetGroundEnemyData()[0].ID);
        Assert.NotNull(Planet.GetGate("RAWR_ROCK"));
    }

    [Fact]
    public void The_rooms_of_a_dungeon_lead_to_its_boss_and_the_story_goes_on()
    {
        // The mission points at the dungeon that EnterShuttle leads into; this is what the single
        // quest icon at the end has to mark.
        Journey.Campaign.MainMission = new("QUEST_DEFAULT", "QUEST_DEFAULT")
        {
            Group = MissionGroup.MainQuest,
            TargetLocations = [new("DG_SHUTTLE")],
            NextMission = "TUTORIAL_DUNGEON",
        };
        journey.EnterShuttle();
        // Walks from room to room without knowing the way. The inner wait ends on arrival or as
        // soon as a story starts, and that story ends the walk.
        while (!StoryManager.Instance.HasStoryPlaying)
        {
            var next = NextRoom();
            Dungeon.OnNodeClicked(next.ID);
            PlayUntil(() => StoryManager.Instance.HasStoryPlaying || (Here(Dungeon) == next && IsAtRest));
        }
        Assert.Same(Here(Dungeon).Owner, Dungeon.Boss!.Parent);
        Assert.Same(Here(Dungeon).Owner, Assert.Single(Dungeon.QuestIcons).Target);
        // The upper bound is the full number of rooms of DG_SHUTTLE, so the boss may turn up last
        // but no room is counted beyond the map.
        Assert.InRange(Dungeon.VisitedNodes.Count, 5, 13);
    }

    [Fact]
    public void Whoever_looks_for_a_room_in_the_dark_sees_one_that_is_known()
    {
        journey.EnterShuttle();
        var rooms = Dungeon.HexGenerator.ActiveNodes.Select(id => Dungeon.HexGenerator.Nodes[id]).ToArray();
        // The room farthest from the party in a straight line is the least likely to be known yet,
        // and the next assertion makes sure that it is not.
        var far = rooms.MaxBy(room => (room.Owner.Position - Here(Dungeon).Owner.Position).Length())!;
        Assert.False(far.destinationActive);
        var pin = Dungeon.Scene.AddChild(new SceneObject("Pin")).Add(new QuestIcon(MissionGroup.SideQuest, far.Owner, default));
        pin.LookAtPlace();
        Player.Wait(2);
        // The pin belongs to the dark room, but the view must end with some known room in the free
        // part of the screen; it need not be a particular one.
        Assert.Contains(rooms, room => room.destinationActive && SpaceTravelUI.FreeArea.Contains(room.Collider.ScreenBox.Middle));
    }

    [Fact]
    public void Whoever_comes_aboard_from_the_map_is_healed_at_once()
    {
        journey.Land("TANTON");
        var hero = CharacterManager.Instance.MainCharacters[0];
        // With a single point left, any healing shows. No game time is passed by the test between
        // closing the map and the check, so a delayed cure would fail.
        hero.HP = 1;
        Planet.CloseWindow();
        Assert.Equal(HUB.Bridge, HUBManager.Instance.CurrentHUB);
        Assert.True(hero.HP > 1);
    }

    [Fact]
    public void A_dungeon_can_be_left_for_its_planet()
    {
        journey.EnterShuttle();
        Dungeon.CloseWindow();
        journey.ClickWhenReady("DUNGEON-LEAVE-OK-OPTION");
        Game.RunUntil(() => Planet.IsRunning && !Planet.IsLoadingModule);
        Assert.Equal("DG_SHUTTLE", Planet.CurrentShipGate!.GateName);
    }

    [Fact]
    public void Who_takes_a_mission_in_a_dungeon_stays_there()
    {
        StoryPrefs.SetBool(HubFlags.EnableMissionCreate, true);
        StoryPrefs.SetBool(MissionFlags.MissionCreateTutorial, true);
        SampleMissions.UnlockComposer();
        journey.EnterShuttle();
        var next = NextRoom();
        Dungeon.OnNodeClicked(next.ID);
        PlayUntil(() => Here(Dungeon) == next && IsAtRest);
        // Keeps the module object itself and the number of visited rooms. Assert.Same below then
        // fails even for an equal map that was made anew.
        var (rooms, visited) = (Dungeon.HexGenerator.CurrentModule, Dungeon.VisitedNodes.Count);

        journey.ClickWhenReady("createmission");
        var composer = MissionCreateManager.Instance;
        while (!composer.LastStep)
        {
            // On step 0 the options are turned until the collecting mission is shown; on later
            // steps whatever is offered gets accepted.
            var isWanted = composer.StepIndex > 0 || composer.UI.Options.Current?.ID == ComposerRules.Collect;
            journey.ClickWhenReady(isWanted ? "GENERAL-OK" : "next option");
            Player.Wait(.5);
        }
        journey.ClickWhenReady("MISSION_CREATE-RESUME-START_MISSION");
        PlayUntil(() => MissionManager.Instance.SideMission != null && Dungeon.IsRunning && IsAtRest);

        Assert.Same(rooms, Dungeon.HexGenerator.CurrentModule);
        Assert.Equal((next, visited), (Here(Dungeon), Dungeon.VisitedNodes.Count));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_party_that_flees_or_falls_in_a_dungeon_can_go_on(bool flees)
    {
        var questions = SpaceEventManager.Instance.SpaceEvent;
        var asked = questions.GetDungeonEmptyEventIDs().Concat(Enum.GetValues<EventType>().SelectMany(questions.GetDungeonEventIDs));
        // Set on the events of empty rooms and of every event type, before the first room is
        // entered, so the walk below ends in a fight.
        foreach (var id in asked) questions.GetLogicData(id)!.Difficulty = 99;
        while (GameManager.Instance.ActiveManager is not GroundCombatManager)
        {
            // Covers the first entry, a dungeon that stopped running, and one with more than 6
            // visited rooms. Going in again in time keeps NextRoom from running out of unvisited
            // rooms.
            if (!Dungeon.IsRunning || Dungeon.VisitedNodes.Count > 6) journey.EnterShuttle();
            var next = NextRoom();
            Dungeon.OnNodeClicked(next.ID);
            // The condition is tested before PlayUntil would win a fight, so once the dungeon
            // stops running for a battle, that battle is left for Lose.
            PlayUntil(() => !Dungeon.IsRunning || (Here(Dungeon) == next && IsAtRest));
        }
        Lose(flees);
    }

    [Fact]
    public void A_room_knows_its_sides_and_a_fight_in_it_is_one_of_the_dungeon_s_own()
    {
        journey.EnterShuttle();
        var room = (DungeonNode)Dungeon.HexGenerator.Nodes[0];
        // In the order up, right, down, left. Connection 0 is a real way, while null means a wall,
        // as on the left of this room.
        NodeConnection?[] sides = [room.UpConnection, room.RightConnection, room.DownConnection, room.LeftConnection];
        Assert.Equal([0, 20, 5, null], sides.Select(way => way?.ID));
        EnemyRecipe[][] fights = [.. Enumerable.Range(0, 12).Select(_ => Dungeon.GetRandomRecipe())];
        Assert.All(fights, fight => Assert.Contains(fight, Dungeon.Recipes.Select(recipe => recipe.EnemyRecipes)));
        // Pairs each fight with the one after it, which makes 11 pairs out of 12 draws. Only an
        // immediate repeat is forbidden; a recipe may return later.
        Assert.All(fights.Zip(fights.Skip(1)), pair => Assert.NotSame(pair.First, pair.Second));
    }

    [Fact]
    public void A_place_can_have_battle_music_of_its_own()
    {
        journey.Land("MOSSBEARD");
        ((ScenaryGate)Planet.GetGate("MOSSBEARD_CITY")!).CombatMusicId = GroundCombatAudio.SpaceBattleMusic;
        GoDownAt("MOSSBEARD_CITY");
        Assert.Equal(GroundCombatAudio.SpaceBattleMusic, GroundCombatAudio.MusicOfThePlace());
    }

    [Fact]
    public void A_party_that_falls_between_two_nodes_can_go_on()
    {
        journey.Land("TANTON");
        FightOnTheWay(Here(Planet).Neighbours.First());
        Lose(flees: false);
    }

    [Fact]
    public void A_party_goes_on_although_the_fight_on_its_way_ended_in_the_story_of_a_mission()
    {
        journey.Land("TANTON");
        var mission = SampleMissions.To("TANTON", MissionGroup.ClassQuest);
        mission.Type = MissionType.CollectDrop;
        mission.ItemToCollect = "ITM-Nail";
        mission.NextMission = "CLASS_HEAVY_2_C";
        mission.TargetLocations = [new("TANTON", GameManager.Instance.CurrentCityId)];
        GameManager.Instance.SlotData.CampaignData.ClassMission = mission;
        var next = Here(Planet).Neighbours.First();
        FightOnTheWay(next);
        Win();
        // The won fight fulfils the collecting mission, so the group must already hold its
        // successor with a new objective.
        Assert.Equal("QUEST_HEAVY_OBJ4", MissionManager.Instance.GetMissionFromGroup(MissionGroup.ClassQuest)?.CurrentObjective);
        // The story of the mission may still be talking; PlayUntil reads it through and the party
        // must nevertheless reach the node it set out for.
        PlayUntil(() => Here(Planet) == next && !Planet.ShipAgent.hasPath);
    }

    [Fact]
    public void The_simpler_die_starts_a_fight_on_a_low_roll_and_gives_the_map_back()
    {
        journey.Land("TANTON");
        var die = Planet.Owner.Add(new TravelSystemEvent(Planet.ShipAgent, Planet.Dice));
        die.StartEvent(2);
        // The first start must show a number of at least 7 and no icon; the second one a number of
        // at most 5 with the icon, and that is the one Win finishes as a fight.
        Assert.Equal((false, true), (Planet.Dice.ShowIcon, Planet.Dice.DiceNumber >= 7));
        die.StartEvent(1);
        Assert.Equal((true, true), (Planet.Dice.ShowIcon, Planet.Dice.DiceNumber <= 5));
        Win();
        Game.RunUntil(() => Planet.IsRunning && !Planet.ShipAgent.isPaused);
    }

    /// <summary>
    /// The number of specials moves the limits: .42 still gives a consumable with 0 specials but a
    /// gadget with 4. With none, credits are drawn at .92 and the special treasure at .94.
    /// </summary>
    [Theory]
    [InlineData(.4f, 4, PlanetRules.ConsumableTreasure)]
    [InlineData(.42f, 0, PlanetRules.ConsumableTreasure)]
    [InlineData(.42f, 4, PlanetRules.GadgetTreasure)]
    [InlineData(.92f, 0, PlanetRules.CreditsTreasure)]
    [InlineData(.94f, 0, PlanetRules.SpecialTreasure)]
    public void The_draw_decides_the_kind_of_treasure(float drawn, int specials, string folder) =>
        Assert.Equal(folder, PlanetRules.TreasureFolder(drawn, specials));

    /// <summary>
    /// A float such as .3f is not exact, so cutting off the fraction could lose a whole enemy. Ten
    /// enemies per treasure less 30 percent must be 7, not 6.
    /// </summary>
    [Fact]
    public void Perks_are_counted_without_the_errors_of_floats() =>
        Assert.Equal((12, 7, 2), (ScanRules.Difficulty(.2f), PlanetRules.EnemiesPerTreasure(-.3f), PlanetRules.RegrowsAfter(.5f)));

    [Fact]
    public void Every_set_of_doors_has_its_shape()
    {
        // Counts through every combination of the four sides, 1 to 15; 0, a room without doors, is
        // left out. Shape and angle must lead back to exactly the same sides.
        for (var open = (RoomSides)1; (int)open < 16; open++)
            Assert.True(DungeonRules.ShapeOf(open) is var (shape, angle) && DungeonRules.OpenSides(shape, angle) == open);
    }

    /// <summary>
    /// Each of the four places must be more than 14 away from the thing along X: with the thing at
    /// 16, a place lies below 2 or above 30.
    /// </summary>
    [Theory]
    [InlineData(RoomSides.Up | RoomSides.Right, 16f)]
    [InlineData(RoomSides.Up | RoomSides.Right, -16f)]
    [InlineData(RoomSides.Left | RoomSides.Right, 0f)]
    public void The_party_does_not_stand_on_what_lies_in_a_room(RoomSides open, float thing) =>
        Assert.All(DungeonRules.PlacesInRoom(4, open, thing), place => Assert.True(Math.Abs(place.X - thing) > 14));

    static bool IsAtRest => Dungeon is { IsRunning: true, Ship.Enabled: true, ShipAgent.hasPath: false };

    /// <summary>
    /// Loads every shipped module; OfType drops those of another kind and also any that came back
    /// as null.
    /// </summary>
    static IEnumerable<T> All<T>() => new ModuleIds().All(ContentFolder.Shipped).Select(SystemModuleGenerator.Load).OfType<T>();

    static Node Here(ITravelManager travel) => travel.HexGenerator.Nodes[travel.ShipAgent.currentNodeID];

    /// <summary>
    /// Takes the first room in map order that can be reached and was not visited. Throws when none
    /// is left, so callers must stop or enter anew before that.
    /// </summary>
    static Node NextRoom() => Dungeon.HexGenerator.ActiveNodes.Select(id => Dungeon.HexGenerator.Nodes[id])
        .First(room => room is { destinationActive: true, Visited: false });

    /// <summary>
    /// Returns once the answer is given and the loot closed, without waiting for the battle. Win
    /// and Lose do that waiting themselves.
    /// </summary>
    void FightOnTheWay(Node next)
    {
        Planet.ForceTravelEvent = journey.World.Get<TravelEventLibrary>().Find("EVENT_COLLECTORS");
        Journey.Heroes[0].BaseAttributes.Power = 20;
        Player.Click(next.Collider);
        journey.ClickWhenReady("answer POWER");
        journey.CloseLoot();
        // Cleared again so that later hops are not forced into the same event.
        Planet.ForceTravelEvent = null;
    }

    /// <summary>Afterwards there is a map again, at once or by way of the hub, and the party can move on it.</summary>
    void Lose(bool flees)
    {
        var battle = GroundCombatManager.Instance;
        Game.RunUntil(() => battle.AwaitsOrder);
        // Set before the battle ends, so the result is already marked as a flight or a defeat when
        // it is worked out.
        ResultManager.Instance.Flee = flees;
        if (flees) battle.EndBattle();
        else Finish(battle.FightersLeft);
        journey.ClickWhenReady("continue");
        PlayUntil(() => !StoryManager.Instance.HasStoryPlaying && HUBManager.Instance.UI.IsOpen);
        Player.Wait(3);
        // After the wait the party may stand in the hub or already be on a map; only the hub needs
        // the button.
        if (GameManager.Instance.ActiveManager is HUBManager) journey.ClickWhenReady("planetarytravel");
        Game.RunUntil(() => GameManager.Instance.ActiveManager is ITravelManager { IsLoadingModule: false, ShipAgent.hasPath: false });

        var travel = (ITravelManager)GameManager.Instance.ActiveManager!;
        // Being on a map is not enough: one more hop must succeed. PlayUntil deals with whatever
        // event or fight that hop brings.
        var next = Here(travel).Neighbours.First();
        travel.OnNodeClicked(next.ID);
        PlayUntil(() => Here(travel) == next && !travel.ShipAgent.hasPath);
    }

    /// <summary>
    /// The given side loses: the party on the left in Lose, its enemies on the right in PlayUntil.
    /// Zero HP alone does not move the battle on; FinishCommand follows for that.
    /// </summary>
    static void Finish(List<Fighter> losers)
    {
        foreach (var loser in losers) loser.HP = 0;
        GroundCombatManager.Instance.FinishCommand();
    }

    void Win()
    {
        // The fight must have begun first. Until then the travel map is still the active manager
        // and the next wait would end at once.
        Game.RunUntil(() => GameManager.Instance.ActiveManager is GroundCombatManager);
        PlayUntil(() => GameManager.Instance.ActiveManager is ITravelManager);
    }

    /// <summary>Reads, takes the first answer, wins every fight at once, and closes what is only to be looked at.</summary>
    void PlayUntil(Func<bool> reached) => Game.RunUntil(() =>
    {
        // Tested before any input, so a state that the caller waits for, such as an open loot
        // window, is not clicked away.
        if (reached()) return true;
        string[] buttons = ["OptionA", "OptionB", "OptionC", "OptionD", "QUESTION-NEXT", "QUESTION-CONTINUE", "QUESTION-FIGHT", "continue"];
        // At most one input per step, then the game goes on. Loot comes first, then answers, chat
        // and battle; plain buttons are tried last, in the order of the array.
        if (LootManager.Instance.UI.IsOpen) Player.ClickBeside();
        else if (ChoiceManager.Instance is { IsOpen: true, UI.TakesAnswers: true } choice) Player.Click(choice.UI.Buttons.First());
        else if (StoryManager.Instance.WaitingChatInput) Player.Press();
        else if (GameManager.Instance.ActiveManager is GroundCombatManager { AwaitsOrder: true } battle) Finish(battle.FightersRight);
        else if (Array.Find(buttons, Player.CanClick) is { } button) Player.Click(button);
        return false;
    }, atMost: 200);
}
