using System.Xml.Serialization;

namespace Orvane.Inventory;

/// <summary>What an item is for. Metashop items are the table decorations.</summary>
public enum ItemType { Consumable, Gadget, Mineral, Other, Spaceship, Metashop }

/// <summary>One kind of item, as the item database describes it.</summary>
public sealed class ItemData
{
    /// <summary>The item's id, which is also the text key of its name.</summary>
    public string ItemID { get; set; } = "ITM-Item Name";
    public ItemType ItemType { get; set; }
    public CombatAttributes Attributes { get; set; } = new();
    public int Cost { get; set; }

    /// <summary>Decides where it drops and is sold, and how strong its tags are.</summary>
    public int Level { get; set; } = 1;

    /// <summary>A picture below "Sprites/Itens/".</summary>
    public string? IconName { get; set; }

    /// <summary>Never found by level, neither in shops nor as a drop.</summary>
    public bool Unique { get; set; }

    /// <summary>The file below "Inventory/" whose tags say what the item does.</summary>
    public string? Flowchart { get; set; }
    public TargetAlignment TargetAlignment { get; set; }
}

/// <summary>The item database. Every list of kinds keeps its order.</summary>
[XmlRoot("InventoryData")]
public sealed class ItemCollectionData
{
    public const string Path = "XML/Inventory/InventoryData";

    static readonly Lazy<ItemCollectionData> shipped = new(() =>
        SerializationData.LoadXMLResources(Path, typeof(ItemCollectionData)) as ItemCollectionData ?? new());

    /// <summary>The one that comes with the game; it never changes.</summary>
    public static ItemCollectionData Shipped => shipped.Value;

    public List<ItemData> Items { get; set; } = [];
}
