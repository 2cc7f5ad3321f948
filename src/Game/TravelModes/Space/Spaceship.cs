/*
 * Shows the party's ship on a star map, with one dashed line ahead to the next node and one behind
 * from the agent's InitialPos. OnCreate builds the model, its orbit and both lines; after that
 * each late frame sets the flames and the line points anew from the state of the agent. The lines
 * are added to the owner's parent, so the owner must have one by then. GetNearstConnections stands
 * apart from the drawing and only reads the graph.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Orvane.TravelSystem.Graph;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>The party's ship in a star system: how large it has grown, its flames, and the route before and behind it.</summary>
public sealed class Spaceship(FreeAgent hexAgent) : Component
{
    const float HullSize = 23, OrbitRadius = 5.6f;

    /// <summary>The route leaves that many map units free round ship and places.</summary>
    const float Clearance = 5.5f;

    readonly MapLine ahead =
        new(new(Theme.Choice, 1.8f) { Dash = 5, Gap = 5, Flow = 12, Ink = .9f }) { SortingOrder = (int)MapLayer.Routes };
    readonly MapLine behind = new(new(Theme.Steel, 1.2f) { Dash = 5, Gap = 5, Ink = .9f }) { SortingOrder = (int)MapLayer.Rings };
    ShipModel model = null!;
    RotateAroundPlanet orbit = null!;

    public HexAgent HexAgent => hexAgent;

    /// <summary>The nodes round the ship ring by ring, itself first, and for each ring the visible lanes that lead outwards.</summary>
    public void GetNearstConnections(int distance, out NodeConnection[][] neartsConnectionsArray, out Node[][] neartsNodesArray)
    {
        (neartsConnectionsArray, neartsNodesArray) = ([], []);
        // Without a current node or a grid both results stay empty; otherwise both have exactly
        // distance entries.
        if (hexAgent is not { currentNodeID: >= 0, HexGenerator: { } grid }) return;
        var rings = PathRules.Rings(grid.Layout, hexAgent.currentNodeID, id => grid.Connections[id].isVisible);
        (neartsConnectionsArray, neartsNodesArray) = (new NodeConnection[distance][], new Node[distance][]);
        for (var index = 0; index < distance; index++)
        {
            var nodes = Array.ConvertAll(Ring(index), id => grid.Nodes[id]);
            // The last ring returned still needs the one beyond it: with distance 2, index 1 looks
            // at ring 2 to tell which lanes lead outwards. Past the outermost ring this is empty,
            // so no lane qualifies.
            var further = Ring(index + 1);
            neartsNodesArray[index] = nodes;
            neartsConnectionsArray[index] =
            [
                .. from node in nodes
                   from way in node.Connections
                   where way.isVisible && further.Contains(way.GetOtherNode(node)!.ID)
                   select way,
            ];
        }

        int[] Ring(int index) => rings.ElementAtOrDefault(index) ?? [];
    }

    protected override void OnCreate()
    {
        var holder = Owner.AddChild(new SceneObject("Model"));
        model = holder.AddChild(new ShipModel(ShipPictures.OfPartyOnMap(HullSize)));
        orbit = holder.Add(new RotateAroundPlanet(hexAgent, OrbitRadius));
        Owner.Parent!.AddChild(ahead);
        Owner.Parent.AddChild(behind);
    }

    protected override void OnActivated() => model.Show(ShipPictures.OfPartyOnMap(HullSize));

    protected override void OnLateFrame()
    {
        model.Burn(hexAgent.hasPath && !hexAgent.isPaused ? 1.3f : ShipModel.Idling);
        ahead.Points = hexAgent.hasPath ? Between(orbit.Place, hexAgent.HexGenerator!.Nodes[hexAgent.NextNodeID].Owner.Position) : [];
        behind.Points = hexAgent.hasPath ? Between(hexAgent.InitialPos, orbit.Place) : [];
    }

    static Vector3[] Between(Vector3 from, Vector3 to)
    {
        // Each end gives up 5.5 units, so a way of 15 leaves a line of 4, while one of 11 or less
        // would leave nothing or run backwards. This also keeps a zero vector from Normalize.
        if (Vector3.Distance(from, to) <= 2 * Clearance) return [];
        var gap = Vector3.Normalize(to - from) * Clearance;
        return [from + gap, to - gap];
    }
}
