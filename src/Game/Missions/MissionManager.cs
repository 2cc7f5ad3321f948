using Orvane.Core;

namespace Orvane.Mission;

/// <summary>The missions of the party. So far it only answers which ones there are.</summary>
public sealed class MissionManager : Unbuilt<MissionManager>
{
    public MissionInfo? GetMissionFromGroup(MissionGroup missionGroup)
    {
        var campaign = GameManager.Instance.SlotData.CampaignData;
        return missionGroup switch
        {
            MissionGroup.MainQuest => campaign.MainMission,
            MissionGroup.SideQuest => campaign.SideMission,
            MissionGroup.ClassQuest => campaign.ClassMission,
            _ => throw new ArgumentOutOfRangeException(nameof(missionGroup)),
        };
    }
}
