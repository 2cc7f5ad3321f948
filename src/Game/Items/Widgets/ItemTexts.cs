using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>The words about an item, with its numbers filled in. They follow a change of language.</summary>
public static class ItemTexts
{
    public static UiText Description(string itemID) => UiText.Composed(() => InventoryManager.Instance.GetItemDescription(itemID));

    /// <summary>The line that says what it does.</summary>
    public static UiText Summary(string itemID) => UiText.Composed(() => InventoryManager.Instance.GetItemSummary(itemID));
}
