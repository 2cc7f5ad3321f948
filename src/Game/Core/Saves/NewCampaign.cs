using Engine.Scene;

namespace Orvane.Core;

/// <summary>An area's share of the records of a new campaign. Each is found by its class.</summary>
public interface INewCampaignSetup
{
    void AddTo(SlotData slot);
}

/// <summary>What a campaign begins with.</summary>
static class NewCampaign
{
    public static SlotData Records()
    {
        var slot = new SlotData
        {
            CampaignData = new() { SpaceBattleData = new() { PlayershipDiePower = SpaceshipDice.D4 } },
            PlayerData = new() { CharactersData = [] },
            LocationData = new(),
            InventoryData = new() { PlayerInventory = [] },
        };
        foreach (var setup in Subtypes.CreateAll<INewCampaignSetup>()) setup.AddTo(slot);
        return slot;
    }
}
