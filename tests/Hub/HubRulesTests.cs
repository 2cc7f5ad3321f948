/*
 * Hands made-up situations to HubRules and reads back what it decided. CheckRightHUB writes into
 * the places column and CheckLeftHUB into the missions column, while AtTheDoor and StartsByItself
 * return their answers. At and Mission build the input, tests vary it using "with", and Offered
 * turns a column into one string to compare. The test framework creates a new instance for each
 * case, but several tests judge the same column repeatedly, so a check must also undo what the
 * previous one left behind.
 */
namespace Tests;

/// <summary>Which actions a hub offers where.</summary>
public sealed class HubRulesTests
{
    /// <summary>
    /// The expected strings list actions in the order of these keys, so moving a key here changes
    /// what the tests must expect.
    /// </summary>
    readonly HUBColumn places =
        Column("spacetravel planetarytravel hiddenplanetary planetland spaceshipboard formation cryochambers metashop "
        + "timechamber doorsealed combat medbay shop scanning npctalk weaponmaster scanmaster");
    readonly HUBColumn missions = Column("createmission mainmission classmission sidemission");

    /// <summary>
    /// The actions do nothing when clicked, because only the state that the rules give them matters
    /// here.
    /// </summary>
    static HUBColumn Column(string keys)
    {
        var column = new HUBColumn();
        foreach (var key in keys.Split(' ')) column.Add(key, new(key, () => { }));
        return column;
    }

    /// <summary>
    /// Flags are matched as whole names, separated by single spaces. PlanetMap is TANTON unless a
    /// test replaces it, which matters when a mission's target is compared with the planet the
    /// party is on.
    /// </summary>
    static HubSituation At(HUB kind, string gate, string city, string flags) =>
        new() { Kind = kind, Gate = gate, City = city, Flag = flags.Split(' ').Contains, PlanetMap = "TANTON" };

    /// <summary>
    /// A mission has one target place. Without spots it names only the place; with spots it wants
    /// those points there. QuestNameId is fixed, so that a test can recognise it in LeadsToId.
    /// </summary>
    static MissionInfo Mission(MissionGroup group, MissionType type, string place, params string[] spots) =>
        new() { Group = group, Type = type, QuestNameId = "name", TargetLocations = [new(place, spots)] };

    /// <summary>What is offered; a star marks what is lit, because a mission wants it.</summary>
    static string Offered(HUBColumn column) =>
        string.Join(' ', column.Where(action => action.Enable).Select(action => action.ID + (action.IsLit ? "*" : "")));

    /// <summary>
    /// The sealed door and the time chamber replace each other: enableTimeChamber swaps doorsealed
    /// for timechamber, and hasTimeChamberMission lights whichever of the two is offered. On land,
    /// planetarytravel appears only in the spaceport row that has afterFirstQuest.
    /// </summary>
    [Theory]
    [InlineData(HUB.Bridge, "Bridge", "", "", "spacetravel formation doorsealed")]
    [InlineData(HUB.Bridge, "Bridge", "", "hasTimeChamberMission", "spacetravel formation doorsealed*")]
    [InlineData(HUB.Bridge, "Bridge", "", "enableTimeChamber hasTimeChamberMission enableCryoChambers",
        "spacetravel formation cryochambers timechamber*")]
    [InlineData(HUB.Land, "TANTON", "NODE_SPACEPORT_TANTON", "afterFirstQuest", "planetarytravel spaceshipboard formation medbay")]
    [InlineData(HUB.Land, "TANTON", "NODE_SPACEPORT_TANTON", "enableFallenShip", "formation medbay")]       // she lies in a hole
    [InlineData(HUB.Land, "MOSSBEARD", "NODE_SHIP_GRAVEYARD", "", "formation")]                              // the first quest comes first
    [InlineData(HUB.Travel, "TANTON", "", "afterFirstQuest", "")]
    public void Every_place_offers_its_own(HUB kind, string gate, string city, string flags, string offered)
    {
        HubRules.CheckRightHUB(places, At(kind, gate, city, flags));
        Assert.Equal(offered, Offered(places));
    }

