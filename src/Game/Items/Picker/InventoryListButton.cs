using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>A consumable in the list of a battle: what it does, and how many there are.</summary>
public sealed class InventoryListButton : ItemRow
{
    public InventoryListButton() => Tooltip.AtSide = true;

    /// <param name="isWanted">There is somebody to use it on just now.</param>
    public void SetItem(ItemInfo stack, bool isWanted)
    {
        Interactable = isWanted;
        Look = isWanted ? ItemRowLook.Usual : ItemRowLook.Blocked;
        Show(stack.ItemID);
        Note = isWanted ? ItemTexts.Summary(stack.ItemID) : "INVENTORY-NOBODY_NEEDS_IT";
        Value = UiText.Plain($"x{stack.Quantity}");
    }
}
