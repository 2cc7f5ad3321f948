/*
 * Sets up dungeon scenes as shots. Listing them reads the shipped modules and keeps the dungeons,
 * but nothing is entered until a shot's action runs. Each action goes through Enter first, then
 * may move the party or close the window.
 */
using Engine.Content;
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.DungeonTravel;

/// <summary>A dungeon at its entrance, and each of them when the party has been through most rooms.</summary>
public sealed class DungeonExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("entrance", () => Enter("DG_SHUTTLE")),
        new("leaving", () => Enter("DG_SHUTTLE").CloseWindow()),
        new("narrow passage", () =>
        {
            var dungeon = Enter("DG_SHUTTLE");
            // OpenSides must equal Up | Down, 1 + 4 = 5; without such a room First throws.
            dungeon.ShipAgent.GoToNode(Rooms(dungeon).First(room => room.OpenSides == DungeonRules.Passage).ID);
            dungeon.MoveGesture.Centre();
        }),
        .. from file in ModuleLibrary.Files(ContentFolder.Shipped)
           where ModuleLibrary.Read(file) is DungeonModuleGenerator
           select new Shot(ModuleLibrary.IdOf(file), () => Explore(ModuleLibrary.IdOf(file))),
    ];

    static DungeonTravelManager Enter(string id)
    {
        SpaceTravelExhibit.Begin();
        StoryPrefs.SetBool(TravelFlags.DungeonExplained, true);
        // The mission must exist by now; it gets its target before the dungeon is shown.
        GameManager.Instance.SlotData.CampaignData.MainMission!.TargetLocations = [new(id)];
        GameManager.Instance.CurrentGateId = id;
        return PlanetExhibit.Show(DungeonTravelManager.Instance, id, "");
    }

    static IEnumerable<DungeonNode> Rooms(DungeonTravelManager dungeon) =>
        dungeon.HexGenerator.ActiveNodes.Select(room => (DungeonNode)dungeon.HexGenerator.Nodes[room]);

    /// <summary>Room by room, until the boss is in sight.</summary>
    static void Explore(string id)
    {
        var dungeon = Enter(id);
        var rooms = Rooms(dungeon).ToArray();
        // Flags are read afresh on each pass; when no revealed room is unvisited, the walk ends
        // even without a boss.
        while (dungeon.Boss is not { Active: true }
            && Array.Find(rooms, room => room is { destinationActive: true, Visited: false }) is { } next)
            dungeon.ShipAgent.GoToNode(next.ID);
        dungeon.MoveGesture.Centre();
        // Ten steps of .1 make the one second for which the boss hides its figure.
        for (var i = 0; i < 10; i++) World.Current.Step(.1);
    }
}