    [Fact]
    public void A_planet_below_the_ship_can_be_landed_on_and_missions_show_the_way()
    {
        // The ship orbits TANTON, so the main quest lights the landing, while the side quest to
        // MOSSBEARD needs space travel. Each action takes the group of the mission it serves.
        var here = At(HUB.Bridge, "Bridge", "", "") with
        {
            OrbitedPlanet = "TANTON",
            Missions = [Mission(MissionGroup.SideQuest, MissionType.Reach, "MOSSBEARD"),
                Mission(MissionGroup.MainQuest, MissionType.Reach, "TANTON")],
        };
        HubRules.CheckRightHUB(places, here);
        Assert.Equal("spacetravel* planetland* formation doorsealed", Offered(places));
        Assert.Equal((MissionGroup.SideQuest, MissionGroup.MainQuest),
            (places["spacetravel"].MissionGroup, places["planetland"].MissionGroup));
        Assert.Equal("name", places["planetland"].LeadsToId);

        // The same column is judged again without missions, so the id left by the first check has
        // to be cleared.
        HubRules.CheckRightHUB(places, here with { Missions = [] });
        Assert.Equal("", places["planetland"].LeadsToId);
    }

    /// <summary>
    /// OrbitsJumpGate decides the title and not the planet's name, which is the same in both rows.
    /// </summary>
    [Theory]
    [InlineData(true, "TRAVEL-JUMP")]
    [InlineData(false, "HUB-SHIPDESCEND-TITLE")]
    public void Nobody_lands_on_a_gate(bool isGate, string title)
    {
        HubRules.CheckRightHUB(places, At(HUB.Bridge, "Bridge", "", "") with { OrbitedPlanet = "GATE_KELVORN", OrbitsJumpGate = isGate });
        Assert.Equal(title, places["planetland"].TooltipTitleId);
    }

    [Fact]
    public void From_a_town_the_ship_is_the_short_way_to_another_planet()
    {
        // The target TANTON differs from PlanetMap, which is MOSSBEARD, so walking over this
        // planet does not lead there and the ship is lit instead.
        var abroad = Mission(MissionGroup.MainQuest, MissionType.Reach, "TANTON");
        var town = At(HUB.Land, "MOSSBEARD", "TOWN", "afterFirstQuest") with
        {
            CameByPlanet = true,
            PlanetMap = "MOSSBEARD",
            Missions = [abroad],
            PriorityMission = abroad,
        };
        HubRules.CheckRightHUB(places, town);
        Assert.Equal("planetarytravel spaceshipboard* formation", Offered(places));

        // With the ship out of reach, the light moves to planetarytravel, so the mission still has
        // a way that is lit.
        HubRules.CheckRightHUB(places, town with { Flag = flag => flag is "afterFirstQuest" or "enableFallenShip" });
        Assert.Equal("planetarytravel* formation", Offered(places));       // the ship lies in a hole

        // The hunt lies on another map as well, so both missions need the ship. The button takes
        // the main quest's group although the hunt is first in the list, but IsWayTo still finds
        // the side quest.
        var hunt = Mission(MissionGroup.SideQuest, MissionType.Hunt, "OPEN_LATE", "LAIR");
        HubRules.CheckRightHUB(places, town with { Missions = [hunt, abroad] });
        Assert.Equal("planetarytravel spaceshipboard* formation", Offered(places));
        Assert.True(places["spaceshipboard"] is { MissionGroup: MissionGroup.MainQuest } ship && ship.IsWayTo(MissionGroup.SideQuest));

        // CAVE is on this planet but is not the TOWN where the party stands, so the side quest
        // lights planetarytravel. The main quest keeps the ship, and neither takes over the
        // other's button.
        var nearby = Mission(MissionGroup.SideQuest, MissionType.Reach, "MOSSBEARD", "CAVE");
        HubRules.CheckRightHUB(places, town with { Missions = [nearby, abroad] });
        Assert.Equal("planetarytravel* spaceshipboard* formation", Offered(places));
        Assert.Equal((MissionGroup.SideQuest, MissionGroup.MainQuest),
            (places["planetarytravel"].MissionGroup, places["spaceshipboard"].MissionGroup));
    }

    [Theory]
    [InlineData(true, "planetarytravel formation scanning*")]
    [InlineData(false, "planetarytravel* formation")]       // dug up: the next one is somewhere else
    public void At_a_deposit_only_the_scan_leads_on(bool hasDeposit, string offered)
    {
        // Only HasDeposit differs between the rows. With a deposit the scan is lit and
        // planetarytravel stays dark; without one the scan is not offered and the light passes to
        // planetarytravel.
        HubRules.CheckRightHUB(places, At(HUB.Land, "MOSSBEARD", "", "afterFirstQuest enableCraftingNodes") with
        {
            CameByPlanet = true,
            HasDeposit = hasDeposit,
            Missions = [Mission(MissionGroup.MainQuest, MissionType.CollectMaterial, "MOSSBEARD", "MOSSBEARD_CITY")],
        });
        Assert.Equal(offered, Offered(places));
    }

