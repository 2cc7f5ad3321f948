namespace Orvane.Inventory;

/// <summary>The texts of one item as a record. The game itself takes them from the text tables.</summary>
public sealed class ItemLocalizationData
{
    public string ItemID { get; set; } = "ITM-ItemName";
    public string ItemName { get; set; } = "Item Name";
    public string Description { get; set; } = "Item description";
}

/// <summary>A file of such records.</summary>
public sealed class InventoryLocalizationData
{
    public List<ItemLocalizationData> Items { get; set; } = [];

    /// <summary>Gives an empty file one record to fill in.</summary>
    public void Initialize()
    {
        if (Items.Count == 0) Items.Add(new());
    }
}
