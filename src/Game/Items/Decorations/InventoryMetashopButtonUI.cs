using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>A decoration in the list, with its bonus. While it stands on the table it is locked, and says so.</summary>
public sealed class InventoryMetashopButtonUI : ItemRow
{
    readonly UiText effect;

    public InventoryMetashopButtonUI(string itemID)
    {
        (Height, NoteLines, Tooltip.AtSide) = (31, 2, true);
        effect = ItemTexts.Summary(itemID);
        Show(itemID);
    }

    public void SetEquipped(bool equipped)
    {
        Interactable = !equipped;
        Look = equipped ? ItemRowLook.Equipped : ItemRowLook.Usual;
        Note = equipped ? new("METASHOP-ON_THE_TABLE", effect) : effect;
    }
}
