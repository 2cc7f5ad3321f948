using Engine.Scene;
using Engine.Time;
using SkiaSharp;
using MapNode = Orvane.TravelSystem.Graph.Node;

namespace Orvane.DevTools.Autoplay;

/// <summary>Flies to the pin, looks at a few places of each planet on the way, and searches dungeons room by room.</summary>
sealed class MapPlay(Hands hands, Chance chance, Agenda agenda, Chronicle chronicle) : IScreenPlay
{
    /// <summary>How many places of a planet an adventurer sees before a question mark no longer tempts it.</summary>
    const int Curiosity = 10;

    const int MostDrags = 5;

    /// <summary>Some walk back to the spaceport, others call the ship to where they are.</summary>
    readonly bool callsTheShip = chance.Percent(50);

    /// <summary>The places of the planet at which the party has gone down for what there is to see.</summary>
    readonly HashSet<(string Planet, int Node)> seen = [];

    int detours;

    public bool IsShown => GameManager.Instance.ActiveManager is ITravelManager && SpaceTravelUI.Instance.TakesInput;

    public void Act()
    {
        if (GameManager.Instance.ActiveManager is not ITravelManager { ShipAgent.hasPath: false } map) return;
        if (map is SpaceTravelManager space) Fly(space);
        else if (map is PlanetaryTravelManager planet) Walk(planet);
        else if (map is DungeonTravelManager dungeon) Search(dungeon);
    }

    void Fly(SpaceTravelManager space)
    {
        var goal = agenda.Goal;
        if (Nearest(space, Targets(space, goal, goal.Places)) is not { } target) hands.Try("way out");
        else if (target == Here(space)) Enter(space);
        else SetOff(space, target);
    }

    void Walk(PlanetaryTravelManager planet)
    {
        agenda.PlanErrands();
        var (target, here) = (NextStop(planet, agenda.Goal), Here(planet));
        if (target == null) hands.Try("way out");
        else if (target != here) SetOff(planet, target);
        else if (Enter(planet))
        {
            seen.Add((planet.HexGenerator.CurrentModuleID, here.ID));
            if (here == Spaceport(planet)) agenda.Rested();
        }
    }

    /// <summary>The next place on the way to the goal, or null where the ship is to be called.</summary>
    MapNode? NextStop(PlanetaryTravelManager planet, Goal goal)
    {
        var id = planet.HexGenerator.CurrentModuleID;
        if (!goal.IsOn(id) && agenda.Only != null) return callsTheShip ? null : Spaceport(planet);
        if (!goal.IsOn(id)) return Sight(planet) ?? QuestionMark(planet) ?? (callsTheShip ? null : Spaceport(planet));
        if (agenda.WantsRest) return Spaceport(planet);
        return (agenda.Only == null ? Sight(planet) : null) ?? Nearest(planet, goal.Mission switch
        {
            null => Nodes(planet).Where(node => node.NodeName == goal.Spot),
            { Type: MissionType.CollectMaterial } => Nodes(planet).Where(node => !node.Visited || node.ShowsDeposit),
            var mission => Targets(planet, goal, PlanetRules.Targets(mission, id)),
        });
    }

    /// <summary>A treasure, somebody to talk to whom the party has passed, or whatever there is where it stands.</summary>
    MapNode? Sight(PlanetaryTravelManager planet)
    {
        var module = planet.CurrentModule!;
        return Nearest(planet, Nodes(planet).Where(node => IsOpen(node) && (node.ShowsTreasure || (IsNew(node) && Tempts(node)))));

        static bool IsOpen(MapNode node) => node.ModuleGate is null or { IsActive: true, NextModule: null };
        bool IsNew(MapNode node) => node.Visited && !seen.Contains((module.ModuleID, node.ID));
        bool Tempts(MapNode node) =>
            module.GetNodeTalkData(node.ID) != null || (node == Here(planet) && (node.ShowsDeposit || node.ModuleGate != null));
    }

    static MapNode? QuestionMark(PlanetaryTravelManager planet) =>
        Nodes(planet).Count(node => node.Visited) < Curiosity && !Agenda.IsWorn
            ? Nearest(planet, Nodes(planet).Where(node => !node.Visited))
            : null;

    static MapNode? Spaceport(PlanetaryTravelManager planet) =>
        planet.GetGate(LandingRules.SpaceportOf(planet.HexGenerator.CurrentModuleID))?.GetNode();

    void Search(DungeonTravelManager dungeon)
    {
        var unknown = Nodes(dungeon).Cast<DungeonNode>().Where(room => room.isVisible && !dungeon.VisitedNodes.Contains(room.ID)).ToArray();
        var towards = dungeon.QuestIcons is [var pin, ..] ? pin.Target : Here(dungeon).Owner;
        if (Nearest(unknown, towards) is { } next) SetOff(dungeon, next);
        else hands.Try("way out");
    }

    /// <summary>Where those names lead on this map. For a mission, each of them should have a pin.</summary>
    MapNode[] Targets<T>(TravelManager<T> map, Goal goal, IEnumerable<string> names) where T : TravelManager<T>, new()
    {
        var places = map.GetTargetLocations(names);
        if (goal.Mission != null && !goal.Places.Contains(HUBManager.Bridge) && !map.QuestIcons.Any(pin => places.Contains(pin.Target)))
            chronicle.Unmarked.Add($"{goal}: no pin on {map.HexGenerator.CurrentModuleID}");
        return Array.ConvertAll(places, place => Nearest(Nodes(map), place)!);
    }

    /// <summary>Drags the map until the place can be clicked. Where something stays over it, it is approached from another side.</summary>
    void SetOff<T>(TravelManager<T> map, MapNode target) where T : TravelManager<T>, new()
    {
        for (var drags = 0; drags < MostDrags; drags++)
        {
            if (hands.Try(target.Collider, target.NodeName)) return;
            LookAt(map, target);
        }
        MapNode[] others = [.. Nodes(map)];
        chance.Shuffle(others);
        var other = others[detours++ % others.Length];      // with the same chance as before, the next one
        hands.Try(other.Collider, "round by " + other.NodeName);
    }

    /// <summary>The landing panel is only there while its place is in view.</summary>
    bool Enter<T>(TravelManager<T> map) where T : TravelManager<T>, new()
    {
        if (hands.Try("contact", "land")) return true;
        if (!SpaceTravelUI.FreeArea.Contains(Here(map).Collider.ScreenBox.Middle)) LookAt(map, Here(map));
        return false;
    }

    void LookAt<T>(TravelManager<T> map, MapNode place) where T : TravelManager<T>, new()
    {
        if (!IsShown || hands.Player.FreeSpotOn(map.Camera) is not { } grip) return;
        var (area, wanted) = (SpaceTravelUI.FreeArea, grip + (SpaceTravelUI.FreeArea.Middle - place.Collider.ScreenBox.Middle));
        hands.Player.Drag(grip, new SKPoint(Math.Clamp(wanted.X, area.X, area.Right), Math.Clamp(wanted.Y, area.Y, area.Bottom)));
    }

    static IEnumerable<MapNode> Nodes(ITravelManager map) => map.HexGenerator.ActiveNodes.Select(id => map.HexGenerator.Nodes[id]);

    static MapNode Here(ITravelManager map) => map.HexGenerator.Nodes[map.ShipAgent.currentNodeID];

    static MapNode? Nearest(ITravelManager map, IEnumerable<MapNode> places) => Nearest(places, Here(map).Owner);

    static MapNode? Nearest(IEnumerable<MapNode> places, SceneObject to) =>
        places.MinBy(place => (place.Owner.WorldPosition - to.WorldPosition).Length());
}
