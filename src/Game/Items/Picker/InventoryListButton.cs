using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>A consumable in the list of a battle: what it does, and how many there are.</summary>
public sealed class InventoryListButton : ItemRow
{
    public InventoryListButton() => Tooltip.AtSide = true;

    public void SetItem(ItemInfo stack)
    {
        Show(stack.ItemID);
        Note = ItemTexts.Summary(stack.ItemID);
        Value = UiText.Plain($"x{stack.Quantity}");
    }
}
