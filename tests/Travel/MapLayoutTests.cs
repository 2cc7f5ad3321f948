/*
 * Checks where the maps put the landing panel, the arrows for missions and the tooltip, so that
 * places stay visible and can be clicked. The theories on SpotRules and MapViewRules compare plain
 * numbers and need no open map. The other tests fly through a system or land on a planet, let the
 * view settle and read screen rectangles from the running game. Survey does that for a list of
 * stops and returns its complaints as text, so an empty list is success; it relies on Send for the
 * missions and on Hides to decide when a place counts as covered.
 */
using Engine.Content;
using Engine.Ui;
using SkiaSharp;
using static Tests.Flying;
using MapNode = Orvane.TravelSystem.Graph.Node;

namespace Tests;

/// <summary>The landing panel, the arrows of missions and the tooltip leave the places of a map in sight.</summary>
[Trait("Speed", "slow")]
public sealed class MapLayoutTests : IDisposable
{
    /// <summary>A corner of the box round a place may be touched.</summary>
    const float MostHidden = .12f;

    /// <summary>A panel that is further away from its place seems to be another's.</summary>
    const float Near = 50;

    /// <summary>
    /// xUnit builds the class anew for each case, so no test sees the flags, missions or ship
    /// position of another.
    /// </summary>
    readonly Journey journey = new();

    public void Dispose() => journey.Dispose();

    /// <summary>
    /// The point is first brought to the nearest spot of the frame; way then runs clockwise from
    /// there, or backwards if negative. For (50, -20) that spot is (50, 0): 50 of the 70 lead to
    /// the corner (100, 0), and the remaining 20 go down the right edge to (100, 20).
    /// </summary>
    [Theory]
    [InlineData(50, -20, 0, 50, 0)]
    [InlineData(50, -20, 70, 100, 20)]      // round the corner
    [InlineData(-20, 30, 40, 10, 0)]
    [InlineData(30, 90, -10, 40, 60)]
    [InlineData(130, 90, 10, 90, 60)]
    [InlineData(-5, -5, -10, 0, 10)]
    public void An_arrow_slides_along_the_frame(float x, float y, float way, float endX, float endY) =>
        Assert.Equal(new(endX, endY), SpotRules.AlongFrame(new(0, 0, 100, 60), new(x, y), way));

    /// <summary>
    /// The scale solves (size + margin) * scale = room for both sides; the smaller result wins, and
    /// 1 is the upper bound. So (560 + 40) * .5 fills the 300 in width, and (460 + 40) * .4 the 200
    /// in height.
    /// </summary>
    [Theory]
    [InlineData(200, 100, false, 1)]        // a small map is no larger than usual
    [InlineData(560, 100, false, .5f)]
    [InlineData(560, 460, false, .4f)]         // the tighter side counts
    [InlineData(1100, 100, true, .25f)]        // 275 for the ways, and 25 for places that are twice as large beside them
    public void A_map_is_shown_as_small_as_it_takes_to_fit_beside_the_hub(float width, float height, bool keepsPlaces, float scale) =>
        Assert.Equal(scale, MapViewRules.Scale(new(width, height), new(keepsPlaces ? 50 : 40, 40), new(300, 200), keepsPlaces), .001f);

    /// <summary>
    /// A lean moves the picture the opposite way, so the box of the ship appears at its own edges
    /// minus the lean. At 130 its left edge is at -20 - 130 = -150, at -180 its right edge is at 20
    /// + 180 = 200: just the borders of the free area, where larger leans are cut off.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(200, 130)]         // the ship would be under the hub
    [InlineData(-250, -180)]       // or beyond the other edge
    public void The_place_of_the_ship_stays_beside_the_hub_at_any_zoom(float lean, float kept) =>
        Assert.Equal(kept, MapViewRules.KeepInside(new(lean, 0), new(-20, -20, 20, 20), new(-150, -90, 200, 90)).X);

