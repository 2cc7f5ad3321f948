using Engine.Content;

namespace Orvane.TravelSystem;

/// <summary>Gives a new campaign the names from which its small planets draw theirs.</summary>
sealed class PlanetNameSetup : INewCampaignSetup
{
    public void AddTo(SlotData slot) => slot.CampaignData.BiomeLocalizationID = BiomeLocalizationID.LoadPool(ContentFolder.Shipped);
}