    /// <summary>Until its chapter has begun, the pods are lit and the mission itself comes second.</summary>
    [Theory]
    [InlineData("", "cryochambers*", true)]
    [InlineData("fullTable", "cryochambers", false)]
    [InlineData("CHAPTER_seen", "cryochambers", false)]
    public void A_fourth_player_is_fetched_before_a_chapter_for_four(string flags, string pods, bool comesLater)
    {
        // The chapter counts as begun when a flag made of NextMission and "_seen" is set, here
        // CHAPTER_seen.
        var mission = Mission(MissionGroup.MainQuest, MissionType.Reach, "Bridge");
        (mission.CurrentObjective, mission.NextMission) = ("SEAT", "CHAPTER");
        // enableCryoChambers is set in all rows, so the pods are always offered and only their
        // light changes.
        var here = At(HUB.Bridge, "Bridge", "", "enableCryoChambers " + flags) with
        {
            NextChapterNeedsFullTable = true,
            Missions = [mission],
            PriorityMission = mission,
        };
        // Both columns are judged from the same situation, since the pods on the right and the
        // mission on the left must agree on which comes first.
        HubRules.CheckRightHUB(places, here);
        HubRules.CheckLeftHUB(missions, here);
        Assert.Equal($"spacetravel formation {pods} doorsealed", Offered(places));
        // The mission stays a button even while it has to wait; only GoesOnHere is withdrawn.
        Assert.Equal((false, !comesLater), (missions["mainmission"].NoButton, missions["mainmission"].GoesOnHere));
    }

    [Fact]
    public void At_the_mouth_of_a_dungeon_the_way_down_is_lit_and_not_the_way_over_the_planet()
    {
        // The mission's spot is the CAVE where the party already stands, so the only way on is
        // down, and planetarytravel is offered without light.
        HubRules.CheckRightHUB(places, At(HUB.Land, "MOSSBEARD", "CAVE", "afterFirstQuest") with
        {
            CameByPlanet = true,
            HasWayDown = true,
            Missions = [Mission(MissionGroup.MainQuest, MissionType.Infiltrate, "MOSSBEARD", "CAVE")],
        });
        Assert.Equal("planetarytravel hiddenplanetary* formation", Offered(places));
    }

    [Fact]
    public void Where_a_planet_is_entered_from_above_a_side_mission_lights_the_way_in()
    {
        // The chapter waits on the bridge and lights the ship, while the side mission on CRUMB
        // lights the hidden way. HiddenTravel makes the flag for this one planet.
        var chapter = Mission(MissionGroup.MainQuest, MissionType.Reach, "Bridge");
        HubRules.CheckRightHUB(places, At(HUB.Land, "CRUMB", "", HubFlags.HiddenTravel("CRUMB")) with
        {
            OverSpace = true,
            HasHiddenWay = true,
            Missions = [chapter, Mission(MissionGroup.SideQuest, MissionType.Collect, "CRUMB")],
            PriorityMission = chapter,
        });
        Assert.Equal("hiddenplanetary* spaceshipboard* formation", Offered(places));
        Assert.Equal((MissionGroup.SideQuest, MissionGroup.MainQuest),
            (places["hiddenplanetary"].MissionGroup, places["spaceshipboard"].MissionGroup));
    }

    [Fact]
    public void A_scan_is_lit_in_the_colour_of_the_mission_that_wants_it()
    {
        // The side quest is at the very spot where the party stands, the main quest on another
        // planet. The scan therefore takes the side quest's group, although a main quest is
        // present.
        HubRules.CheckRightHUB(places, At(HUB.Land, "MOSSBEARD", "CAVE", "") with
        {
            Missions = [Mission(MissionGroup.SideQuest, MissionType.Collect, "MOSSBEARD", "CAVE"),
                Mission(MissionGroup.MainQuest, MissionType.Reach, "TANTON", "PORT")],
        });
        Assert.Equal(MissionGroup.SideQuest, places["scanning"].MissionGroup);
    }

