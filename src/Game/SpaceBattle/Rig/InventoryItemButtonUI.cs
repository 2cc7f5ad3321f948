using Engine.Ui;

namespace Orvane.SpaceBattle;

/// <summary>A stack in the hold, with its number. When the last one is gone it only hides, and comes back in the same place.</summary>
public sealed class InventoryItemButtonUI : ItemRow
{
    readonly string itemID;

    public InventoryItemButtonUI(string itemID)
    {
        (this.itemID, Name) = (itemID, itemID);
        Show(itemID);
        Tooltip.ResetTooltipParams();       // the information box tells it
        (Note, ValueColour) = (InventoryManager.Instance.GetItemType(itemID).Name(), Theme.Choice);
    }

    public void UpdateInfo()
    {
        var quantity = InventoryManager.Instance.GetItemQuantityFromInventory(itemID);
        (Active, Value) = (quantity > 0, UiText.Plain($"x{quantity}"));
    }
}
