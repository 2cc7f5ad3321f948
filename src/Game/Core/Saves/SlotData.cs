/// <summary>One of the three slots. Each of its records lies in a file of its own; one that could not be read is none.</summary>
public sealed class SlotData
{
    public CampaignData CampaignData { get; set; } = null!;
    public PlayerData PlayerData { get; set; } = null!;
    public LocationData LocationData { get; set; } = null!;
    public InventoryData InventoryData { get; set; } = null!;
}
