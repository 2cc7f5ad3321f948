using System.Diagnostics.CodeAnalysis;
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

    /// <summary>Side, class and main mission, in that order; only those that lead somewhere.</summary>
    public MissionInfo[] GetAllMissions() =>
    [
        .. new[] { Campaign?.SideMission, Campaign?.ClassMission, Campaign?.MainMission }
            .OfType<MissionInfo>().Where(mission => mission.TargetLocations is { Count: > 0 }),
    ];

    /// <summary>Those of them that lead to where the party stands.</summary>
    public MissionInfo[] GetAllMissionsOnLocal() =>
        Array.FindAll(GetAllMissions(), mission => IsPlayerOnMissionLocal(mission.Group, out _));

    /// <summary>Whether there is a mission of that group, and the party stands where it leads.</summary>
    public bool IsPlayerOnMissionLocal(MissionGroup group, [NotNullWhen(true)] out MissionInfo? mission)
    {
        var game = GameManager.Instance;
        mission = GetMissionFromGroup(group);
        if (mission != null && !MissionRules.IsHere(mission, HUBManager.Instance.CurrentHUB, game.CurrentGateId, game.CurrentCityId))
            mission = null;
        return mission != null;
    }

    /// <summary>Lets the story of a mission go on.</summary>
    public void StartMissionStory(MissionInfo mission)
    {
        ActiveMission = mission.Group;
        StoryManager.Instance.StartScriptSkein(mission.NextMission ?? "", keepNPC: true);
    }
}
