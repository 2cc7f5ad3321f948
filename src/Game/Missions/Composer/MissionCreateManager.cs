using Engine.Scene;

namespace Orvane.MissionCreate;

/// <summary>Lets the player put a mission together, one choice after the other, and hands over to the story that begins it.</summary>
public sealed partial class MissionCreateManager : Singleton<MissionCreateManager>, IManager
{
    Action? wayBack;

    public MissionCreateUI UI { get; private set; } = null!;

    /// <summary>The hub from which it was opened, until that has been returned to.</summary>
    public HUB OriginHUB { get; set; }

    /// <summary>What was chosen, in the order of the steps. It stays until the next opening: the client's introduction reads it.</summary>
    public List<ChosenMissionNode> ChosenMissionNode { get; } = [];
    public string ChosenType => ChosenMissionNode.FirstOrDefault()?.ID ?? "";

    /// <summary>What was chosen at the first step of that kind.</summary>
    string Chosen(ComposerStep step) => ChosenMissionNode.Find(choice => choice.Step == step)!.ID;

    /// <summary>The step that is shown; 0 is the choice of a type.</summary>
    public int StepIndex => ChosenMissionNode.Count;

    /// <summary>Everything has been chosen, and the summary is shown.</summary>
    public bool LastStep => StepIndex > ComposerRules.Steps(ChosenType).Length;

    /// <summary>What the notebook says in place of options: in the past nobody has heard of the party.</summary>
    public static string WhyEmpty => "MISSION_CREATE-NO_OPTIONS_" + (StoryPrefs.GetBool(StoryFlags.TimeTravel) ? "IN_PAST" : "AVAILABLE");

    /// <summary>What the button of the summary does.</summary>
    public Action? OnCreateMissionAction { get; set; }

    public Signal OnMissionStarted { get; } = new();
    public Signal OnMissionEnded { get; } = new();

    static CampaignData Campaign => GameManager.Instance.SlotData.CampaignData;
    static MissionManager Missions => MissionManager.Instance;

    /// <param name="wayBack">Where closing it leads in place of a hub: who only looks into it over a map stays there.</param>
    public static void Open(Action? wayBack = null) => GameManager.Instance.StartManager(Instance, wayBack == null ? [] : [wayBack]);

    public void OnStartManager(object[] list)
    {
        OriginHUB = HUBManager.Instance.CurrentHUB;
        wayBack = list.FirstOrDefault() as Action;
        ChosenMissionNode.Clear();
        ReputationManager.Instance.SetReputationPerks();
        OpenMissionCreate();
        UI.Setup();
        ShowStep();
        if (!StoryPrefs.GetBool(MissionFlags.MissionCreateTutorial)) StoryManager.Instance.OnFirstMissionCreateOpen();
        var isAboard = GameManager.Instance.CurrentGateId.Contains(HUBManager.Bridge);
        AudioManager.Instance.TransitionToSnapshot(isAboard ? AudioMixerSnapshotName.GameMenuNoMusic : AudioMixerSnapshotName.GameMenu);
    }

    public void OnEndManager()
    {
        UI.CloseWindow();
        AudioManager.Instance.TransitionToLastSnapshot();
    }

    public void OnSelectOption(ChosenMissionNode chosenMissionNode)
    {
        ChosenMissionNode.Add(chosenMissionNode);
        ShowStep();
    }

    /// <summary>Keeps what was chosen before that step, and shows it again.</summary>
    public void OnStepBack(int stepIndex)
    {
        ChosenMissionNode.RemoveRange(stepIndex, ChosenMissionNode.Count - stepIndex);
        ShowStep();
    }

    public void CreateMission()
    {
        if (OnCreateMissionAction == null) Log.Warn("No Action Set");
        else OnCreateMissionAction();
    }

    /// <summary>For whoever waits for a mission popup and has no story to go on with: the party can act again.</summary>
    public void ContinueStory()
    {
        MissionStartManager.Instance.OnCloseAction.Remove(ContinueStory);
        HUBManager.OpenOrCurrent(HUB.None);
    }

