using Engine.Scene;

/// <summary>Announces that a mission has begun, changed or ended. The loot window follows, and then whoever waits goes on.</summary>
public sealed class MissionStartManager : Singleton<MissionStartManager>
{
    const float FadeSeconds = 1.5f;

    public MissionStartUI UI { get; private set; } = null!;

    // Only shown: whoever opens the popup has paid them.
    public int TotalXP { get; set; }
    public int Gold { get; set; }
    public int Reputation { get; set; }
    public string? CompleteQuestName { get; set; }

    /// <summary>Handed over when the popup is closed.</summary>
    public ItemInfo[] Items { get; set; } = [];

    /// <summary>Raised when the popup closes. Listeners hear of it once.</summary>
    public Signal OnCloseAction { get; } = new();

    static MissionManager Missions => MissionManager.Instance;

    public void StartMission(MissionGroup missionGroup)
    {
        PlayTune("Byte Mission Start");
        var mission = Missions.GetMissionFromGroup(missionGroup);
        UI.OpenStartMission(mission, TotalXP, Reputation);
        mission?.AnnouncedObjective = mission.CurrentObjective;
    }

    public void UpdateMission(MissionGroup missionGroup)
    {
        PlayTune("Byte Mission Update");
        var mission = Missions.GetMissionFromGroup(missionGroup) ?? Missions.NextMission;
        UI.OpenUpdateMission(mission, TotalXP, Reputation);
        mission?.AnnouncedObjective = mission.CurrentObjective;
    }

    public void CompleteMission(MissionGroup missionGroup)
    {
        PlayTune("Byte Mission Success");
        UI.OpenCompleteMission(CompleteQuestName, TotalXP, Gold, Reputation);
    }

    public void Close()
    {
        UI.CloseWindow();
        var items = Items;
        Items = [];
        LootManager.Instance.OnCloseAction = GoOn;
        LootManager.Instance.Show(items);
        if (items.Length > 0) SaveManager.Instance.SaveEverything();        // they are in the bag only now
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<MissionStartUI>(CanvasOrder.MISSION_START);
    }

    static void PlayTune(string playlist)
    {
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Bytes, playlist, forceStart: true);
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.MissionUpdate, 0);
    }

    /// <summary>The tune fades first, so that a popup, a battle or a hub that the story opens next keeps its own sound.</summary>
    void GoOn()
    {
        AudioManager.Instance.ReturnToJourney(FadeSeconds);
        AudioManager.Instance.StopPlaylistOnChannel(AudioMixerChannelName.Bytes, FadeSeconds, stop: true);
        OnCloseAction.RaiseOnce();
    }
}
