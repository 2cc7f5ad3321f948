namespace Orvane.NPCTalk;

/// <summary>In a new campaign every talk is still to be heard.</summary>
sealed class NPCTalkSetup : INewCampaignSetup
{
    public void AddTo(SlotData slot) => slot.CampaignData.NPCTalkData =
    [
        .. NPCTalkManager.GetAllTalkFlowcharts()
            .Select(talk => new NPCTalkData(talk.Owner.Name, [.. talk.Blocks.Select(block => block.Name)])),
    ];
}
