/*
 * Leaves a campaign in space, on a planet or in a dungeon, comes back with ComeBack, and compares
 * place and map with what was there before. The Journey stores its files on a MemoryDisk that the
 * test holds too, so saved maps can be read, damaged and looked for between leaving and returning.
 * The static properties ask the current managers each time, so the same expression describes the
 * game before and after the return.
 */
using System.Text;
using Engine.Storage;
using static Tests.Flying;

namespace Tests;

/// <summary>A campaign goes on where it was left, on the same maps.</summary>
[Trait("Speed", "slow")]
public sealed class ResumeTests : IDisposable
{
    const string PlanetFile = "data/Slot1/Module-FORBIDDEN.pp";

    readonly MemoryDisk disk = new();
    readonly Journey journey;

    /// <summary>
    /// The disk is made by its field initialiser before this runs, so it can be handed to the
    /// Journey.
    /// </summary>
    public ResumeTests() => (journey = new(disk: disk)).OpenSystem("KELVORN_SYSTEM", "GATE_ALPHA_K");

    static GameManager Game => GameManager.Instance;
    static SystemModuleData Planet => PlanetaryTravelManager.Instance.HexGenerator.CurrentModule!;
    /// <summary>
    /// A map's decorators as text, nodes first and then hexagons. Being plain strings, they can be
    /// compared with those of a map loaded later.
    /// </summary>
    static string[] Places => [.. Planet.NodeDecorators.Concat(Planet.HexagonDecorators).Select(one => $"{one.ResourcesPath} {one.ID}")];

    public void Dispose() => journey.Dispose();

    [Theory]
    [InlineData("at rest")]
    [InlineData("in flight")]
    [InlineData("aboard")]
    public void Whoever_left_in_space_wakes_on_the_bridge_above_the_same_place(string when)
    {
        journey.FlyTo("FORBIDDEN");
        if (when == "aboard") journey.ClickWhenReady("way out");
        // "at rest" takes neither branch. After setting off for SHELF the party must still wake at
        // FORBIDDEN, the place it left, and not at its goal.
        if (when == "in flight") journey.SetOffFor("SHELF");
        journey.Player.Wait(1);

        journey.ComeBack();
        Assert.Equal(HUB.Bridge, HUBManager.Instance.CurrentHUB);
        journey.ClickWhenReady("spacetravel");
        journey.AwaitMap();
        Assert.Equal(("KELVORN_SYSTEM", "FORBIDDEN"), (Game.CurrentSpaceModuleD, Here));
    }

    [Fact]
    public void Whoever_left_on_a_planet_finds_it_as_it_was_every_time()
    {
        Land();
        var planet = PlanetaryTravelManager.Instance;
        planet.Open();
        // Without events nothing can stop the walk to the city.
        planet.EventsEnabled = false;
        planet.OnNodeClicked(planet.GetGate("FORBIDDEN_CITY")!.GetNode()!.ID);
        journey.Game.RunUntil(() => Game.CurrentCityId == "FORBIDDEN_CITY", atMost: 120);
        var before = (Places, Planet.VisitedNodes, Game.CurrentCityId);
        // Makes sure there is something to remember: with only the starting node visited, a lost
        // record might go unnoticed.
        Assert.True(before.VisitedNodes.Length > 1);
        // The second round comes back from a game that was itself resumed, so a loss that builds
        // up with each return shows too.
        for (var round = 0; round < 2; round++)
        {
            journey.ComeBack();
            Assert.Equal((HUB.Land, "FORBIDDEN"), (HUBManager.Instance.CurrentHUB, Game.CurrentGateId));
            Assert.Equivalent(before, (Places, Planet.VisitedNodes, Game.CurrentCityId), strict: true);
        }
        journey.ClickWhenReady("shiprecall");
        journey.ClickWhenReady("spacetravel");
        journey.AwaitMap();
        Assert.Equal("FORBIDDEN", Here);
    }

