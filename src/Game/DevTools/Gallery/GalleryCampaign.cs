/*
 * Prepares the current world for pictures that need a running campaign. Begin registers the scene
 * and fills the game manager, and must run before Master, Seat or Party put people at the table.
 * The people come from SampleHeroes, so this class holds no character rules.
 */
using Engine.Scene;
using Engine.Ui;

namespace Orvane.DevTools;

/// <summary>A campaign that has just begun, with people at the table: what most windows need before they can be shown.</summary>
public static class GalleryCampaign
{
    public static void Begin(string place)
    {
        GameScene.Register(World.Current);
        GameManager.Instance.GameData = new();
        // Runs between the two assignments: the new game data is already in place, the slot data
        // is not yet.
        AchievementsManager.Instance.LoadAchievements();
        GameManager.Instance.SlotData = NewCampaign.Records();
        World.Current.Add(new Canvas("Scenery") { OwnOrder = true, Order = -2 }).AddChild(new Backdrop(place));
    }

    public static void Master(string head, string body, string chair, string gadget) =>
        CharacterUI.Instance.Table.Seat(new DungeonMasterData
        {
            CurrentHead = head,
            CurrentBody = body,
            CurrentChair = chair,
            CurrentAddOn = gadget,
        });

    public static void Seat(string name, ChairTable chair, RoleplayerType player, Classes trade, Races people, int level = 1) =>
        CharacterManager.Instance.NewCharacter(SampleHeroes.Make(name, chair, FormationTile.NONE, player, trade, people, level));

    /// <summary>Four heroes and a grandmother.</summary>
    public static void Party()
    {
        CharacterUI.Instance.Table.Seat(SampleHeroes.GameMaster);
        // Seats every regular at level 5, whereas Seat defaults to level 1.
        foreach (var hero in SampleHeroes.Regulars(level: 5)) CharacterManager.Instance.NewCharacter(hero);
    }
}
