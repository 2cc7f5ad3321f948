using System.ComponentModel.DataAnnotations;

/// <summary>What the party owns.</summary>
public sealed class InventoryData
{
    [Range(0, int.MaxValue)] public int Credits { get; set; }

    /// <summary>What the party owns, in the order in which each thing was first acquired.</summary>
    public List<ItemInfo>? PlayerInventory { get; set; }

    /// <summary>The decorations on the table; an empty text is a free place.</summary>
    public List<string>? EquippedMetashopItems { get; set; }
}

/// <summary>A stack of one kind of item.</summary>
public sealed class ItemInfo
{
    public ItemInfo() { }

    public ItemInfo(string itemID, int quantity)
    {
        ItemID = itemID;
        Quantity = quantity;
    }

    public string ItemID { get; set; } = "";
    public int Quantity { get; set; }
}