    /// <summary>
    /// A deposit needs enableCraftingNodes and gives a scan without light. A mission on the spot
    /// needs neither deposit nor flag, and lights it.
    /// </summary>
    [Theory]
    [InlineData(false, true, "", "")]                                   // minerals, but nobody has taught us
    [InlineData(false, true, "enableCraftingNodes", "scanning")]
    [InlineData(false, false, "enableCraftingNodes", "")]
    [InlineData(true, false, "", "scanning*")]                          // a mission looks for something here
    public void Scans_need_minerals_or_a_mission(bool mission, bool deposit, string flags, string offered)
    {
        var here = At(HUB.Land, "MOSSBEARD", "CAVE", flags) with
        {
            HasDeposit = deposit,
            Missions = mission ? [Mission(MissionGroup.SideQuest, MissionType.Collect, "MOSSBEARD", "CAVE")] : [],
        };
        HubRules.CheckRightHUB(places, here);
        // Formation is taken out so that the rows name only the scan: "formation scanning*"
        // becomes "scanning*" once the space left in front is trimmed.
        Assert.Equal(offered, Offered(places).Replace("formation", "").Trim());
    }

    /// <summary>Whatever kind of mission it is, and whatever the story wants here meanwhile.</summary>
    [Theory]
    [InlineData("STATION", "", MissionGroup.MainQuest, "STATION", "spaceshipboard formation")]
    [InlineData("STATION", "", MissionGroup.MainQuest, "TANTON", "spaceshipboard* formation")]
    [InlineData("CRUMB", "NODE_SPACEPORT_CRUMB", MissionGroup.ClassQuest, "Bridge", "planetarytravel* spaceshipboard* formation medbay")]
    [InlineData("CRUMB", "NODE_SPACEPORT_CRUMB", MissionGroup.ClassQuest, "TANTON", "planetarytravel* spaceshipboard* formation medbay")]
    [InlineData("CRUMB", "NODE_SPACEPORT_CRUMB", MissionGroup.SideQuest, "TANTON", "planetarytravel* spaceshipboard* formation medbay")]
    [InlineData("CRUMB", "TOWN", MissionGroup.ClassQuest, "TANTON", "planetarytravel spaceshipboard* formation")]
    [InlineData("CRUMB", "TOWN", MissionGroup.ClassQuest, "Bridge", "planetarytravel spaceshipboard* formation")]
    public void The_way_aboard_is_lit_when_a_mission_lies_elsewhere(
        string gate, string city, MissionGroup group, string target, string offered)
    {
        // Rows with a city stand on the planet and get a second, main mission in TOWN as the
        // priority; rows without one are over space and have only the mission under test.
        var isOnPlanet = city != "";
        // This mission accounts for the light on planetarytravel in the spaceport rows. In the
        // TOWN rows the party has already arrived, so it lights nothing.
        var inTown = Mission(MissionGroup.MainQuest, MissionType.Reach, "CRUMB", "TOWN");
        var mission = Mission(group, MissionType.Reach, target);
        HubRules.CheckRightHUB(places, At(HUB.Land, gate, city, "afterFirstQuest") with
        {
            OverSpace = !isOnPlanet,
            CameByPlanet = isOnPlanet,
            PlanetMap = "CRUMB",
            Missions = isOnPlanet ? [mission, inTown] : [mission],
            PriorityMission = isOnPlanet ? inTown : mission,
        });
        Assert.Equal(offered, Offered(places));
        // Where the gate is the target itself the ship stays dark, so there is no group to
        // compare.
        if (gate != target) Assert.Equal(group, places["spaceshipboard"].MissionGroup);
    }

    /// <summary>A mission that can go on here is a button; any other only tells about itself.</summary>
    [Theory]
    [InlineData(HUB.Land, MissionType.Reach, "CAVE", false, "", true)]
    [InlineData(HUB.Land, MissionType.Reach, "PORT", false, "", false)]          // the wrong spot
    [InlineData(HUB.Land, MissionType.Hunt, "CAVE", false, "", false)]
    [InlineData(HUB.Land, MissionType.Reach, "CAVE", true, "", false)]           // enemies first
    [InlineData(HUB.Travel, MissionType.Reach, "CAVE", false, "", false)]
    [InlineData(HUB.Land, MissionType.Reach, "CAVE", false, "hasTimeChamberMission", false)]
    public void Missions_go_on_where_they_lead(HUB kind, MissionType type, string spot, bool enemies, string flags, bool clickable)
    {
        var mission = Mission(MissionGroup.MainQuest, type, "MOSSBEARD", spot);
        // A single enemy left to defeat is enough to stop the mission from going on.
        if (enemies) mission.EnemiesToDefeat.Add(new());
        HubRules.CheckLeftHUB(missions, At(kind, "MOSSBEARD", "CAVE", flags) with { Missions = [mission] });
        // The mission is shown in each row. Special and the button go together: a mission that
        // cannot go on loses both and remains as information.
        Assert.Equal((true, clickable, clickable),
            (missions["mainmission"].Enable, missions["mainmission"].Special, !missions["mainmission"].NoButton));
    }

