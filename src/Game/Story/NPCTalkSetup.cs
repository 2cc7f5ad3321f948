namespace Orvane.NPCTalk;

/// <summary>Makes every talk unheard in a new campaign.</summary>
sealed class NPCTalkSetup : INewCampaignSetup
{
    public void AddTo(SlotData slot) => slot.CampaignData.NPCTalkData =
    [
        .. NPCTalkManager.GetAllTalkFlowcharts()
            .Select(talk => new NPCTalkData(talk.Owner.Name, [.. talk.Blocks.Select(block => block.Name)])),
    ];
}