    /// <summary>
    /// Rooms from -40 to 100 fit into the free width of 350, so their middle, 30, goes to the
    /// middle of the free area, 25: a lean of 5. Wider ones begin with the ship in that middle, at
    /// -25, and move only until no dark shows. From -40 to 500 the left end has to reach -150,
    /// which takes 110.
    /// </summary>
    [Theory]
    [InlineData(-40, 100, 5)]          // few rooms lie in the middle
    [InlineData(-300, 300, -25)]       // of many the party sees as far to one side as to the other
    [InlineData(-40, 500, 110)]        // and nothing of the dark beyond the first
    [InlineData(-500, 40, -160)]
    public void Known_rooms_fill_what_the_hub_leaves_free(float left, float right, float lean) =>
        Assert.Equal(lean, MapViewRules.LeanWithin(new(left, -20, right, 20), new(-150, -90, 200, 90)).X);

    [Theory]
    [InlineData("ALPHA_SYSTEM", 1920)]
    [InlineData("ALPHA_SYSTEM", 2560)]
    [InlineData("OUTER_RIM", 1440)]
    public void Every_place_of_a_system_is_in_sight_wherever_the_ship_rests(string system, int width)
    {
        journey.World.Get<Screen>().Resize(width, 1080);
        journey.OpenSystem(system, "", [.. SystemModuleGenerator.Load(system)!.Gates.Select(gate => gate.storyPrefsKey)]);
        foreach (var here in Space.HexGenerator.OpenGateNodes)
        {
            // The ship is set down without a flight, and the view is centred on it by hand. What
            // is in sight depends on both, so the boxes are read only after the pause.
            Space.ShipAgent.GoToNode(here);
            Space.MoveGesture.Centre();
            journey.Player.Wait(.3);
            Assert.All(Space.Gates, gate => Assert.True(SpaceTravelUI.FreeArea.Contains(gate.GetNode()!.Collider.ScreenBox, slack: 1)));
        }
    }

    /// <summary>
    /// At the right the panel begins at 120 + 14 = 134, at the left at 120 - 14 - 80 = 26; its top
    /// is half its height above the place, 100 - 20 = 80. An obstacle at (170, 100) would lie under
    /// the right one, which reaches from 134 to 214.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 134, 80)]        // beside its place
    [InlineData(170, 100, 26, 80)]     // what stands there keeps it at the other side
    public void A_panel_gives_way_to_the_places_round_its_own(float x, float y, float left, float top)
    {
        var room = new PanelRoom(Place: new(120, 100), Away: 14, Size: new(80, 40), Free: new(0, 0, 400, 200), AtLeft: false);
        var spot = SpotRules.Panel(room, [new(SpotRules.Around(new(x, y), 12), 4)], taken: null);
        Assert.Equal(new SKPoint(left, top), SpotRules.PanelArea(room, spot).Location);
    }

    /// <summary>
    /// The target is straight to the right, so the arrow would stand at (100, 100) on the frame. A
    /// place at (130, 100) is right ahead of it, and the arrow moves 18 against the clock, up the
    /// right edge.
    /// </summary>
    [Theory]
    [InlineData(-50, 0)]               // nothing is near: the arrow stands right before its place
    [InlineData(130, -18)]             // one place below the arrow, or right ahead, would seem to be meant
    public void An_arrow_points_past_the_places_on_its_way(float obstacle, float way)
    {
        var other = new Obstacle(SpotRules.Around(new(obstacle, 100), 6), 2);
        Assert.Equal(way, SpotRules.Arrow(new(0, 0, 100, 200), new(300, 100), own: default, [other], taken: null));
    }

