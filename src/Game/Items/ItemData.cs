namespace Orvane.Inventory;

/// <summary>One kind of thing that there is in the galaxy.</summary>
public sealed class ItemData
{
    public string ItemID { get; set; } = "";
    public int Level { get; set; } = 1;
    /// <summary>The name of the file below "Inventory/" that tells what the thing does.</summary>
    public string? Flowchart { get; set; }
}
