/*
 * Drives the star map as a player would, by clicking named buttons and places, and checks which
 * manager is active and where the ship stands after each step. Most tests begin with
 * journey.OpenSystem, fly with FlyTo, which ends at the goal, or SetOffFor, which leaves the ship
 * under way, and go back to the bridge with "way out". The map is entered again with
 * "spacetravel", so changes made on the bridge are tested on a reopened map. The static Mission
 * helper is also used by the other travel tests.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Ui;
using static Tests.Flying;

namespace Tests;

/// <summary>From the bridge to the stars, down to a planet and back, by mouse.</summary>
[Trait("Speed", "slow")]
public sealed class StarMapTests : IDisposable
{
    readonly Journey journey = new();

    static GameManager Game => GameManager.Instance;
    Player Player => journey.Player;

    public void Dispose() => journey.Dispose();

    [Fact]
    public void The_party_flies_jumps_lands_and_comes_back_aboard()
    {
        journey.OpenSystem(flags: "GATE_KELVORN");
        Player.Click("way out");
        Assert.Equal((HUBManager.Instance, HUB.Bridge), (Game.ActiveManager, HUBManager.Instance.CurrentHUB));
        journey.ClickWhenReady("spacetravel");

        journey.FlyTo("GATE_KELVORN");
        journey.ClickWhenReady("TRAVEL-JUMP");
        journey.AwaitMap();
        // The jump changes the system and the place together: whoever leaves by GATE_KELVORN
        // arrives at GATE_ALPHA_K, the gate that leads back.
        Assert.Equal(("KELVORN_SYSTEM", "GATE_ALPHA_K"), (Game.CurrentSpaceModuleD, Here));

        journey.FlyTo("FORBIDDEN");
        journey.ClickWhenReady("TRAVEL-LAND");
        journey.Game.RunUntil(() => HUBManager.Instance.UI.IsOpen, atMost: 4);
        Assert.Equal((HUB.Land, "FORBIDDEN", "NODE_SPACEPORT_FORBIDDEN"),
            (HUBManager.Instance.CurrentHUB, Game.CurrentGateId, Game.CurrentCityId));

        journey.ClickWhenReady("shiprecall");
        journey.ClickWhenReady("spacetravel");
        journey.AwaitMap();
        // Recalling the ship ends the stay in the city but not at the planet, so the map opens
        // with the ship still at FORBIDDEN.
        Assert.Equal(("FORBIDDEN", ""), (Here, Game.CurrentCityId));
    }

    [Fact]
    public void On_a_hidden_planet_the_party_lands_before_it_finds_the_way_in()
    {
        journey.OpenSystem("SOL_SYSTEM", "PLUTO", "PLUTO", "PLUTO_HIDDENTRAVEL");
        journey.ClickWhenReady("land");
        // The first landing leads to a scenario on the surface instead of the spaceport. The city
        // is entered only through "enterunderground", and the ship can be recalled from either
        // side of that step.
        Assert.Equal("PLUTO_SURFACE", ScenarioManager.Instance.CurrentScenarioId);
        journey.Game.RunUntil(() => Player.CanClick("shiprecall"), atMost: 2);

        journey.ClickWhenReady("enterunderground");
        journey.Game.RunUntil(() => Game.CurrentCityId == "NODE_SPACEPORT_PLUTO" && HUBManager.Instance.UI.IsOpen, atMost: 5);
        journey.ClickWhenReady("shiprecall");
        journey.ClickWhenReady("spacetravel");
    }

    [Fact]
    public void The_Backlog_wades_towards_the_Lamp_until_it_is_pulled_off_the_sky()
    {
        journey.OpenSystem("SOL_SYSTEM", "SOL_EARTH");
        Assert.Equal("", Seen());
        Assert.Equal("Far", Seen("EP6_A_BACKLOG_001_won"));
        Assert.Equal("Near", Seen("EP6_A_BACKLOG_002_2_won"));
        Assert.Equal("", Seen("EP6_E_MIDNIGHT_001_seen"));

        // Flags add up from call to call, so each line continues the story of the one before. The
        // names of all matching sights are joined, so two stages visible at once would give
        // "FarNear" and fail.
        string Seen(params string[] news)
        {
            foreach (var flag in news) StoryPrefs.SetBool(flag, true);
            Player.Wait(.2);
            return string.Concat(journey.World.FindAll<MapSight>()
                .Where(sight => sight.key == "SIGHT-BACKLOG").Select(sight => sight.Owner.Parent!.Name));
        }
    }

    [Fact]
    public void A_closed_place_takes_no_click_until_the_story_opens_it()
    {
        journey.OpenSystem(gate: "SHIP_GRAVEYARD");
        journey.SetOffFor("MOSSBEARD");
        // Here would be null if the ship had set off, so this shows that the click was refused and
        // not merely slow.
        Assert.Equal("SHIP_GRAVEYARD", Here);
        Assert.Equal(Texts.Get("TRAVEL-UNKNOWN"), NodeOf("MOSSBEARD").Tooltip.Title.ToString());
        Assert.False(Journey.Campaign.CosmaraData.GetTravelSystem("ALPHA_SYSTEM")!.Connections.Contains("MOSSBEARD"));

        Player.Click("way out");
        // The flag is set between leaving the map and entering it again. The connection is absent
        // before and present after the flight, so opening the place must also add it to the travel
        // system.
        Set("MOSSBEARD");
        journey.ClickWhenReady("spacetravel");
        journey.FlyTo("MOSSBEARD");
        Assert.Contains("MOSSBEARD", Journey.Campaign.CosmaraData.GetTravelSystem("ALPHA_SYSTEM")!.Connections);
    }

    [Fact]
    public void Somebody_new_sits_down_between_two_flights_and_the_missions_stay_on_offer()
    {
        // The chair is emptied before the map opens, so that monitor 4 has a free seat to offer.
        // The same click is tried twice: during the flight it must do nothing, and after the
        // arrival it opens the creation of a character.
        CharacterManager.Instance.RemoveCharacterByChair(ChairTable.CHAIR_4);
        journey.OpenSystem();
        journey.SetOffFor("SHIP_GRAVEYARD");
        Player.Click("monitor 4");
        Assert.False(CharacterCreationManager.Instance.UI.IsOpen);

        journey.Game.RunUntil(() => Here == "SHIP_GRAVEYARD");
        Player.Click("monitor 4");
        Player.Type("Ada");
        Player.Press(Key.Enter);
        // The newcomer is expected at the end of the list of heroes, whatever chair was free.
        Assert.Equal("Ada", Journey.Heroes[^1].Base.CharacterName);
        journey.ClickWhenReady("createmission");
    }

    [Fact]
    public void In_flight_the_ship_takes_no_other_order()
    {
        journey.OpenSystem();
        journey.SetOffFor("SHIP_GRAVEYARD");
        Assert.False(HUBManager.Instance.UI.IsOpen || Player.Sees("land"));
        // The second order is given while the first flight is still going on. It must be dropped,
        // not queued, which is why the first place where Here is no longer null has to be
        // SHIP_GRAVEYARD.
        journey.SetOffFor("NEO_TOKEEO");
        Assert.False(Player.Sees("way out"));
        journey.Game.RunUntil(() => Here != null);
        Assert.Equal("SHIP_GRAVEYARD", Here);
    }

    [Fact]
    public void A_mission_in_another_system_marks_the_gate_that_leads_there()
    {
        journey.OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K");
        Journey.Campaign.MainMission = Mission(MissionGroup.MainQuest, "SHELF");
        Journey.Campaign.ClassMission = Mission(MissionGroup.ClassQuest, "NEO_TOKEEO");
        Journey.Campaign.SideMission = Mission(MissionGroup.SideQuest, "FORBIDDEN");
        journey.OpenSystem(flags: "GATE_KELVORN");

        // Three missions give two icons. SHELF and FORBIDDEN both lie beyond GATE_KELVORN, and the
        // gate carries only the icon of the main mission, while NEO_TOKEEO is in this system and
        // is marked itself.
        Assert.Equal([(MissionGroup.MainQuest, "Place_GATE_KELVORN"), (MissionGroup.ClassQuest, "Place_NEO_TOKEEO")],
            Space.QuestIcons.Select(icon => (icon.Group, icon.Target.Name)));
        Assert.Contains("<color=red>", NodeOf("GATE_KELVORN").Tooltip.AdditionalDescription.ToString());

        // While the tooltip is expanded the view follows the first quest icon, and contracting it
        // must give the view back to the ship.
        Space.OnTooltipExpanded();
        Player.Wait(1);
        Assert.Equal(Space.QuestIcons[0].Owner, Space.Follower.TargetTransform);
        Space.OnTooltipContracted();
        Assert.Equal(Space.ShipAgent.Owner, Space.Follower.TargetTransform);
    }

    [Fact]
    public void The_window_of_the_bridge_shows_the_planet_that_the_ship_is_at_or_nearest_to()
    {
        journey.OpenSystem(flags: "GATE_KELVORN");
        AssertWindowShows("star/places/tanton");
        journey.ClickWhenReady("spacetravel");
        journey.FlyTo("NEO_TOKEEO");
        AssertWindowShows("star/places/open-late");
        journey.ClickWhenReady("spacetravel");
        journey.FlyTo("GATE_KELVORN");
        journey.ClickWhenReady("TRAVEL-JUMP");
        journey.AwaitMap();
        // The ship is at a gate here, not at a planet, so this picture is that of the nearest one.
        AssertWindowShows("star/places/not-before-dinner");

        // The check leaves the map by "way out" and stays on the bridge, so the caller has to
        // click "spacetravel" before the next flight. Exactly one window is allowed to exist.
        void AssertWindowShows(string picture)
        {
            journey.ClickWhenReady("way out");
            Player.Wait(1);
            var window = Assert.Single(journey.World.FindAll<OrbitedPlanet>());
            Assert.Equal(PictureLibrary.Shipped.Need(picture), ((PictureNode)window.Owner).Picture);
        }
    }

    [Fact]
    public void A_tip_comes_again_only_after_six_others()
    {
        var tips = Enumerable.Range(0, 70).Select(_ => SpaceTravelUI.Instance.GetRandomTextTip().ToString()).ToArray();
        // Seventy draws hold 64 runs of seven, the last being tips[63..70]. If no run repeats a
        // tip, at least six others lie between two showings of the same one. Seventy draws must
        // also bring up exactly ten different texts.
        Assert.All(Enumerable.Range(0, 64), first => Assert.Distinct(tips[first..(first + 7)]));
        Assert.Equal(10, tips.Distinct().Count());
    }

    [Fact]
    public void The_map_is_explained_once()
    {
        // The map is opened directly here, and the explanation arrives as a story that has to be
        // heard out. On the second visit FlyTo follows at once, so an explanation told again would
        // be in its way.
        Space.Open(SystemModuleGenerator.Load("ALPHA_SYSTEM"), "TANTON");
        journey.Game.RunUntil(() => StoryManager.Instance.HoldsTheTable);
        journey.ListenToTheEnd();
        journey.ClickWhenReady("way out");
        journey.ClickWhenReady("spacetravel");
        journey.FlyTo("NEO_TOKEEO");
    }

    [Fact]
    public void A_load_that_is_broken_off_is_begun_again()
    {
        journey.OpenSystem();
        Space.Open(SystemModuleGenerator.Load("SOL_SYSTEM"), "SOL_EARTH");
        // The wait ends as soon as the grid names the new system, and opening the bridge at that
        // moment interrupts the rest of the loading.
        journey.Game.RunUntil(() => Space.HexGenerator.CurrentModuleID == "SOL_SYSTEM");
        HUBManager.Open(HUB.Bridge);
        journey.ClickWhenReady("spacetravel");
        journey.AwaitMap();
        // The exact count catches places that are missing or left twice by the interrupted load,
        // and the visited nodes show that the second attempt got past the point where the first
        // one stopped.
        Assert.Equal(5, Space.Gates.Length);
        Assert.All(Space.Gates, gate => Assert.True(gate.GetNode()!.Visited));
    }

    /// <summary>
    /// The group is only written into the mission. The caller must also put the mission into the
    /// matching slot of the campaign, such as MainMission for MainQuest.
    /// </summary>
    internal static MissionInfo Mission(MissionGroup group, string place) =>
        new("QUEST_DEFAULT", "QUEST_DEFAULT") { Group = group, CurrentObjective = "OBJECTIVE_HERE", TargetLocations = [new(place)] };
}
