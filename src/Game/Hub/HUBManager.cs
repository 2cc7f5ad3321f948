using Engine.Content;
using Engine.Scene;
using Engine.Ui;

/// <summary>
/// What the party can do where it is: aboard, after landing, and beside a map. Every start looks around anew; what a
/// click does stands in the other files of this class.
/// </summary>
public sealed partial class HUBManager : Singleton<HUBManager>, IManager
{
    /// <summary>The gate at which the party is while it is aboard.</summary>
    public const string Bridge = "Bridge";

    /// <summary>The people at the table sit in front of its scrims.</summary>
    const int Order = CanvasOrder.ROLEPLAYER_HOLOGRAM - 1;

    bool hasShop;

    public HUBUI UI { get; private set; } = null!;

    /// <summary>Where the hub was opened last; at first, aboard.</summary>
    public HUB CurrentHUB { get; private set; } = HUB.Bridge;

    static GameManager Game => GameManager.Instance;

    /// <summary>Opens as the only screen. With no kind it is the hub of wherever the party is.</summary>
    public static void Open(HUB kind, bool hasShop = false) => Game.StartManager(Instance, [new Arguments(kind, hasShop)]);

    /// <summary>With no kind it is the hub that was open last. A map put away by a question or a fight comes back with its own.</summary>
    public static void OpenOrCurrent(HUB kind)
    {
        if (kind == HUB.None) kind = Instance.CurrentHUB;
        if (kind != HUB.Travel)
        {
            Open(kind);
            return;
        }
        if (Game.ActiveManager is not ITravelManager) Game.LastActiveTravelManager?.Open();
        OpenBeside(kind);
    }

    /// <summary>Opens beside the map that is running.</summary>
    public static void OpenBeside(HUB kind, bool hasShop = false) => Game.StartSubManager(Instance, [new Arguments(kind, hasShop)]);

    public void OnStartManager(object[] list)
    {
        (var kind, hasShop) = (Arguments)list[0];
        CurrentHUB = KindOf(kind);
        if (Game.CurrentGateId == Bridge) HealPlayers();
        Enabled = true;
        StartHUB();
        SaveManager.Instance.SaveEverything();      // whatever was told on the way here stays told
    }

    public void OnEndManager()
    {
        CloseCurrentHUB();
        Enabled = false;
    }

    /// <summary>Hides the hub while a story is told. It is still running, and can be shown again as it was.</summary>
    public void CloseCurrentHUB()
    {
        if (!Enabled) return;
        UI.CloseWindow();
    }

    public void OpenCurrentHUB()
    {
        if (!Enabled) return;
        CloseCurrentHUB();
        UI.OpenWindow();
        var explainsScans = StoryPrefs.GetBool(TravelFlags.TutorialScan) && !StoryPrefs.GetBool(TravelFlags.ScanTutorial);
        if (explainsScans && RightHUBTable["scanning"].Enable) StoryManager.Instance.OnScanCityLand();
    }

    /// <summary>Writes down for the story what a mission wants beaten: "Slimes (2)", "Raider (1)", each on a line of its own.</summary>
    public void CoundTargetsToDefeat(MissionInfo mission)
    {
        if (mission.EnemiesToDefeat.Count == 0) return;
        StoryPrefs.SetString(MissionFlags.Target(mission.Group), string.Concat(MissionTexts.Targets(mission).Select(kind => "\n" + kind)));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<HUBUI>(Order);
        Enabled = false;
    }

    protected override void OnActivated() => Texts.LanguageChanged.Add(NameTargets);
    protected override void OnDeactivated() => Texts.LanguageChanged.Remove(NameTargets);

    /// <summary>The story remembers them by name, in the language of that moment.</summary>
    void NameTargets()
    {
        foreach (var mission in MissionManager.Instance.GetAllMissions()) CoundTargetsToDefeat(mission);
    }

    static void HealPlayers() => CharacterManager.Instance.RecoverMainCharacters(playSFX: false);

    /// <summary>Who put a mission together beside the star map comes back to the ship, once.</summary>
    HUB KindOf(HUB asked)
    {
        if (asked != HUB.None) return asked;
        var origin = MissionCreateManager.Instance.OriginHUB;
        MissionCreateManager.Instance.OriginHUB = HUB.None;
        return Game.CurrentGateId == Bridge || (origin == HUB.Travel && Game.LastActiveTravelManager is SpaceTravelManager)
            ? HUB.Bridge
            : HUB.Land;
    }

    void StartHUB()
    {
        GroundCombatManager.Instance.OnEndBattle.Remove(OnEndBattle);
        StoryPrefs.SetBool(HubFlags.EnableMissionCreate, true);
        Arrive();

        var here = LookAround();
        foreach (var mission in here.Missions) CoundTargetsToDefeat(mission);
        (ScanningManager.Instance.IsLocationMissionNode, ScanningManager.Instance.IsLocationTutorialNode) = HubRules.ScanTarget(here);
        HubRules.CheckRightHUB(RightHUBTable, here);
        HubRules.CheckLeftHUB(LeftHUBTable, here);
        UI.SetupLeftHUB(LeftHUBTable);
        UI.SetupRightHUB(CurrentHUB == HUB.Travel ? [] : RightHUBTable);        // a map has its own way out
        SpaceTravelUI.Instance.WayOutLeadsTo = here.Missions.LastOrDefault(mission => mission.HasLocation(Bridge))?.Group;
        UI.Place = UiText.Composed(() => string.Join(" · ", HubRules.PlaceKeys(here).Select(key => MissionTexts.Of(key))));

        if (HubRules.StartsByItself(here) is { } called) MissionManager.Instance.StartMissionStory(called);
        else OpenCurrentHUB();
    }

    void Arrive()
    {
        var audio = AudioManager.Instance;
        if (CurrentHUB == HUB.Bridge)
        {
            Game.CurrentGateId = Bridge;
            Game.IsOnBridge = true;
            CheckBridgeMission();
            audio.StartBridge();
        }
        else if (CurrentHUB != HUB.Travel)
        {
            audio.StopPlaylistOnChannel(AudioMixerChannelName.Idle, 1, stop: false);
            audio.ReturnToJourney(1);
        }
    }

    /// <summary>What the hub knows itself, and what each area adds to it.</summary>
    HubSituation LookAround()
    {
        var campaign = Game.SlotData.CampaignData;
        var here = new HubSituation
        {
            Kind = CurrentHUB,
            Gate = Game.CurrentGateId,
            City = Game.CurrentCityId,
            Flag = StoryPrefs.GetBool,
            Episode = StoryPrefs.GetInt(StoryFlags.CurrentEpisode),
            HuntLair = StoryPrefs.GetString(MissionFlags.HuntLair) ?? "",
            Missions = MissionManager.Instance.GetAllMissions(),
            PriorityMission = MissionManager.Instance.GetMissionByPriority(),
            NextChapterWaits = !string.IsNullOrEmpty(campaign.NextMission?.NextMission),
            HasShop = hasShop,
        };
        here = Subtypes.CreateAll<IHubSurroundings>().Aggregate(here, (known, area) => area.Describe(known));
        StoryPrefs.SetString(HubFlags.CurrentGate, here.OrbitedPlanet);
        return here;
    }

    sealed record Arguments(HUB Kind, bool HasShop);
}
