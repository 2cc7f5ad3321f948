using System.Diagnostics.CodeAnalysis;

namespace Orvane.Mission;

/// <summary>The missions of the party: one of each group, and the main mission that waits to be taken. They live in the campaign.</summary>
public sealed class MissionManager : Singleton<MissionManager>
{
    /// <summary>The group to whose mission the present battle belongs.</summary>
    public MissionGroup ActiveMission { get; set; }

    public MissionInfo? MainMission { get => Campaign?.MainMission; set => Campaign!.MainMission = Replace(MainMission, value); }
    public MissionInfo? SideMission { get => Campaign?.SideMission; set => Campaign!.SideMission = Replace(SideMission, value); }
    public MissionInfo? ClassMission { get => Campaign?.ClassMission; set => Campaign!.ClassMission = Replace(ClassMission, value); }
    public MissionInfo? NextMission { get => Campaign?.NextMission; set => Campaign!.NextMission = value; }
    public MissionInfo? MissionInfo => GetMissionByPriority();

    static GameManager Game => GameManager.Instance;
    static CampaignData? Campaign => Game.SlotData?.CampaignData;

    public MissionInfo? GetMissionFromGroup(MissionGroup missionGroup) => missionGroup switch
    {
        MissionGroup.MainQuest => MainMission,
        MissionGroup.SideQuest => SideMission,
        MissionGroup.ClassQuest => ClassMission,
        _ => throw new ArgumentOutOfRangeException(nameof(missionGroup)),
    };

    public void SetMissionByGroup(MissionGroup missionGroup, MissionInfo? mission)
    {
        switch (missionGroup)
        {
            case MissionGroup.MainQuest: MainMission = mission; break;
            case MissionGroup.SideQuest: SideMission = mission; break;
            case MissionGroup.ClassQuest: ClassMission = mission; break;
            default: throw new ArgumentOutOfRangeException(nameof(missionGroup));
        }
    }

    /// <summary>The main mission comes first, then that of a class.</summary>
    public MissionInfo? GetMissionByPriority() => MainMission ?? ClassMission ?? SideMission;

    /// <summary>Side, class and main mission, in that order; only those that lead somewhere.</summary>
    public MissionInfo[] GetAllMissions() =>
        [.. new[] { SideMission, ClassMission, MainMission }.OfType<MissionInfo>().Where(mission => mission.TargetLocations is [_, ..])];

    /// <summary>The running missions that lead to where the party stands.</summary>
    public MissionInfo[] GetAllMissionsOnLocal() => Array.FindAll(GetAllMissions(), IsPlayerOnMissionLocal);

    public bool IsPlayerOnMissionLocal([NotNullWhen(true)] MissionInfo? mission) =>
        mission != null && MissionRules.IsHere(mission, HUBManager.Instance.CurrentHUB, Game.CurrentGateId, Game.CurrentCityId);

    /// <summary>Whether there is a mission of that group, and the party stands where it leads.</summary>
    public bool IsPlayerOnMissionLocal(MissionGroup group, [NotNullWhen(true)] out MissionInfo? mission)
    {
        mission = GetMissionFromGroup(group);
        if (!IsPlayerOnMissionLocal(mission)) mission = null;
        return mission != null;
    }

    public bool IsPlayerOnMissionLocalByPriority([NotNullWhen(true)] out MissionInfo? mission)
    {
        mission = GetAllMissionsOnLocal().LastOrDefault();
        return mission != null;
    }

    public bool IsPlayerOnMissionPlanet(MissionInfo? mission) =>
        mission != null && MissionRules.IsOnPlanet(mission, HUBManager.Instance.CurrentHUB, Game.CurrentGateId);

    /// <summary>Lets the story of a mission go on.</summary>
    public void StartMissionStory(MissionInfo mission)
    {
        ActiveMission = mission.Group;
        StoryManager.Instance.StartScriptSkein(mission.NextMission ?? "", keepNPC: true);
    }

    public void StartMissionStory(MissionGroup group)
    {
        if (GetMissionFromGroup(group) is { } mission) StartMissionStory(mission);
    }

    public void PauseMission(MissionInfo? mission) => mission?.CurrentCreateMission?.OnEnd();

    public void ResumeMission(MissionInfo? mission) => mission?.CurrentCreateMission?.OnStart();

    /// <summary>Connects the missions of a continued game to the maps, the scanner and the battles again.</summary>
    public void ResumeAll()
    {
        foreach (var mission in GetAllMissions())
        {
            ResumeMission(mission);
            if (mission.SubscribeToPlanetLoad) WatchPlanetLoad();
        }
    }

    /// <summary>The next planet map that loads may start a mission's story. However often this is asked for, it happens once.</summary>
    public void WatchPlanetLoad() => PlanetaryTravelManager.Instance.OnLoaded.AddOnce(StoryManager.Instance.OnPlanetLoaded);

    public void EndMission(MissionInfo? mission)
    {
        if (mission == null) return;
        mission.CurrentCreateMission?.OnEnd();
        SetMissionByGroup(mission.Group, null);
    }

    public void AbandonMission(MissionInfo? mission) => EndMission(mission);

    /// <summary>A side mission takes its travel events with it.</summary>
    public void AbandonMission(MissionGroup group)
    {
        if (group == MissionGroup.SideQuest) TravelEventManager.Instance.TravelEventPoolData.RemoveMissionGroup();
        AbandonMission(GetMissionFromGroup(group));
    }

    /// <summary>A mission that loses its slot stops listening, or it would count for the one that follows it.</summary>
    static MissionInfo? Replace(MissionInfo? old, MissionInfo? mission)
    {
        if (old != mission) old?.CurrentCreateMission?.Disconnect();
        return mission;
    }
}
