using Engine.Content;
using Orvane.SpaceTravel;
using Orvane.TravelSystem;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Tests;

/// <summary>The names of places, on every map that there is.</summary>
public sealed class MapNameTests : IDisposable
{
    /// <summary>So much of a name may be hidden: its letters do not fill all of their box.</summary>
    const float Bearable = 1 / 8f;

    readonly Journey journey = new();
    readonly List<string> hidden = [];

    static IEnumerable<string> Maps(string folder) =>
        ModuleLibrary.Files(ContentFolder.Shipped).Where(file => file.Path.Contains(folder)).Select(ModuleLibrary.IdOf);

    public void Dispose() => journey.Dispose();

    [Fact]
    public void Every_planet_leaves_its_names_readable()
    {
        Flying.Set(TravelFlags.PlanetaryTutorial, TravelFlags.ScanTutorial, "DG_SHUTTLE");
        foreach (var planet in Maps("/Planets/"))
        {
            journey.Land(planet);
            var grid = PlanetaryTravelManager.Instance.HexGenerator;
            foreach (var id in grid.ActiveNodes) grid.Nodes[id].RestoreVisit();
            LookRound(PlanetaryTravelManager.Instance, gate => new(planet, [gate]));
        }
        Assert.Empty(hidden);
    }

    [Fact]
    public void Every_star_map_leaves_its_names_readable()
    {
        Flying.Set(TravelFlags.EnemyShips);
        foreach (var system in Maps("/Systems/"))
        {
            var gates = SystemModuleGenerator.Load(system)!.Gates.ToArray();
            Flying.Set([.. gates.Select(gate => gate.storyPrefsKey).Where(flag => flag != "")]);
            journey.OpenSystem(system, gates[0].GateName);
            LookRound(Flying.Space, gate => new(gate));
        }
        Assert.Empty(hidden);
    }

    /// <summary>From place to place, with the pins of three missions on the next ones.</summary>
    void LookRound<T>(TravelManager<T> map, Func<string, LocationInfo> target) where T : TravelManager<T>, new()
    {
        var gates = map.Gates.Where(gate => gate.IsActive).ToArray();
        for (var at = 0; at < gates.Length; at++)
        {
            map.ShipAgent.GoToNode(gates[at].GetNode()!.ID);
            map.MoveGesture.Centre();
            Journey.Campaign.MainMission = LeadingTo(1, MissionGroup.MainQuest);
            Journey.Campaign.SideMission = LeadingTo(2, MissionGroup.SideQuest);
            Journey.Campaign.ClassMission = LeadingTo(3, MissionGroup.ClassQuest);
            map.UpdateMission();
            foreach (var language in TextTables.Languages)
            {
                Texts.Language = language;
                journey.Player.Wait(.5);
                Read(map, language);
            }

            MissionInfo LeadingTo(int next, MissionGroup group) =>
                new() { Group = group, TargetLocations = [target(gates[(at + next) % gates.Length].GateName)] };
        }
    }

    void Read<T>(TravelManager<T> map, string language) where T : TravelManager<T>, new()
    {
        var names = map.HexGenerator.ActiveNodes.Select(id => map.HexGenerator.Nodes[id])
            .Select(node => (Place: node, Area: node.Owner.Get<PlaceName>()!.ScreenArea)).Where(name => name.Area.Width > 0).ToArray();
        var things = map.Camera.Within(map.Camera.LocalBox)
            .Where(thing => thing is { Opacity: > 0, Children.Count: > 0 } && (thing.SortingOrder == (int)MapLayer.Markers
                || (thing.SortingOrder == (int)MapLayer.Things && thing.GetAbove<Node>() != null)))
            .Select(thing => (Place: thing.GetAbove<Node>(), Area: MapNames.SeenArea(thing))).ToArray();
        foreach (var (place, area) in names)
        {
            foreach (var (other, thing) in things.Concat(names.Select(name => ((Node?)name.Place, name.Area))))
            {
                if (other != place && SKRect.Intersect(area, thing) is { Width: > 0, Height: > 0 } lost
                    && lost.Width * lost.Height > Bearable * area.Width * area.Height)
                    hidden.Add($"{map.HexGenerator.CurrentModuleID} {language}: {place.NodeName} under {other?.NodeName ?? "a pin"}");
            }
        }
    }
}
