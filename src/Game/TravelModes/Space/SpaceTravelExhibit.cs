/*
 * Stages the star map for a gallery of named shots. Each shot pairs a label with an action that
 * goes through Show, which begins a sample campaign, sets story flags and opens a system at a
 * gate; the action then adjusts the scene. Because Show sets the campaign up anew, whatever a shot
 * changes in it has to come afterwards. The shots written by hand are followed by one for each
 * shipped system file.
 */
using Engine.Content;
using Orvane.DevTools;

namespace Orvane.SpaceTravel;

/// <summary>The star map at rest and in flight, and every system with all its places open.</summary>
public sealed class SpaceTravelExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("first flight", () => Show(SpaceTravelManager.FirstSystem, "TANTON", allOpen: false)),
        new("arrival", () => Show(SpaceTravelManager.FirstSystem, "SHIP_GRAVEYARD")),
        new("wanted aboard", () =>
        {
            var space = Show(SpaceTravelManager.FirstSystem, "TANTON");
            // Replaces the mission to MOSSBEARD that Begin has set, so it must follow Show;
            // UpdateMission then tells the open map.
            GameManager.Instance.SlotData.CampaignData.MainMission = SampleMissions.To(HUBManager.Bridge, MissionGroup.MainQuest);
            space.UpdateMission();
            HUBManager.OpenBeside(HUB.Travel);
        }),
        new("aboard at a gate", () =>
        {
            Show("KELVORN_SYSTEM", "GATE_ALPHA_K");
            HUBManager.Open(HUB.Bridge);
        }),
        new("under way", () =>
        {
            var space = Show(SpaceTravelManager.FirstSystem, "TANTON");
            // The roll for this flight uses up the one count and comes out plain, so that no
            // random event stops the ship.
            space.BlockEventCount = 1;
            space.OnNodeClicked(space.GetGate("MOSSBEARD")!.GetNode()!.ID);
        }),
        new("pirate", () =>
        {
            var space = Show("KELVORN_SYSTEM", "GATE_ALPHA_K");
            // Needs at least one enabled enemy, or the index throws; Show has raised the
            // EnemyShips flag here, as allOpen is true by default.
            space.ShipAgent.GoToNode(TravelEnemy.EnabledEnemies[0].HexAgent.currentNodeID);
            space.MoveGesture.Centre();
        }),
        new("pirate before the table", () =>
        {
            var space = Show("MALKORREN_SYSTEM", "GATE_SOL_M");
            // The enemy's only possible place is the ship's own node, so that both stand together.
            space.HexGenerator.AddTravelEnemy(space.HexGenerator.FindTemplate("EnemyFollowTarget")!, [], space.ShipAgent.currentNodeID);
        }),
        new("pirate and quarry", () =>
        {
            var space = Show("KELVORN_SYSTEM", "GATE_ALPHA_K");
            var grid = space.HexGenerator;
            var place = TravelEnemy.EnabledEnemies[0].HexAgent.currentNodeID;
            // The second enemy goes to the node of the first, and the view then follows that node.
            grid.AddTravelEnemy(grid.FindTemplate("EnemyFollowTarget")!, [], place);
            space.Follower.FollowTarget(grid.Nodes[place].Owner);
        }),
        new("where the Backlog was", () => ShowBacklog("OSSWIN_SYSTEM", "DERRANON", "EP6_A_BACKLOG_001_won")),
        new("the Backlog sets out", () => ShowBacklog("SOL_SYSTEM", "GATE_OSSWIN_S", "EP6_A_BACKLOG_001_won")),
        new("the Backlog at the Lamp", () =>
            ShowBacklog("SOL_SYSTEM", "GATE_OSSWIN_S", "EP6_A_BACKLOG_001_won", "EP6_A_BACKLOG_002_2_won")),
        .. from file in ModuleLibrary.Files(ContentFolder.Shipped)
           where file.Path.Contains("/Systems/")
           select new Shot(ModuleLibrary.IdOf(file), () => ShowMiddle(ModuleLibrary.IdOf(file))),
    ];

    /// <summary>A campaign in its third episode, with missions of every colour.</summary>
    internal static void Begin()
    {
        GalleryCampaign.Begin("");
        GalleryCampaign.Party();
        var slot = GameManager.Instance.SlotData;
        slot.PlayerData.DungeonMaster = SampleHeroes.GameMaster;
        StoryPrefs.SetString(StoryFlags.MasterName, "Maud");
        slot.CampaignData.SpaceshipDice = SpaceshipDice.D8;
        slot.CampaignData.MainMission = SampleMissions.To("MOSSBEARD", MissionGroup.MainQuest);
        slot.CampaignData.ClassMission = SampleMissions.To("NEO_TOKEEO", MissionGroup.ClassQuest);
        GameStatusManager.Instance.UpdateAll();
        // Without SpaceTravelEvents the travel die would not be shown on a flight.
        foreach (var flag in (string[])[TravelFlags.SpaceTutorial, TravelFlags.SpaceTravelEvents]) StoryPrefs.SetBool(flag, true);
    }

    internal static SpaceTravelManager Show(string id, string gate, bool allOpen = true)
    {
        Begin();
        StoryPrefs.SetBool(TravelFlags.EnemyShips, allOpen);
        // Places with an empty key depend on no flag and are passed over. An id that loads no
        // system throws here, before the map is opened.
        foreach (var place in SystemModuleGenerator.Load(id)!.Gates.Where(place => place.storyPrefsKey != ""))
            StoryPrefs.SetBool(place.storyPrefsKey, allOpen);
        return PlanetExhibit.Show(SpaceTravelManager.Instance, id, gate);
    }

    static void ShowBacklog(string system, string gate, params string[] flags)
    {
        // The flags are raised only once the map is open, so the shot shows a running map that
        // meets them, not one opened with them.
        Show(system, gate, allOpen: false);
        foreach (var flag in flags) StoryPrefs.SetBool(flag, true);
    }

    static void ShowMiddle(string id)
    {
        var space = Show(id, "");
        // Follows the scene as a whole instead of a ship or place, and puts the follower at the
        // origin, so that the system is seen from its middle.
        space.Follower.FollowTarget(space.Scene);
        space.Follower.Owner.Position = default;
    }
}