    [Fact]
    public void Whoever_left_in_a_dungeon_wakes_at_its_mouth_and_can_go_down_again()
    {
        journey.OpenSystem("ALPHA_SYSTEM", "MOSSBEARD", TravelFlags.DungeonExplained);
        journey.EnterShuttle();
        // Saved while the party is inside, yet the return must lead to the land hub at the
        // dungeon's entrance.
        SaveManager.Instance.Checkpoint();

        journey.ComeBack();
        Assert.Equal((HUB.Land, "DG_SHUTTLE"), (HUBManager.Instance.CurrentHUB, Game.CurrentCityId));
        journey.ClickWhenReady("enterunderground");
        journey.Game.RunUntil(() => DungeonTravelManager.Instance is { IsRunning: true, IsLoadingModule: false });
    }

    /// <summary>
    /// The first row breaks the XML itself. The others stay readable but say something wrong: node
    /// IDs put into the list, or a module ID that names a path into another slot.
    /// </summary>
    [Theory]
    [InlineData("</NodesID>", "")]
    [InlineData("<NodesID>", "<NodesID><int>294</int>")]
    [InlineData("<NodesID>", "<NodesID><int>293</int>")]                 // a place that no way leads to
    [InlineData("<ModuleID>FORBIDDEN", "<ModuleID>../Slot2/Campaign")]
    public void A_damaged_map_is_kept_aside_and_made_anew(string sound, string damaged)
    {
        Land();
        // The game is quit before the file is touched, so its own saving is done and does not
        // write over the damage.
        journey.World.Quit();
        // The first three bytes are skipped; the encrypted text begins after them.
        var text = StringHelper.Decrypt(Encoding.UTF8.GetString(disk.Read(PlanetFile)[3..]));
        var bytes = Encoding.UTF8.GetBytes(text.Replace(sound, damaged));
        disk.Write(PlanetFile, bytes);
        journey.Game.Announce("FORBIDDEN");

        journey.ComeBack();

        // Exactly one file is set aside, byte for byte as it was damaged.
        Assert.Equal(bytes, disk.Read("data/Backup/" + Assert.Single(disk.Files("data/Backup"))));
        Assert.Null(SystemModuleGenerator.Load("FORBIDDEN")!.FindFault(Planet));
        Assert.Equal("NODE_SPACEPORT_FORBIDDEN", PlanetaryTravelManager.Instance.CurrentShipGate?.GateName);
    }

    [Fact]
    public void When_a_place_was_added_the_map_is_made_anew_without_alarm_and_a_collection_goes_on()
    {
        Land();
        var target = new LocationInfo("FORBIDDEN", "NODE_293");
        Journey.Campaign.SideMission = new()
        {
            Group = MissionGroup.SideQuest,
            Type = MissionType.Collect,
            TargetLocations = [target],
            CurrentCreateMission = new CollectMissionInfo { MissionPrefix = "COLLECT_ORAN_", ItemToCollect = "THING", CollectCount = 5 },
        };
        // Taking the city out of the saved map makes it look like one from before the city was
        // added.
        Planet.NodeDecorators = [.. Planet.NodeDecorators.Where(place => place.ResourcesPath != "FORBIDDEN_CITY")];
        SaveManager.Instance.Checkpoint();

        journey.ComeBack();
        journey.Game.RunUntil(() => PlanetaryTravelManager.Instance is { HexGenerator.IsLaid: true, IsLoadingModule: false });

        Assert.NotNull(PlanetaryTravelManager.Instance.GetGate("FORBIDDEN_CITY"));
        // Unlike a damaged map, an outdated one is replaced without a backup.
        Assert.False(disk.Exists("data/Backup"));
        var spots = Journey.Campaign.SideMission!.TargetLocations![0].SubLocationNames;
        Assert.Equal(3, spots.Count);
        // All three collecting spots must be found on the new map, so the mission can still be
        // finished.
        Assert.Equal(3, PlanetaryTravelManager.Instance.GetTargetLocations(spots).Length);
    }

    /// <summary>
    /// Ends in the hub, not on the planet's map; a test that wants to walk has to open the map
    /// itself.
    /// </summary>
    void Land()
    {
        journey.FlyTo("FORBIDDEN");
        journey.ClickWhenReady("land");
        journey.Game.RunUntil(() => Game.ActiveManager is HUBManager);
    }
}
