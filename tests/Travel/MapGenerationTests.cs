/*
 * Checks the hexagon grid, the search for ways over it, the random making of maps and the star map
 * that joins them. The tests of pure rules work on the usual grid alone. Those that load modules
 * by id first start a journey, whose world holds the module library, and dispose of it at the end.
 * Numbers and orders are compared exactly where saved maps or other rules rely on them.
 */
using System.Numerics;
using Engine.Content;
using Engine.Time;

namespace Tests;

/// <summary>The grid, the ways over it, and the maps that are made on it.</summary>
[Trait("Speed", "slow")]
public sealed class MapGenerationTests
{
    static HexLayout Grid => HexLayout.Usual;

    /// <summary>Saved maps name everything by these numbers.</summary>
    [Fact]
    public void The_grid_keeps_its_numbers()
    {
        // The counts fit a centre with six rings round it: 1 + 6 + 12 + 18 + 24 + 30 + 36 = 127
        // hexagons, and 294 - 420 + 127 = 1, as for any connected flat net.
        Assert.Equal((127, 294, 420), (Grid.Hexagons.Count, Grid.Nodes.Count, Grid.Connections.Count));
        // The order of the corners is pinned as well as their numbers. Hexagon 0 is left out, and
        // so are its connections 0 to 5 in the next check.
        Assert.Equal([[2, 6, 7, 8, 9, 3], [4, 3, 9, 10, 11, 12], [13, 5, 4, 12, 14, 15], [16, 17, 0, 5, 13, 18], [19, 20, 21, 1, 0, 17],
            [21, 22, 23, 6, 2, 1]], Grid.Hexagons.Skip(1).Take(6).Select(hexagon => hexagon.Corners));
        Assert.Equal([(2, 6), (6, 7), (7, 8), (8, 9), (9, 3), (9, 10), (10, 11), (11, 12), (12, 4), (13, 5)], Grid.Connections.Take(6..16));
        Assert.Equal((17, 0), Grid.Connections[20]);
        Assert.Equal([0, 5, 20], Grid.ConnectionsOf(0));
        Assert.All(Grid.Connections, way => Assert.Equal(15, Vector3.Distance(Grid.Nodes[way.First], Grid.Nodes[way.Second]), .01));
    }

    [Fact]
    public void A_way_goes_round_what_is_closed()
    {
        Assert.Equal([0, 1, 2], PathRules.Find(Grid, 0, 2, (_, _) => true)!);
        // Connection 0, between nodes 0 and 1, is closed here, so the way takes the other five
        // sides of the centre hexagon.
        Assert.Equal([0, 5, 4, 3, 2], PathRules.Find(Grid, 0, 2, (way, _) => way is > 0 and < 6)!);
        // Whoever is already there gets a way of one node, even with everything closed.
        Assert.Equal([4], PathRules.Find(Grid, 4, 4, (_, _) => false)!);
        // Within the ring, node 0 has only 1 and 5 as neighbours. With both closed there is no
        // way, and the answer is null, not an empty list.
        Assert.Null(PathRules.Find(Grid, 0, 3, (way, node) => way < 6 && node is not (1 or 5)));
    }

    [Theory]
    [InlineData(0f, 0)]
    [InlineData(.99f, 0)]
    [InlineData(1f, 2)]     // what weighs nothing is never drawn
    [InlineData(4f, 2)]
    public void An_entry_is_drawn_by_its_weight(float drawn, int index) => Assert.Equal(index, GenerationRules.IndexFor([1, 0, 3], drawn));

    [Theory]
    [InlineData(1, 5, 3f)]      // as many places as there is room
    [InlineData(2, 3, 9f)]      // stretches longer than the grid
    [InlineData(9, 4, 1f)]      // more rings than the grid has
    public void A_walk_ends_even_where_it_is_asked_for_too_much(int rings, int places, float stretch)
    {
        for (var seed = 0ul; seed < 20; seed++)
        {
            var walk = GenerationRules.Walk(Grid, rings, places, new(stretch, stretch), new Chance(seed));
            // The last stop is left out of the count; the others must all be different places. One
            // connection fewer than nodes means that the walk is an unbroken chain.
            Assert.Equal(places, walk.Stops[..^1].Distinct().Count());
            Assert.Equal(walk.Nodes.Count - 1, walk.Connections.Count);
        }
    }