    public void CloseWindow()
    {
        if (wayBack == null)
        {
            HUBManager.Open(HUB.None);
            return;
        }
        OriginHUB = HUB.None;
        wayBack();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<MissionCreateUI>(CanvasOrder.MissionCreate);
        OnCreateMissionAction = CheckForExistingMission;
    }

    void OpenMissionCreate()
    {
        var waits = Missions.NextMission != null;
        if (FindType(ComposerRules.Main) == null) AddMissionCreateType(ComposerRules.Main, null, waits, ComposerRules.StartingReputation);
        FindType(ComposerRules.Main)!.TypeInfo!.Visible = waits;
        if (waits) ResetReputation(ComposerRules.Main);
        SaveManager.Instance.SaveEverything();
    }

    void ShowStep() => UI.NextOptions(ChosenMissionNode, LastStep ? null : GetNextParams());

    /// <summary>A mission that is running in the same slot is only given up after a question.</summary>
    void CheckForExistingMission()
    {
        switch (ChosenType)
        {
            case ComposerRules.Main: CreateMainMission(); break;
            case ComposerRules.Class when IsRunning(Missions.ClassMission): WarningMessage("CLASS", AbandonAndCreateClassMission); break;
            case ComposerRules.Class: CreateClassMission(); break;
            case var _ when IsRunning(Missions.SideMission): WarningMessage("SIDE", AbandonAndCreateMission); break;
            default: CreateSideMission(); break;
        }

        static bool IsRunning(MissionInfo? mission) => !string.IsNullOrEmpty(mission?.CurrentObjective);
    }

    static void WarningMessage(string typeMission, Action action)
    {
        var key = $"MISSION_CREATE-WARNING_ABANDON_MISSION-{typeMission}-";
        MessageBoxManager.Instance.NewMessage(MessageData.Question(key + "TITLE", key + "DESCRIPTION", yes: action));
    }

    void AbandonAndCreateMission()
    {
        Missions.AbandonMission(MissionGroup.SideQuest);
        CreateSideMission();
    }

    void AbandonAndCreateClassMission()
    {
        Missions.AbandonMission(MissionGroup.ClassQuest);
        CreateClassMission();
    }

    void CreateMainMission()
    {
        var mission = Missions.NextMission!;
        Missions.MainMission = mission;
        Missions.NextMission = null;
        SetOut(mission);
    }

    void CreateClassMission()
    {
        var title = ComposerRules.Title(ComposerRules.Class, Chosen(ComposerStep.Class))!;       // as the summary has called it
        var mission = Missions.ClassMission = new(title, $"QUEST_{ComposerRules.Class}_DESCRIPTION");
        mission.UpdateQuestObjective(MissionType.Reach, MissionGroup.ClassQuest, [new(HUBManager.Bridge)], "OBJECTIVE_DEFAULT_CLASS",
            isBoss: false, ComposerRules.ClassStory(Chosen(ComposerStep.Class)));
        SetOut(mission);
    }

    /// <summary>Where the mission begins, its story does; anywhere else the game master tells the way.</summary>
    void SetOut(MissionInfo mission)
    {
        Leave();
        if (Missions.IsPlayerOnMissionLocal(mission)) Missions.StartMissionStory(mission);
        else Tell(mission.TargetLocations is [{ SubLocationNames: [_, ..] }, ..] ? "OTHER_NEXTMISSIONSUB" : "OTHER_NEXTMISSION");
    }

    void Leave()
    {
        OriginHUB = HUB.None;
        GameManager.Instance.EndActiveManager();
    }

    static void Tell(string story) => StoryManager.Instance.StartScriptSkein(story, keepNPC: true);
}

/// <summary>Something that can be chosen, or has been, with the reputation that it showed.</summary>
public sealed record ChosenMissionNode(string ID, string NameKey, ComposerStep Step, int Reputation);
