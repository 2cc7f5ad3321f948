/*
 * Stages planet maps for the exhibit's shots. Hop and Explore both build on Land, which prepares
 * the story state and then opens the map through Show. All of them work on the shared
 * PlanetaryTravelManager.Instance, so a shot changes the manager that the game itself uses.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.SpaceTravel;

/// <summary>A planet as the party finds it, and every named planet when all of it has been seen. Each biome has one.</summary>
public sealed class PlanetExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("arrival", () => Land("MOSSBEARD")),
        new("a smith's signpost", () =>
        {
            var planet = Land("NEO_TOKEEO");
            planet.Follower.FollowTarget(planet.GetGate("SMITH_ANVIL")!.Owner);
        }),
        new("under way", () => Hop(null)),
        new("event", () => Hop("EVENT_COLLECTORS")) { Seconds = 5 },
        new("treasure", () => Explore("NEO_TOKEEO", withTreasure: true)),
        new("dragged and zoomed", () =>
        {
            Explore("DERRANON");
            PlanetaryTravelManager.Instance.Scene.Add(new RestlessHand());
        }) { Seconds = 1 },
        .. from file in ModuleLibrary.Files(ContentFolder.Shipped)
           where file.Path.Contains("/Planets/") && !ModuleLibrary.Read(file).GetLocalizationIdFromPool
           select new Shot(ModuleLibrary.IdOf(file), () => Explore(ModuleLibrary.IdOf(file))),
    ];

    internal static PlanetaryTravelManager Land(string id)
    {
        SpaceTravelExhibit.Begin();
        // Set before the map opens, because a deposit reads EnableCraftingNodes on activation and
        // could otherwise count as mined.
        foreach (var flag in (string[])[TravelFlags.PlanetaryTutorial, TravelFlags.ScanTutorial,
            HubFlags.EnableCraftingNodes, "DG_SHUTTLE"])
            StoryPrefs.SetBool(flag, true);
        GameManager.Instance.CurrentGateId = id;
        return Show(PlanetaryTravelManager.Instance, id, LandingRules.SpaceportOf(id));
    }

    internal static T Show<T>(T travel, string id, string gate) where T : TravelManager<T>, new()
    {
        // Steps the world itself, a thirtieth of a second at a time, until loading ends, since
        // callers look up nodes and gates right after.
        travel.Open(SystemModuleGenerator.Load(id), gate, TravelManager<T>.Unseen);
        while (travel.IsLoadingModule) World.Current.Step(1 / 30d);
        return travel;
    }

    static void Hop(string? travelEvent)
    {
        var planet = Land("TANTON");
        // Set ahead of the click, since RollForEvents reads it once the hop is under way; without
        // a name the dice decide.
        if (travelEvent != null) planet.ForceTravelEvent = World.Current.Get<TravelEventLibrary>().Find(travelEvent);
        planet.OnNodeClicked(planet.HexGenerator.Nodes[planet.CurrentNodeID].Neighbours.First().ID);
    }

    internal static void Explore(string id, bool withTreasure = false)
    {
        var planet = Land(id);
        var nodes = planet.HexGenerator.ActiveNodes.Select(node => planet.HexGenerator.Nodes[node]).ToArray();
        foreach (var node in nodes) node.RestoreVisit();
        if (withTreasure)
        {
            var module = planet.CurrentModule!;
            // Needs at least one node free of dungeon, gate and city, or the index throws.
            module.TreasureNodeID = PlanetRules.TreasureNodes(module)[0];
            planet.ShipAgent.GoToNode(module.TreasureNodeID);
            planet.MoveGesture.Centre();
            return;
        }
        // Picks the node with the least sum of squared distances to the others: for nodes at 0, 1
        // and 5 on a line the sums are 26, 17 and 41, so 1 wins.
        planet.Follower.FollowTarget(nodes.MinBy(node =>
            nodes.Sum(other => (other.Owner.Position - node.Owner.Position).LengthSquared()))!.Owner);
    }

    /// <summary>Drags the map round and round and turns the wheel to and fro, for the bench.</summary>
    sealed class RestlessHand : Component
    {
        int frame;

        protected override void OnFrame()
        {
            var input = World.Get<Input>();
            var window = World.Get<Screen>().Pixels;
            var angle = frame * .1f;
            input.ReportPointer(window.Width * (.5f + .15f * MathF.Sin(angle)), window.Height * (.35f - .15f * MathF.Cos(angle)));
            // Pressed once and not released here, so the circling pointer drags.
            if (frame == 0) input.ReportPress();
            // One notch every third frame: in 48 frames eight go one way and eight back, so they
            // cancel out.
            if (++frame % 3 == 0) input.ReportWheel(frame % 48 < 24 ? 1 : -1);
        }
    }
}
