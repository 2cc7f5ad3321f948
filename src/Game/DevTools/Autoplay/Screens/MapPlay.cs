using Engine.Scene;
using Engine.Time;
using Orvane.Core;
using Orvane.DungeonTravel;
using Orvane.SpaceTravel;
using Orvane.TravelSystem;
using SkiaSharp;
using MapNode = Orvane.TravelSystem.Graph.Node;

namespace Orvane.DevTools.Autoplay;

/// <summary>Flies to the pin, looks at a few places of each planet on the way, and searches dungeons room by room.</summary>
sealed class MapPlay(Hands hands, Chance chance, Agenda agenda, Chronicle chronicle) : IScreenPlay
{
    /// <summary>So many places of a planet are seen before a question mark no longer tempts.</summary>
    const int Curiosity = 10;

    const int MostDrags = 5;

    /// <summary>Some walk back to the spaceport, others call the ship to where they are.</summary>
    readonly bool callsTheShip = chance.Percent(50);

    /// <summary>The places of the planet at which the party has gone down for what there is to see.</summary>
    readonly HashSet<(string Planet, int Node)> seen = [];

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
        else if (target == Here(space)) hands.Try("contact", "land");
        else SetOff(space, target);
    }

    void Walk(PlanetaryTravelManager planet)
    {
        agenda.PlanErrands();
        var (goal, id, here) = (agenda.Goal, planet.HexGenerator.CurrentModuleID, Here(planet));
        var spaceport = planet.GetGate(LandingRules.SpaceportOf(id))?.GetNode();
        var staysHere = goal.Places.Contains(id) && goal.Mission?.Type != MissionType.Intercept;
        var target = staysHere && HubPlay.NeedsRest && agenda.MayRest ? spaceport
            : Sight(planet)
            ?? (!staysHere ? (callsTheShip ? null : spaceport)
                : goal.Mission == null ? Nodes(planet).First(node => node.NodeName == goal.Spot)
                : goal.Mission.Type == MissionType.CollectMaterial
                    ? Nearest(planet, Nodes(planet).Where(node => !node.Visited || node.ShowsDeposit))
                : Nearest(planet, Targets(planet, goal, PlanetRules.Targets(goal.Mission, id))));

        if (target == null) hands.Try("way out");
        else if (target != here) SetOff(planet, target);
        else if (hands.Try("land"))
        {
            seen.Add((id, here.ID));
            if (here == spaceport) agenda.Rested();
        }
    }

    /// <summary>A treasure, somebody to talk to, crystals or a town where the party has been, or one more question mark.</summary>
    MapNode? Sight(PlanetaryTravelManager planet)
    {
        var (module, here) = (planet.CurrentModule!, Here(planet));
        var sights = Nodes(planet).Where(node => node.ShowsTreasure && node.ModuleGate is null or { IsActive: true }
            || (node.Visited && !seen.Contains((module.ModuleID, node.ID))
                && node.ModuleGate is null or { IsActive: true, NextModule: null }
                && (module.GetNodeTalkData(node.ID) != null || (node == here && (node.ShowsDeposit || node.ModuleGate != null)))));
        var isCurious = Nodes(planet).Count(node => node.Visited) < Curiosity && !HubPlay.NeedsRest
            && !agenda.Goal.Places.Contains(module.ModuleID);
        return Nearest(planet, sights) ?? (isCurious ? Nearest(planet, Nodes(planet).Where(node => !node.Visited)) : null);
    }

    void Search(DungeonTravelManager dungeon)
    {
        var unknown = Nodes(dungeon).Cast<DungeonNode>().Where(room => room.isVisible && !dungeon.VisitedNodes.Contains(room.ID)).ToArray();
        if ((Array.Find(unknown, room => room.HasBoss) ?? Nearest(dungeon, unknown)) is { } next) SetOff(dungeon, next);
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
            if (!IsShown || hands.Player.FreeSpotOn(map.Camera) is not { } grip) return;
            var (area, way) = (SpaceTravelUI.FreeArea, SpaceTravelUI.FreeArea.Middle - target.Collider.ScreenBox.Middle);
            hands.Player.Drag(grip,
                new SKPoint(Math.Clamp(grip.X + way.X, area.X, area.Right), Math.Clamp(grip.Y + way.Y, area.Y, area.Bottom)));
        }
        var other = chance.Pick([.. Nodes(map)]);
        hands.Try(other.Collider, "round by " + other.NodeName);
    }

    static IEnumerable<MapNode> Nodes(ITravelManager map) => map.HexGenerator.ActiveNodes.Select(id => map.HexGenerator.Nodes[id]);

    static MapNode Here(ITravelManager map) => map.HexGenerator.Nodes[map.ShipAgent.currentNodeID];

    static MapNode? Nearest(ITravelManager map, IEnumerable<MapNode> places) => Nearest(places, Here(map).Owner);

    static MapNode? Nearest(IEnumerable<MapNode> places, SceneObject to) =>
        places.MinBy(place => (place.Owner.WorldPosition - to.WorldPosition).Length());
}
