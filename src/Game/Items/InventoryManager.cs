using Orvane.Core;

namespace Orvane.Inventory;

/// <summary>Looks after everything the party owns. What the things are and do is not built yet.</summary>
public sealed class InventoryManager : Unbuilt<InventoryManager>
{
    /// <summary>What is known about a kind of thing; so far, nothing.</summary>
    public ItemData? GetItem(string itemID)
    {
        Unbuilt.Warn("things", $"nobody knows what {itemID} is");
        return null;
    }

    public bool AddItemToInventory(string itemID, int quantity = 1)
    {
        var owned = GameManager.Instance.SlotData.InventoryData.PlayerInventory ??= [];
        if (owned.Find(stack => stack.ItemID == itemID) is { } stack) stack.Quantity += quantity;
        else if (quantity > 0) owned.Add(new(itemID, quantity));
        else return true;
        SaveManager.Instance.SaveEverything();
        return true;
    }
}
