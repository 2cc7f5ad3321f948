using Engine.Content;

namespace Orvane.TravelSystem;

/// <summary>
/// What a new campaign knows of the galaxy:
/// names for its small planets, and the systems that need no story to open them.
/// </summary>
sealed class NewCampaignMaps : INewCampaignSetup
{
    /// <summary>The star systems that a new campaign knows: none, because stories open them all.</summary>
    static readonly string[] spaceModuleNames = [];

    public void AddTo(SlotData slot)
    {
        slot.CampaignData.BiomeLocalizationID = BiomeLocalizationID.LoadPool(ContentFolder.Shipped);
        foreach (var place in spaceModuleNames.SelectMany(id => SystemModuleGenerator.Load(id)?.GetTravelSystemDatas() ?? []))
            slot.CampaignData.CosmaraData.UpdateTravelSystem(place);
    }
}
