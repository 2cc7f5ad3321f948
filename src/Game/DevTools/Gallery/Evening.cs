/*
 * Sets up a fresh campaign in the current world and seats people in it. Begin comes first, since
 * it registers the scene and gives the game manager new records; Master and Seat then add the game
 * master and heroes, and Party does both with a fixed cast. Heroes are built from one datasheet
 * that is read once and shared.
 */
using Engine.Scene;
using Engine.Storage;
using Engine.Ui;
using Orvane.CharacterSystem;
using Orvane.Core;

namespace Orvane.UI;

/// <summary>A campaign that has just begun, with people at the table: what most windows need before they can be shown.</summary>
public static class Evening
{
    static readonly CharacterData sheet = ReadSheet();

    public static void Begin(string place)
    {
        GameScene.Register(World.Current);
        GameManager.Instance.GameData = new();
        GameManager.Instance.SlotData = NewCampaign.Records();
        // With its own order of -1 the backdrop lies behind canvases of a higher order.
        World.Current.Add(new Canvas("Scenery") { OwnOrder = true, Order = -1 }).AddChild(new Backdrop(place));
    }

    public static void Master(string head, string body, string chair, string gadget) =>
        CharacterUI.Instance.Company.Seat(new DungeonMasterData { CurrentHead = head, CurrentBody = body, CurrentChair = chair, CurrentAddOn = gadget });

    public static void Seat(string name, ChairTable chair, RoleplayerType player, Classes trade, Races people, int level = 1)
    {
        // The rules build the hero without name and chair, so both are filled in before the
        // character manager receives it.
        var hero = CreationRules.Hero(sheet, player, trade, people, level);
        (hero.CharacterName, hero.Chair) = (name, chair);
        CharacterManager.Instance.NewCharacter(hero);
    }

    /// <summary>Four heroes and a grandmother.</summary>
    public static void Party()
    {
        Master("grandmother", "cardigan", "throne", "duck");
        Seat("Wanda", ChairTable.CHAIR_1, RoleplayerType.Buddy, Classes.Engineer, Races.Human, 5);
        Seat("Bruno", ChairTable.CHAIR_2, RoleplayerType.Showoff, Classes.Smuggler, Races.Simian, 4);
        Seat("Zofia", ChairTable.CHAIR_3, RoleplayerType.Thinker, Classes.Psion, Races.Green, 5);
        Seat("Sir Snaps", ChairTable.CHAIR_4, RoleplayerType.Slayer, Classes.Trooper, Races.Reptilian, 4);
    }

    static CharacterData ReadSheet()
    {
        // A missing datasheet fails here, inside the static initializer, and then every later use
        // of the sheet fails too.
        var data = RecordXml.Read<CharacterData>(Engine.Content.ContentFolder.Shipped.Find("XML/Characters/CharacterDatasheet")!.ReadText(), "datasheet");
        data.InitializerDictionary();
        return data;
    }
}
