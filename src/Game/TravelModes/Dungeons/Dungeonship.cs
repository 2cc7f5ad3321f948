/*
 * Shows the party as one centred billboard and, while active, lets the agent's travel updates open
 * up the destination room and its surroundings.
 */
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.DungeonTravel;

/// <summary>The party in a dungeon, as small figures on foot. It brings the rooms round its next step into sight.</summary>
public sealed class Dungeonship(DungeonAgent hexAgent) : Component
{
    readonly PartyFigures figures = new(hexAgent);

    public HexAgent HexAgent => hexAgent;

    protected override void OnCreate() =>
        Owner.AddChild(new Billboard(figures) { SortingOrder = (int)MapLayer.Ships, Pivot = new(.5f, .5f) });

    protected override void OnActivated()
    {
        // An unchanged set of heroes keeps its walkers, and so their places, when this is
        // activated again.
        figures.Gather(CharacterManager.Instance.GetCharactersOrderedByChair());
        hexAgent.onTravelUpdate.Add(OnTravelUpdate);
    }

    protected override void OnDeactivated() => hexAgent.onTravelUpdate.Remove(OnTravelUpdate);

    protected override void OnLateFrame() => figures.Walk(World.Clock.FrameTime);

    /// <summary>
    /// The status is ignored, so the destination is opened up at whatever stage the update reports.
    /// </summary>
    void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        var room = hexAgent.HexGenerator!.Nodes[destinationNodeID];
        room.destinationActive = true;
        room.SetActiveNeighbors(true);
        room.SetConnectionsVisibility(true);
        // NodeVisualDecorator lights the room by this flag, not by the manager's VisitedNodes.
        room.Visited = true;
    }
}
