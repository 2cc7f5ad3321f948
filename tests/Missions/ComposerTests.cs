/*
 * Drives the mission composer by clicks on a running headless game and then compares the state of
 * the managers with what the clicks should have caused. xUnit builds the class anew for each test,
 * so a test starts with its own MissionTable on the bridge, and Dispose closes that game again.
 * Compose runs the whole path from the button to the start, while Take stops at one card so that
 * the choices in between can be checked. ReadOn then clicks the following story away until the hub
 * is free.
 */
using Engine.Ui;
using static Tests.MissionTable;

namespace Tests;

/// <summary>What the composer offers, asks and starts.</summary>
[Trait("Speed", "slow")]
public sealed class ComposerTests : IDisposable
{
    readonly MissionTable table = new();

    Journey Journey => table.Journey;
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;

    public void Dispose() => table.Dispose();

    [Fact]
    public void A_side_mission_is_only_given_up_after_a_question_and_leaves_nothing_behind()
    {
        // Leaves an escort running with its passenger aboard, so that there is something to give
        // up.
        FetchBarrel();
        table.Compose("MC_INTERCEPT", "NPC_KENT", "TANTON");
        // The last click of Compose is the one on the start button, and with a side mission
        // running it raises this question. No keeps the escort and leaves the composer open with
        // its choices, so one more click on start asks again.
        Journey.ClickWhenReady("GENERAL-NO");
        Assert.Equal(MissionType.Escort, Missions.SideMission!.Type);
        Journey.ClickWhenReady("MISSION_CREATE-RESUME-START_MISSION");
        Journey.ClickWhenReady("GENERAL-YES");
        table.ReadOn();
        Assert.Empty(Companions);
        Assert.Equal(3, Flying.Space.HexGenerator.TravelEnemies.Count(ship => ship.EnemyID == ""));

        table.Compose("MC_ESCORT", "NPC_BREADBOX", "TANTON", "MOSSBEARD");
        Journey.ClickWhenReady("GENERAL-YES");
        // No ReadOn comes before this line, since it would click away the very story whose id is
        // checked.
        Assert.Equal("ESCORT_BREADBOX_INTRONEXT", StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));
        Assert.DoesNotContain(Flying.Space.HexGenerator.TravelEnemies, ship => ship.EnemyID == "");
    }

    /// <summary>
    /// The party stands on the bridge. A mission that begins there tells its own story at once,
    /// while one that begins elsewhere first tells where to go.
    /// </summary>
    [Theory]
    [InlineData("Bridge", "OTHER_FIRST_EDITION")]           // it begins here
    [InlineData("MOSSBEARD", "OTHER_NEXTMISSIONSUB", "MOSSBEARD_CITY")]
    public void The_waiting_main_mission_is_taken_from_the_composer(string place, string told, params string[] spots)
    {
        Missions.NextMission = new() { TargetLocations = [new(place, spots)], NextMission = "OTHER_FIRST_EDITION" };
        table.Compose("MC_MAIN");
        Assert.Equal(told, StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));
        Assert.True(Missions is { NextMission: null, MainMission.NextMission: "OTHER_FIRST_EDITION" });
    }

    [Fact]
    public void The_composer_explains_itself_once_goes_back_and_offers_nobody_without_stories()
    {
        // The table starts with this flag among those it hands to OpenSystem, so it has to be
        // cleared before the explanation can play.
        StoryPrefs.SetBool(MissionFlags.MissionCreateTutorial, false);
        Composer.AddMissionCreateData("MC_ESCORT", 0, "NPC_NOBODY", null, true, 10);
        Journey.ClickWhenReady("createmission");
        table.Player.Wait(.5);
        Assert.False(table.Player.CanClick("GENERAL-OK"));
        // During the explanation Escape opens the settings instead of leaving the composer, and
        // the second press closes them.
        table.Player.Press(Key.Escape);
        Assert.True(SettingsManager.Instance.SettingsOpened);
        table.Player.Press(Key.Escape);
        Journey.ListenToTheEnd();

        Assert.DoesNotContain("MC_MAIN", Offered);
        table.Take("MC_ESCORT");
        Assert.Equal(["NPC_BREADBOX"], Offered);
        table.Take("NPC_BREADBOX");
        table.Take("TANTON");
        // TANTON was taken as the first place and is missing from the choices for the second.
        // Sorting keeps the order of the cards out of the comparison.
        Assert.Equal(["MOSSBEARD", "NEO_TOKEEO"], Offered.Order());
        Journey.ClickWhenReady("step 2");
        Assert.Contains("TANTON", Offered);

        table.Player.Press(Key.Escape);
        Assert.True(IsFree && HUBManager.Instance.CurrentHUB == HUB.Bridge);
        Journey.ClickWhenReady("createmission");
        Assert.False(StoryManager.Instance.HasStoryPlaying);
    }

    [Fact]
    public void A_mission_taken_beside_the_star_map_leads_back_to_the_bridge()
    {
        Journey.ClickWhenReady("spacetravel");
        table.Compose("MC_COLLECT", "NPC_ORAN", "TANTON");
        table.ReadOn();
        Assert.Equal(HUB.Bridge, HUBManager.Instance.CurrentHUB);
        Journey.ClickWhenReady("spacetravel");
        Journey.AwaitMap();
        Assert.Single(Flying.Space.QuestIcons);
    }

    [Fact]
    public void A_mission_taken_over_a_planet_leads_back_onto_its_map()
    {
        Journey.Land("TANTON");
        // Remembered before composing, because the map must come back with the ship on the same
        // node.
        var here = Planet.ShipAgent.currentNodeID;
        table.Compose("MC_COLLECT", "NPC_ORAN", "TANTON");
        table.ReadOn();
        Journey.AwaitMap();
        Assert.Equal((true, here, 3), (Planet.IsRunning, Planet.ShipAgent.currentNodeID, Planet.QuestIcons.Count));
        Journey.ClickWhenReady("createmission");
    }

    [Fact]
    public void Whoever_only_looks_into_the_composer_on_the_ground_stays_on_the_map()
    {
        Journey.Land("TANTON");
        Journey.ClickWhenReady("createmission");
        table.Player.Press(Key.Escape);
        Journey.AwaitMap();
        Assert.True(Planet.IsRunning);
    }

    /// <summary>
    /// Asked anew at each use, so it follows the step the composer is at.
    /// </summary>
    static string[] Offered => [.. Composer.GetNextParams().Select(option => option.ID)];
    static List<PartyMember> Companions => GameManager.Instance.SlotData.PlayerData.PartyMember ?? [];

    void FetchBarrel()
    {
        table.Compose("MC_ESCORT", "NPC_BREADBOX", "TANTON", "NEO_TOKEEO");
        table.ReadOn();
        table.GoTo("TANTON", "NODE_SPACEPORT_TANTON");
        Journey.ClickWhenReady("missionside");
        table.ReadOn();
    }
}
