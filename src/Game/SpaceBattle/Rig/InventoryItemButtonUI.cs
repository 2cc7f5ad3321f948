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
        Note = InventoryManager.Instance.GetItemType(itemID).Name();
        ValueColour = Theme.Choice;
    }

    public void UpdateInfo()
    {
        var quantity = InventoryManager.Instance.GetItemQuantityFromInventory(itemID);
        Active = quantity > 0;
        Value = UiText.Plain($"x{quantity}");
    }
}
