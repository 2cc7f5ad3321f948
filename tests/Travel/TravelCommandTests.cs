/*
 * Runs story commands against an open map and checks where the party ends up. The constructor
 * opens the space map at NEO_TOKEEO for each test case; Tell then wraps the commands in a story of
 * its own, starts it and waits until it lets go of the table. A map or window that the story has
 * opened may need more time after that, so callers go on with AwaitMap or ClickWhenReady. Story
 * files are written to a temporary folder that lasts as long as the test case.
 */
using static Tests.Flying;

namespace Tests;

/// <summary>How stories move the party about.</summary>
[Trait("Speed", "slow")]
public sealed class TravelCommandTests : IDisposable
{
    readonly Journey journey = new();
    readonly TemporaryFolder folder = new();
    /// <summary>
    /// Numbers the stories, TRIED_0, TRIED_1 and so on, so that a test which calls Tell twice does
    /// not write and start the same id again.
    /// </summary>
    int told;

    static GameManager Game => GameManager.Instance;

    /// <summary>
    /// None of the tests about moving the ship expects NEO_TOKEEO, so a command that did nothing
    /// would be noticed.
    /// </summary>
    public TravelCommandTests() => journey.OpenSystem(gate: "NEO_TOKEEO");

    public void Dispose()
    {
        folder.Dispose();
        journey.Dispose();
    }

    /// <summary>
    /// Not every command names a place: VARNHOLT_SYSTEM alone puts the ship at KLENDATHAR, and the
    /// generated cosmos begins at TANTON. The names in the data are the places expected after
    /// leaving the map, coming back and opening it again.
    /// </summary>
    [Theory]
    [InlineData("""<CommandSkeinGenerateCosmara/>""", "ALPHA_SYSTEM", "TANTON")]
    [InlineData("""<CommandMoveShipToSystem systemName="SOL_SYSTEM" planetName="GATE_OSSWIN_S"/>""", "SOL_SYSTEM", "GATE_OSSWIN_S")]
    [InlineData("""<CommandSkeinTLoadSpaceSystem system="VARNHOLT_SYSTEM"/>""", "VARNHOLT_SYSTEM", "KLENDATHAR")]
    [InlineData("""<CommandMovePlayerToLocation><TargetLocation locationName="TANTON"/></CommandMovePlayerToLocation>""",
        "ALPHA_SYSTEM", "TANTON")]
    public void The_next_campaign_begins_where_a_story_has_put_the_ship(string commands, string system, string place)
    {
        Tell(commands + "<CommandSkeinOpenSpaceTravel/>");
        journey.ClickWhenReady("way out");
        journey.ComeBack();
        journey.ClickWhenReady("spacetravel");
        Assert.Equal((system, place), (Game.CurrentSpaceModuleD, Here));
    }

    [Fact]
    public void A_story_hands_a_planet_to_the_player()
    {
        // The planet is closed between being generated and being opened, so the last command has
        // to find TANTON and TANTON_CITY again without being given their names.
        Tell("""
            <CommandSkeinGeneratePlanet planetName="TANTON" nodeName="TANTON_CITY"/> <CommandClosePlanetaryTravel/>
            <CommandSkeinOpenPlanetaryTravel/>
            """);
        journey.AwaitMap();
        Assert.Equal((PlanetaryTravelManager.Instance, "TANTON", "TANTON_CITY"),
            (Game.ActiveManager, Game.CurrentGateId, Game.CurrentCityId));
    }

    [Theory]
    [InlineData("<CommandStartCutscene CutsceneTemplate='Cutscenes/Tick1'/>")]
    [InlineData("<CommandOpenDungeon dungeonAsset='DG_LOST'/><CommandCloseDungeon/>")]
    public void A_story_that_was_told_over_a_map_leads_back_onto_it(string commands)
    {
        // The story ends by asking for the HUB. Told over a map, that must not lead away to
        // another room: the map stays the active manager, with the HUB's buttons open over it.
        Tell(commands + "<CommandSkeinOpenHUB/>");
        journey.AwaitMap();
        Assert.Equal((SpaceTravelManager.Instance, "NEO_TOKEEO"), (Game.ActiveManager, Here));
        Assert.True(HUBManager.Instance.UI.IsOpen);
    }

