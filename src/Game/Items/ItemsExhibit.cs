/*
 * Sets up gallery shots of the item pictures, the loot window and the battle bag. Loot and Bag put
 * their setup into a function that calls Begin for a campaign and party, then fills and opens the
 * window through its manager.
 */
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Inventory;

/// <summary>Every item's picture, the loot window, and the bag as a battle shows it.</summary>
public sealed class ItemsExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Shot.Of("all items", () =>
            Layouts.Grid(17, 2, [.. ItemCollectionData.Shipped.Items.Select(item => new ItemTile(item.ItemID, 25))]).At(0, 0)),
        Loot("loot", [new("ITM-Sandium", 5), new("ITM-Soup", 2), new("ITM-Umbrella", 1), new("ITM-OrbHeavy1", 1), new("ITM-Coffee", -1)],
            120, 250, -3),
        Loot("loot with the longest names",
        [
            new("ITM-Scanning", 1), new("ITM-METASHOP_MAPS", 1), new("ITM-Bottle", -1), new("ITM-OrbGadgeteer1", 1), new("ITM-Toast", -12),
            new("ITM-Six_Pack_Vest_20", 1), new("ITM-Cake", 1),
        ]),
        Loot("one gift", [new("ITM-Rat_Burger", 3)]),
        Loot("only a loss", [], credits: -50),
        Bag("bag", ItemCollectionData.Shipped.Items),
        Bag("empty bag", []),
        Bag("choosing a target", ItemCollectionData.Shipped.Items, pick: "ITM-C4"),
    ];

    static Shot Loot(string name, ItemInfo[] stacks, int xp = 0, int credits = 0, int reputation = 0) => new(name, () =>
    {
        Begin();
        LootManager.Instance.Show(stacks, xp, credits, reputation);
    });

    static Shot Bag(string name, List<ItemData> owned, string? pick = null) => new(name, () =>
    {
        // The inventory lives in the slot data of the running game, so the campaign has to be
        // there before the bag is filled.
        Begin();
        // Gives stacks of 1, 8, 3, 10, 5, 12 and so on: each size from 1 to 12 comes once before
        // they repeat, and none is empty.
        InventoryManager.Instance.PlayerInventory = [.. owned.Select((item, i) => new ItemInfo(item.ItemID, 1 + i * 7 % 12))];
        InventoryListManager.Instance.Open();
        if (pick != null) InventoryListManager.Instance.OnSelectItem(pick);
    });

    static void Begin()
    {
        GalleryCampaign.Begin("desert");
        GalleryCampaign.Party();
        CharacterUI.Instance.RoleplayerToCharacter();
    }
}