    [Theory]
    [InlineData("ALPHA_SYSTEM")]
    [InlineData("KELVORN_SYSTEM")]
    public void In_space_no_place_is_covered_wherever_the_ship_rests(string system)
    {
        var gates = SystemModuleGenerator.Load(system)!.Gates;
        // Gates without a flag have an empty key, which must not be set as one.
        journey.OpenSystem(system, "", [.. gates.Select(gate => gate.storyPrefsKey).Where(flag => flag != "")]);
        Assert.Empty(Survey(Space, [.. Space.Gates.Where(gate => gate.IsActive).Select(gate => gate.GetNode()!)]));
    }

    public static TheoryData<string> Planets =>
        [.. ContentFolder.Shipped.All("Modules/Planets", ".xml").Select(file => Path.GetFileName(file.Path))];

    /// <summary>
    /// The rows from Planets carry only an id, so the ship keeps its default there, D4.
    /// </summary>
    [Theory]
    [InlineData("SOL_EARTH", SpaceshipDice.D100)]       // a grown ship is longer
    [InlineData("SWARMWORLD", SpaceshipDice.D100)]
    [MemberData(nameof(Planets))]
    public void On_a_planet_no_place_is_covered_wherever_the_party_rests(string id, SpaceshipDice ship = SpaceshipDice.D4)
    {
        journey.OpenSystem();
        GameManager.Instance.SlotData.CampaignData.SpaceshipDice = ship;
        var planet = PlanetaryTravelManager.Instance;
        journey.World.Dice.Reseed(4);       // the same ways and places, whatever was rolled before
        planet.Open(SystemModuleGenerator.Load(id), "", SpaceTravelManager.Unseen);
        journey.AwaitMap();
        Assert.Empty(Survey(planet, [.. Nodes(planet)]));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_click_on_the_arrow_or_the_mission_shows_the_place_and_one_on_the_pin_flies_there(bool onMission)
    {
        journey.OpenSystem(gate: "MOSSBEARD",
            flags: [.. SystemModuleGenerator.Load("ALPHA_SYSTEM")!.Gates.Select(gate => gate.storyPrefsKey)]);
        // Zoomed in this close, the leftmost gate is out of sight, which the test needs: its pin
        // has to be an arrow at first.
        Space.Follower.Zoom = 12;
        var far = Nodes(Space).Where(node => node.ModuleGate is { IsActive: true }).MinBy(node => node.Owner.Position.X)!;
        // Both missions lead to the same place, and they share one pin, as Assert.Single demands.
        Send(Space, far, far);
        journey.Player.Wait(1);
        var pin = Assert.Single(Space.QuestIcons);
        Assert.False(pin.IsSeen);

        if (onMission) HUBManager.Instance.ShowTheWay(pin.Group);
        else journey.Player.Click(pin.Owner.GetBelow<ButtonBase>()!);
        journey.Player.Wait(1.5);
        Assert.True(pin.IsSeen);

        // The same button now gives another order. While the pin was an arrow, the click only
        // moved the view; now that it is seen, the ship sets off.
        journey.Player.Click(pin.Owner.GetBelow<ButtonBase>()!);
        Assert.Equal(far.ID, Space.ShipAgent.NextNodeID);
    }

    [Fact]
    public void A_pin_over_the_ship_leaves_the_clicks_to_the_places_behind_it()
    {
        journey.OpenSystem(gate: "MOSSBEARD");
        var (here, next) = (NodeOf("MOSSBEARD"), NodeOf("TANTON"));
        Send(Space, here, next);
        journey.Player.Wait(1);
        // False sorts before true, so the pin over the next place comes first and the one over the
        // ship second. FreeSpotOn finds no spot for a click on the latter, hence null.
        Assert.Equal([true, false], Space.QuestIcons.OrderBy(pin => pin.Target.GetAbove<MapNode>() == here)
            .Select(pin => journey.Player.FreeSpotOn(pin.Owner.GetBelow<ButtonBase>()!) != null));
    }

    /// <summary>Rests at each of these, with missions that lead to the outermost two, and tells what is covered.</summary>
    List<string> Survey<T>(TravelManager<T> map, MapNode[] stops) where T : TravelManager<T>, new()
    {
        List<string> faults = [];
        // The leftmost stop and the one with the greatest Z get the missions, so that from many
        // stops at least one pin is likely to be an arrow at the frame.
        Send(map, stops.MinBy(node => node.Owner.Position.X)!, stops.MaxBy(node => node.Owner.Position.Z)!);
        foreach (var here in stops)
        {
            map.ShipAgent.GoToNode(here.ID);
            map.MoveGesture.Centre();
            journey.Player.Wait(.8);
            var panel = map.PlanetLand!.PanelArea;
            // The box of the place is widened by Near on its four sides; a panel that does not
            // even touch that is too far off.
            if (!panel.IntersectsWith(SKRect.Inflate(here.ScreenArea, Near, Near))) faults.Add($"at {here.NodeName} the panel is far away");
            var ship = map.ShipAgent.Owner.GetBelow<ShipModel>()!.RestingArea;
            // Only on planets does the ship count as a cover. In space it may lie over places
            // without a complaint.
            var berths = map is PlanetaryTravelManager;
            // A pin that is seen stands at its own place; just the others are arrows that could
            // cover a strange one.
            var arrows = map.QuestIcons.Where(pin => !pin.IsSeen).Select(pin => pin.Area).ToArray();
            foreach (var node in Nodes(map))
            {
                if (Hides(panel, node.ScreenArea)) faults.Add($"at {here.NodeName} the panel covers {node.NodeName}");
                if (berths && Hides(ship, node.ScreenArea)) faults.Add($"at {here.NodeName} the ship covers {node.NodeName}");
                if (arrows.Any(arrow => Hides(arrow, node.ScreenArea))) faults.Add($"at {here.NodeName} an arrow covers {node.NodeName}");
            }
            if (arrows.Any(panel.IntersectsWith)) faults.Add($"at {here.NodeName} an arrow touches the panel");

            // Pointing comes last, after the panel and the arrows have been measured without a
            // tooltip. Single throws unless exactly one tooltip is active in the tree.
            journey.Player.PointAt(here.Collider);
            var tooltip = journey.World.FindAll<Orvane.UI.Tooltip>().Single(shown => shown.ActiveInTree);
            if (panel.IntersectsWith(tooltip.ScreenBox)) faults.Add($"at {here.NodeName} the tooltip covers the panel");
        }
        // Complaints are gathered over the whole round instead of failing at the first, so one run
        // names the stops and places concerned.
        return faults;
    }

    /// <summary>
    /// Replaces the main and the side mission of the campaign, then has the map renew its pins.
    /// UpdateMission must come after the assignment, or the pins would still show the earlier
    /// missions.
    /// </summary>
    static void Send<T>(TravelManager<T> map, MapNode main, MapNode side) where T : TravelManager<T>, new()
    {
        var campaign = GameManager.Instance.SlotData.CampaignData;
        (campaign.MainMission, campaign.SideMission) = (To(MissionGroup.MainQuest, main), To(MissionGroup.SideQuest, side));
        map.UpdateMission();

        static MissionInfo To(MissionGroup group, MapNode node) => new(MissionInfo.DefaultName, MissionInfo.DefaultName)
        {
            Group = group,
            CurrentObjective = "OBJECTIVE_HERE",
            TargetLocations = [new(node.NodeName)],
        };
    }

    static IEnumerable<MapNode> Nodes(ITravelManager map) => map.HexGenerator.ActiveNodes.Select(id => map.HexGenerator.Nodes[id]);

    /// <summary>
    /// Compares areas, not sides: of a place of 40 by 40, that is 1600, up to 192 may be covered.
    /// Rectangles that do not meet have an empty intersection and so hide nothing.
    /// </summary>
    static bool Hides(SKRect cover, SKRect place) =>
        SKRect.Intersect(cover, place) is var hidden && hidden.Width * hidden.Height > MostHidden * place.Width * place.Height;
}