    [Fact]
    public void Whoever_puts_off_a_fight_that_was_asked_for_over_a_map_is_back_there()
    {
        MissionManager.Instance.MainMission = new("QUEST_DEFAULT", "") { TargetLocations = [new("TANTON")] };
        Tell("<CommandSkeinStartBattle recipeID='CLASS_HEAVY_2'/>");
        journey.ClickWhenReady("GENERAL-OK");
        // Closing the setup window puts the fight off before it has begun. The party must then be
        // back on the map from which the story was started, although the mission points to TANTON.
        GroundCombatSetupManager.Instance.CloseWindow();
        journey.AwaitMap();
        Assert.Equal((SpaceTravelManager.Instance, "NEO_TOKEEO"), (Game.ActiveManager, Here));
    }

    [Theory]
    [InlineData("NEO_TOKEEO", "TANTON")]
    [InlineData("TANTON_CITY", "LAIR_TANTON_1")]
    public void A_duel_in_a_story_that_breaks_into_a_flight_is_fought_before_the_flight_goes_on(string from, string to)
    {
        var (planet, duel) = (PlanetaryTravelManager.Instance, SpaceCombatManager.Instance);
        // The second case takes place on a planet, so its map has to be opened over the space map
        // first. From there on both cases run through ITravelManager and share the same steps.
        if (from == "TANTON_CITY")
        {
            planet.Open(SystemModuleGenerator.Load("TANTON"), from, SpaceTravelManager.Unseen);
            journey.AwaitMap();
        }
        // Only the win block raises "won", so the count at the end tells that the duel was won and
        // that the story ran through just once.
        folder.WriteStory("DUEL", """
            <Block name="Start"><CommandStartSpaceBattle winBlock="Won"/></Block>
            <Block name="Won"><CommandIncrementInt key="won" value="1"/></Block>
            """);
        // Both maps get the hook, because either can be the one in flight. The flight's onEnd is
        // passed on as onFinish, so the ship moves again only when the whole story is over, not
        // just the duel.
        Space.NextMidStory = planet.NextMidStory = onEnd =>
        {
            Space.NextMidStory = planet.NextMidStory = null;        // one is enough for a flight
            StoryManager.Instance.StartScriptSkein("DUEL", onFinish: onEnd);
        };

        // Read after the planet may have been opened, so that it is the map on which the flight
        // really takes place.
        var map = (ITravelManager)Game.ActiveManager!;
        var goal = map.GetGate(to)!.GetNode()!.ID;
        map.ShipAgent.SetDestination(goal);
        journey.Game.RunUntil(() => duel.IsFighting, atMost: 20);
        duel.OnEnemyDie();
        journey.MuddleThrough(() => Game.ActiveManager == map);
        // Being back on the map is not enough, since the rest of the way is still to be flown.
        // Only without a path is currentNodeID compared with the goal.
        journey.Game.RunUntil(() => !map.ShipAgent.hasPath);
        Assert.Equal((goal, 1), (map.ShipAgent.currentNodeID, StoryPrefs.GetInt("won")));
    }

    [Fact]
    public void A_story_opens_a_dungeon_and_closes_it()
    {
        Set(TravelFlags.DungeonExplained);
        Tell("""<CommandOpenDungeon dungeonAsset="DG_LOST"/>""");
        journey.AwaitMap();
        Assert.Equal(DungeonTravelManager.Instance, Game.ActiveManager);
        // Closing is told as a second story, while the dungeon is the active manager, and is
        // checked by the dungeon's scene being switched off.
        Tell("<CommandCloseDungeon/>");
        Assert.False(DungeonTravelManager.Instance.Scene.Active);
    }

