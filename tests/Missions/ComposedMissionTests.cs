using Engine.Ui;
using Orvane.Core;
using Orvane.Inventory;
using Orvane.Mission;
using Orvane.TravelSystem;
using static Tests.MissionTable;

namespace Tests;

/// <summary>Every kind of mission, from the composer to its reward, with a break in the middle.</summary>
public sealed class ComposedMissionTests : IDisposable
{
    const string Hare = "ENEMY-DUST_HARE", Bunny = "ENEMY-DUST_BUNNY";

    readonly MissionTable table = new();

    Journey Journey => table.Journey;
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;

    public void Dispose() => table.Dispose();

    [Fact]
    public void A_hunt_is_lost_then_won_and_makes_its_choices_old_news()
    {
        table.Compose("MC_HUNT", "NPC_VAL", "TANTON", Hare);
        table.ReadOn();
        var pack = StoryPrefs.GetInt(MissionFlags.HuntMinionCount);
        table.GoTo("TANTON", "LAIR_TANTON_1");
        table.Fight(win: false, Hare);
        table.GoTo("TANTON", "LAIR_TANTON_1");
        table.Fight(win: true, Hare, Bunny);
        Assert.Equal("HUNT_VAL_OBJECTIVE2", Missions.SideMission!.CurrentObjective);

        table.TakeABreak();
        for (var left = pack; Missions.SideMission != null; table.Fight(win: true, Bunny))
        {
            Assert.InRange(StoryPrefs.GetInt(MissionFlags.HuntMinionCount), 1, left - 1);       // a bunny may call a second, which counts
            left = StoryPrefs.GetInt(MissionFlags.HuntMinionCount);
        }
        AssertPaid(credits: 15, reputation: 40);
        Assert.Equal((1, 15), (StoryPrefs.GetInt("mc-NPC_VAL"), StoryPrefs.GetInt("mc-NPC_ORAN")));
    }

    [Fact]
    public void Things_are_collected_at_spots_that_never_run_out()
    {
        table.Compose("MC_COLLECT", "NPC_ORAN", "TANTON");
        table.ReadOn();
        for (var scans = 0; Missions.SideMission is { } mission; scans++)
        {
            Assert.True(scans < 20);
            Journey.Land("TANTON");
            var spot = mission.TargetLocations![0].SubLocationNames[0];
            Walking.GoDownAt(Planet.HexGenerator.ActiveNodes.First(id => Planet.HexGenerator.Nodes[id].NodeName == spot));
            Journey.ClickWhenReady("scanning");
            Journey.MuddleThrough(() => StoryManager.Instance.HasStoryPlaying, atMost: 100);
            table.ReadOn();
            if (scans == 0 && Missions.SideMission != null) table.TakeABreak();
        }
        AssertPaid(credits: 15, reputation: 30);
        Assert.False(InventoryManager.Instance.HasItem(StoryPrefs.GetString(MissionFlags.CollectItem)!));
    }

    [Fact]
    public void The_barrel_comes_along_from_one_planet_to_another()
    {
        FetchBarrel();
        table.GoTo("TANTON", "LAIR_TANTON_1");
        table.Fight(win: false, Bunny);
        table.TakeABreak();
        Assert.Equal("PARTY-BARREL", Assert.Single(Companions).PartyID);

        table.GoTo("NEO_TOKEEO", StoryPrefs.GetString(MissionFlags.EscortSubLocation2)!);
        Journey.ClickWhenReady("missionside");
        table.ReadOn();
        AssertPaid(credits: 25, reputation: 40);
        Assert.Empty(Companions);
    }

    [Fact]
    public void Ships_are_intercepted_and_are_all_back_after_a_break()
    {
        table.Compose("MC_INTERCEPT", "NPC_KENT", "NEO_TOKEEO");
        table.ReadOn();
        Journey.ClickWhenReady("spacetravel");
        Duel(win: false);
        Duel(win: true);
        Assert.Equal(2, Quarry.Length);

        table.TakeABreak();
        Journey.ClickWhenReady("spacetravel");
        for (var left = 3; left > 0; left--)
        {
            Journey.AwaitMap();
            Assert.Equal((left, left), (Quarry.Length, Flying.Space.QuestIcons.Count));
            Duel(win: true);
        }
        AssertPaid(credits: 25, reputation: 30);
    }

    [Fact]
    public void A_side_mission_is_only_given_up_after_a_question_and_leaves_nothing_behind()
    {
        FetchBarrel();
        table.Compose("MC_INTERCEPT", "NPC_KENT", "TANTON");
        Journey.ClickWhenReady("GENERAL-NO");
        Assert.Equal(MissionType.Escort, Missions.SideMission!.Type);
        Journey.ClickWhenReady("MISSION_CREATE-RESUME-START_MISSION");
        Journey.ClickWhenReady("GENERAL-YES");
        table.ReadOn();
        Assert.Empty(Companions);
        Assert.Equal(3, Flying.Space.HexGenerator.TravelEnemies.Count(ship => ship.EnemyID == ""));

        table.Compose("MC_ESCORT", "NPC_BREADBOX", "TANTON", "MOSSBEARD");
        Journey.ClickWhenReady("GENERAL-YES");
        Assert.Equal("ESCORT_BREADBOX_INTRONEXT", StoryManager.IdOf(StoryManager.Instance.CurrentFlowchart!));
        Assert.DoesNotContain(Flying.Space.HexGenerator.TravelEnemies, ship => ship.EnemyID == "");
    }

