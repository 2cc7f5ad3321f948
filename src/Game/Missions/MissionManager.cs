using Orvane.Core;

namespace Orvane.Mission;

/// <summary>The missions of the party. So far it only answers which ones there are.</summary>
public sealed class MissionManager : Unbuilt<MissionManager>
{
    /// <summary>The group to whose mission the present battle belongs.</summary>
    public MissionGroup ActiveMission { get; set; }

    static CampaignData? Campaign => GameManager.Instance.SlotData?.CampaignData;

    public MissionInfo? GetMissionFromGroup(MissionGroup missionGroup) => missionGroup switch
    {
        MissionGroup.MainQuest => Campaign?.MainMission,
        MissionGroup.SideQuest => Campaign?.SideMission,
        MissionGroup.ClassQuest => Campaign?.ClassMission,
        _ => throw new ArgumentOutOfRangeException(nameof(missionGroup)),
    };

    /// <summary>The main mission comes first, then that of a class.</summary>
    public MissionInfo? GetMissionByPriority() => Campaign?.MainMission ?? Campaign?.ClassMission ?? Campaign?.SideMission;
}