    [Fact]
    public void Who_looks_into_the_composer_in_a_dungeon_is_still_in_the_same_room()
    {
        Set(TravelFlags.DungeonExplained);
        Set(MissionFlags.MissionCreateTutorial);
        Tell("""<CommandOpenDungeon dungeonAsset="DG_LOST"/>""");
        journey.AwaitMap();
        var dungeon = DungeonTravelManager.Instance;
        // The room is noted before the composer takes over as active manager, because reopening
        // the dungeon must not put the party back at the entrance.
        var room = dungeon.ShipAgent.currentNodeID;

        journey.ClickWhenReady("createmission");
        Assert.Equal(MissionCreateManager.Instance, Game.ActiveManager);
        MissionCreateManager.Instance.CloseWindow();
        journey.AwaitMap();
        Assert.Equal((dungeon, room), (Game.ActiveManager, dungeon.ShipAgent.currentNodeID));
    }

    [Fact]
    public void A_mission_for_minerals_pins_a_deposit_that_is_not_mined_yet()
    {
        var planet = LookForMinerals();
        Assert.NotEmpty(planet.MineralNodesID);
        // The loop only counts the deposits; which one is mined is decided by the pin. Should a
        // mined deposit be pinned again, another would be left over, and the last update would
        // still show an icon.
        foreach (var _ in planet.MineralNodesID)
        {
            planet.UpdateMission();
            Assert.IsType<PlanetaryNodeMineral>(planet.GetPlanetaryMineralInNodeID(Pinned(planet).ID)).Mine();
        }
        planet.UpdateMission();
        Assert.Empty(planet.QuestIcons);
    }

    /// <summary>The objective says "land by crystals", so there have to be some.</summary>
    [Fact]
    public void Crystals_are_seen_from_afar_while_a_mission_wants_them()
    {
        var planet = LookForMinerals();
        // Visited nodes are left out because they may be known without the mission. The array
        // keeps the same deposits for the second check, which expects IsKnown to change as soon as
        // the mission is gone, without a call to UpdateMission.
        var deposits = planet.MineralNodesID.Select(id => planet.HexGenerator.Nodes[id]).Where(node => !node.Visited).ToArray();
        Assert.NotEmpty(deposits);
        Assert.All(deposits, deposit => Assert.True(deposit.IsKnown));

        MissionManager.Instance.MainMission = null;
        Assert.All(deposits, deposit => Assert.False(deposit.IsKnown));
    }

    /// <summary>
    /// The flag for crafting nodes is set before the planet is generated, and the mission comes
    /// last. Both callers first assert that there are deposits, since their later checks would pass
    /// on an empty list.
    /// </summary>
    PlanetaryTravelManager LookForMinerals()
    {
        Set(HubFlags.EnableCraftingNodes);
        Tell("""<CommandSkeinGeneratePlanet planetName="TANTON" nodeName="TANTON_CITY"/>""");
        MissionManager.Instance.MainMission = new() { Type = MissionType.CollectMaterial, TargetLocations = [new("TANTON")] };
        return PlanetaryTravelManager.Instance;
    }

    /// <summary>
    /// Fails unless exactly one icon is shown. The icon's target lies somewhere below the node, so
    /// the node is found by going up from it.
    /// </summary>
    static Orvane.TravelSystem.Graph.Node Pinned(PlanetaryTravelManager planet) =>
        Assert.Single(planet.QuestIcons).Target.GetAbove<Orvane.TravelSystem.Graph.Node>()!;

    /// <summary>
    /// The commands become the content of a single Start block, so they may use either kind of
    /// quotes. The method returns when the story no longer holds the table, and therefore suits
    /// only stories that end without an answer from the player.
    /// </summary>
    void Tell(string commands)
    {
        var id = $"TRIED_{told++}";
        folder.WriteStory(id, $"<Block name='Start'>{commands}</Block>");
        StoryManager.Instance.StartScriptSkein(id);
        journey.Game.RunUntil(() => !StoryManager.Instance.HoldsTheTable);
    }
}