    [Fact]
    public void The_class_mission_survives_giving_up_a_defeat_and_a_break_and_frees_its_class()
    {
        table.Compose("MC_CLASS", "CLASS-HEAVY");
        table.ReadOn();
        table.Compose("MC_CLASS", "CLASS-HEAVY");
        Journey.ClickWhenReady("GENERAL-YES");
        table.ReadOn();
        StoryPrefs.SetBool("CHARKADAN", true);
        Journey.OpenSystem("OUTER_RIM", "CHARKADAN");
        foreach (var (place, win) in new[] { ("CHARKADAN_CITY", false), ("CHARKADAN_CITY", true), ("CHARKADAN_CAFE", true) })
        {
            Assert.True(GameManager.Instance.GameData.BlockedClasses.HasFlag(Classes.Heavy));
            table.GoTo("CHARKADAN", place);
            Journey.ClickWhenReady("missionclass");
            table.EndFight(win);
            table.TakeABreak();
        }
        Assert.Null(Missions.ClassMission);
        Assert.False(GameManager.Instance.GameData.BlockedClasses.HasFlag(Classes.Heavy));
        Assert.True(InventoryManager.Instance.HasItem("ITM-OrbHeavy1"));
        Journey.ClickWhenReady("createmission");
        Assert.DoesNotContain("MC_CLASS", Offered);
    }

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
        StoryPrefs.SetBool(MissionFlags.MissionCreateTutorial, false);
        Composer.AddMissionCreateData("MC_ESCORT", 0, "NPC_NOBODY", null, true, 10);
        Journey.ClickWhenReady("createmission");
        table.Player.Wait(.5);
        Assert.False(table.Player.CanClick("GENERAL-OK"));
        Journey.ListenToTheEnd();

        Assert.DoesNotContain("MC_MAIN", Offered);
        table.Take("MC_ESCORT");
        Assert.Equal(["NPC_BREADBOX"], Offered);
        table.Take("NPC_BREADBOX");
        table.Take("TANTON");
        Assert.Equal(["MOSSBEARD", "NEO_TOKEEO"], Offered.Order());
        Journey.ClickWhenReady("step 2");
        Assert.Contains("TANTON", Offered);

        table.Player.Press(Key.Escape);
        Assert.True(IsFree && HUBManager.Instance.CurrentHUB == HUB.Bridge);
        Journey.ClickWhenReady("createmission");
        Assert.False(StoryManager.Instance.HasStoryPlaying);
    }

    [Theory]
    [InlineData(false, HUB.Bridge, "spacetravel")]
    [InlineData(true, HUB.Land, "planetarytravel")]
    public void A_mission_taken_beside_a_map_leaves_a_way_back_onto_it(bool onPlanet, HUB hub, string way)
    {
        if (onPlanet) Journey.Land("TANTON");
        else Journey.ClickWhenReady("spacetravel");
        table.Compose("MC_COLLECT", "NPC_ORAN", "TANTON");
        table.ReadOn();
        Assert.Equal(hub, HUBManager.Instance.CurrentHUB);
        Journey.ClickWhenReady(way);
        Journey.AwaitMap();
        Assert.Equal(onPlanet ? 3 : 1, onPlanet ? Planet.QuestIcons.Count : Flying.Space.QuestIcons.Count);
    }

    static string[] Offered => [.. Composer.Options().Select(option => option.ID)];
    static List<PartyMember> Companions => GameManager.Instance.SlotData.PlayerData.PartyMember ?? [];
    static TravelEnemy[] Quarry => Array.FindAll(TravelEnemy.EnabledEnemies, ship => ship.EnemyID == "");

    void FetchBarrel()
    {
        table.Compose("MC_ESCORT", "NPC_BREADBOX", "TANTON", "NEO_TOKEEO");
        table.ReadOn();
        table.GoTo("TANTON", "NODE_SPACEPORT_TANTON");
        Journey.ClickWhenReady("missionside");
        table.ReadOn();
    }

    void Duel(bool win)
    {
        if (HUBManager.Instance.CurrentHUB == HUB.Bridge) Journey.ClickWhenReady("spacetravel");
        Journey.AwaitMap();
        var ship = Quarry.First(ship => ship.HexAgent.currentNodeID != Flying.Space.ShipAgent.currentNodeID);
        Journey.SetOffFor(Flying.Space.HexGenerator.Nodes[ship.HexAgent.currentNodeID].NodeName);
        table.Game.RunUntil(() => GameManager.Instance.ActiveManager == DuelTable.Duel);
        table.Player.Wait(2);
        if (win) DuelTable.Duel.OnEnemyDie();
        else DuelTable.Duel.OnPlayerDie();
        table.Game.RunUntil(() => GameManager.Instance.ActiveManager != DuelTable.Duel);
        Journey.MuddleThrough(() => GameManager.Instance.ActiveManager is not ResultManager);
        table.ReadOn();
    }

    static void AssertPaid(int credits, int reputation)
    {
        Assert.Null(Missions.SideMission);
        Assert.Equal((credits, reputation), (MissionStartManager.Instance.Gold, MissionStartManager.Instance.Reputation));
        Assert.Equal("", Journey.Campaign.LoadedMissionEventGroups);
        Assert.True(IsFree);
    }
}