    /// <summary>For a long night: MAP_SEEDS=2000 ./dev test --filter Every_module</summary>
    [Fact]
    public void Every_module_makes_maps_on_which_all_its_places_can_be_reached()
    {
        using var journey = new Journey();
        var count = int.Parse(Environment.GetEnvironmentVariable("MAP_SEEDS") ?? "12");
        foreach (var module in journey.World.Get<ModuleLibrary>().Ids.Select(id => SystemModuleGenerator.Load(id)!))
        {
            for (var i = 0; i < count; i++)
            {
                var map = module.Generate(Grid);
                var places = map.NodeDecorators;
                Assert.True(module.FindFault(map) == null, $"{module.ID}: {module.FindFault(map)}");
                // A map fresh from its module must also count as up to date.
                Assert.True(map.IsConnected() && !module.IsOutdated(map), module.ID);
                // A place's ID is the node it stands on, so this demands that no two places share
                // a node.
                Assert.Equal(places.Length, places.DistinctBy(place => place.ID).Count());
            }
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(7)]
    public void A_generator_knows_what_its_rings_hold(int rings)
    {
        var module = new SpaceModuleGenerator { Rings = rings, MoreNodes = new(0, 1) };
        var grid = new HexLayout(rings);
        // What the generator works out from its number of rings must match a grid that is really
        // built with as many. The size is a tenth of the rings, so 7 give 0.7.
        Assert.Equal((grid.Nodes.Count, grid.Connections.Count), (module.GetMaxNumberOfNodes(6), module.GetMaxNumberOfConnections(6)));
        Assert.Equal(rings / 10f, module.MaxSize, .001f);
    }

    [Fact]
    public void A_planet_lists_its_places_by_their_kind()
    {
        using var journey = new Journey();
        var planet = (PlanetaryModuleGenerator)SystemModuleGenerator.Load("MOSSBEARD")!;
        Assert.Contains("MOSSBEARD_CITY", planet.GetCities().Select(gate => gate.GateName));
        Assert.DoesNotContain(planet.GetCities(), gate => gate is Lair or SpaceportGateLastSpace);
        Assert.Contains(("DG_SHUTTLE", "Shut"), planet.GetDungeons().Select(door => (door.GateName, door.GetDeactivatedPrefab())));

        // A has only a lair, B only a dungeon, C both.
        var starMap = new CosmaraData { TravelSystems = [Planet("A", "LAIR_A"), Planet("B", "DG_B"), Planet("C", "LAIR_C", "DG_C")] };
        Assert.Equal(["C", "B"], starMap.GetTravelsWithDungeon(SystemDataType.PlanetaryTravel).Select(place => place.ID));
        // A lair is enough to be listed here: A is in without a dungeon, B is out. C comes first
        // in both lists although it was entered last.
        Assert.Equal(["C", "A"], starMap.GetTravelsWithLairAndDungeon(SystemDataType.PlanetaryTravel).Select(place => place.ID));

        static TravelSystemData Planet(string id, params string[] places) => new(id, places, SystemDataType.PlanetaryTravel);
    }

    [Fact]
    public void An_author_s_tool_finds_the_folder_of_a_layout_and_holds_only_its_own_kind()
    {
        using var journey = new Journey();
        var map = SystemModuleGenerator.Load("ALPHA_SYSTEM")!.Generate(Grid);
        Assert.NotEmpty(ContentFolder.Shipped.All(map.GetPath()));

        MapXML[] holders = [new SpaceMapXML { Data = map }, new PlanetaryMapXML { Data = map }];
        // Both holders accepted the space map, but it fits the declared type of the first only.
        // DataType is what tells them apart, while the first also refuses a planet's map outright.
        Assert.Equal([true, false], holders.Select(holder => holder.DataType.IsInstanceOfType(holder.Data)));
        Assert.Throws<InvalidCastException>(() => holders[0].Data = new PlanetaryModuleData());
    }

    [Fact]
    public void A_copy_of_the_planet_names_can_lose_some_by_itself()
    {
        var pool = BiomeLocalizationID.LoadPool(ContentFolder.Shipped);
        var copy = pool.CLone();
        copy.FireLocalizationIDs.RemoveAt(0);
        // If both shared one list, the pool would have lost the entry too, and skipping one more
        // would leave it an entry short.
        Assert.Equal(pool.FireLocalizationIDs.Skip(1), copy.FireLocalizationIDs);
    }

    [Fact]
    public void The_star_map_knows_the_way_through_the_gates()
    {
        using var journey = new Journey();
        Flying.Set("GATE_OSSWIN", "GATE_SOL");
        var starMap = new CosmaraData();
        // ALPHA_SYSTEM comes twice on purpose: the second time must update its places, not add
        // them again, which the check for distinct ids proves.
        foreach (var id in (string[])["ALPHA_SYSTEM", "OSSWIN_SYSTEM", "SOL_SYSTEM", "KELVORN_SYSTEM", "ALPHA_SYSTEM"])
            foreach (var place in SystemModuleGenerator.Load(id)!.GetTravelSystemDatas()) starMap.UpdateTravelSystem(place);

        Assert.Distinct(starMap.TravelSystems.Select(place => place.ID));
        // A way leaves out the start and ends with the goal; each gate is followed by the system
        // behind it.
        Assert.Equal(["GATE_OSSWIN", "OSSWIN_SYSTEM", "GATE_SOL", "SOL_SYSTEM", "SOL_EARTH"],
            starMap.CalculatePath("ALPHA_SYSTEM", "SOL_EARTH"));
        Assert.Empty(starMap.CalculatePath("ALPHA_SYSTEM", "SHELF"));       // its gate is still closed from this side
        Assert.Equal(["GATE_ALPHA_K", "ALPHA_SYSTEM"], starMap.CalculatePath("KELVORN_SYSTEM", "ALPHA_SYSTEM"));
        Assert.Equal(["NODE_SPACEPORT_TANTON"], starMap.CalculatePath("TANTON", "Bridge"));

        // JumpsTo takes no start or map, so the slot's star map and the current system are set
        // before it is asked.
        GameManager.Instance.SlotData.CampaignData.CosmaraData = starMap;
        GameManager.Instance.CurrentSpaceModuleD = "ALPHA_SYSTEM";
        int? JumpsTo(string planet) => MissionCreateManager.Instance.JumpsTo(planet);
        // Jumps count the gates passed, not the steps: SOL_EARTH lies behind GATE_OSSWIN and
        // GATE_SOL, so 2, and TANTON needs none.
        Assert.Equal((0, 1, 2), (JumpsTo("TANTON"), JumpsTo("DERRANON"), JumpsTo("SOL_EARTH")));
    }
}