    [Theory, InlineData("CAVE", "OBJECTIVE_HERE"), InlineData("PORT", "OBJECTIVE_DEFAULT_SPOT")]
    public void The_next_stop_is_not_announced_to_those_who_are_there(string spot, string told)
    {
        var mission = Mission(MissionGroup.MainQuest, MissionType.Reach, "MOSSBEARD", spot);
        // The ending of the objective's id depends on the spot: at CAVE "_DEFAULT" turns into
        // "_HERE", while for PORT "_SPOT" is added to the id.
        mission.CurrentObjective = "OBJECTIVE_DEFAULT";
        HubRules.CheckLeftHUB(missions, At(HUB.Land, "MOSSBEARD", "CAVE", "") with { Missions = [mission] });
        Assert.Equal(told, missions["mainmission"].ObjectiveId);
    }

    /// <summary>
    /// The second value is the flag to remember once the story is heard, and null means there is
    /// nothing new to remember. In the last row timeChamberVisitedLinker alone is enough for the
    /// generic story, even without timeChamberVisitedDM.
    /// </summary>
    [Theory]
    [InlineData("", "SPACESHIP_SEALED_DOOR", "timeChamberVisitedDM")]
    [InlineData("timeChamberVisitedDM", "SPACESHIP_SEALED_DOOR_GENERIC", null)]
    [InlineData("timeChamberVisitedDM hasLinker", "SPACESHIP_SEALED_DOOR_LINKER", "timeChamberVisitedLinker")]      // news
    [InlineData("hasLinker timeChamberVisitedLinker", "SPACESHIP_SEALED_DOOR_GENERIC", null)]
    public void The_door_tells_everything_once(string flags, string story, string? heard) =>
        Assert.Equal((story, heard), HubRules.AtTheDoor(flags.Split(' ').Contains));

    [Fact]
    public void Of_several_missions_that_begin_by_themselves_the_main_one_does()
    {
        // The side quest comes first in the array, so taking simply the first mission would fail.
        var all = new[] { MissionGroup.SideQuest,
            MissionGroup.MainQuest }.Select(group => Mission(group, MissionType.Reach, "Bridge")).ToArray();
        foreach (var mission in all) mission.StartMissionAutomatically = true;
        Assert.Same(all[1], HubRules.StartsByItself(At(HUB.Bridge, "Bridge", "", "") with { Missions = all }));
        // The same missions do not start while travelling, so the kind of hub counts as well as
        // the mission's own wish.
        Assert.Null(HubRules.StartsByItself(At(HUB.Travel, "Bridge", "", "") with { Missions = all }));
    }

    [Fact]
    public void A_mission_can_be_fought_before_the_first_quest_is_over()
    {
        var mission = Mission(MissionGroup.MainQuest, MissionType.Reach, "MOSSBEARD", "CAVE");
        // Enemies at the spot are not enough for combat; the mission must also name enemies to
        // defeat.
        var here = At(HUB.Land, "MOSSBEARD", "CAVE", "") with { HasEnemies = true, Missions = [mission] };
        HubRules.CheckRightHUB(places, here);
        Assert.Equal("formation", Offered(places));

        // The situation holds this same mission object, so the added enemy is seen by the next
        // check without building a new situation.
        mission.EnemiesToDefeat.Add(new());
        HubRules.CheckRightHUB(places, here);
        Assert.Equal("formation combat*", Offered(places));
    }

    [Theory, InlineData(false, "createmission*"), InlineData(true, "createmission")]
    public void The_next_chapter_calls_only_while_no_mission_runs_even_one_without_a_place(bool running, string offered)
    {
        // The running mission is empty, with no target place. That it exists is enough to put out
        // the light, while createmission itself stays on offer.
        var here = At(HUB.Bridge, "Bridge", "", "") with { NextChapterWaits = true, PriorityMission = running ? new() : null };
        HubRules.CheckLeftHUB(missions, here);
        Assert.Equal(offered, Offered(missions));
    }
}
