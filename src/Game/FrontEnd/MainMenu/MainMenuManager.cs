using Engine.Content;
using Engine.Scene;

/// <summary>The title, and the three slots to choose from. What is chosen here becomes the running game.</summary>
public sealed class MainMenuManager : Singleton<MainMenuManager>, IManager
{
    const float PatientSeconds = 5, HintSeconds = 10;

    /// <summary>The three slots, from the first to the last.</summary>
    public static readonly IReadOnlyList<SlotGameData> Slots = [SlotGameData.Slot1, SlotGameData.Slot2, SlotGameData.Slot3];

    float screenWarningTimer = PatientSeconds;

    public MainMenuUI UI { get; private set; } = null!;

    /// <summary>The records of the three slots; none where nobody has played yet.</summary>
    public Dictionary<SlotGameData, SlotData?> CampaingData { get; } = [];

    public SlotGameData CurrentSlot { get; private set; }
    public SlotData? CurrentCampaingData => CampaingData.GetValueOrDefault(CurrentSlot);

    /// <summary>The player has pressed something, or the prompt to do so is showing.</summary>
    public bool MessageShown { get; private set; }

    /// <summary>Only the developer console sets it and reads it.</summary>
    public int StartingEpisode { get; set; } = 1;

    public void OnStartManager(object[] list)
    {
        SaveManager.Instance.Leave();
        GameStatusManager.Instance.EnableSettingsIcon(false);
        CharacterSheetManager.Instance.EnableCharecterUI(false);
        ResetSlot();
        LoadSlots();
        UI.OpenWindow();
    }

    public void OnEndManager()
    {
        AudioManager.Instance.StopPlaylistOnChannel(AudioMixerChannelName.Idle, 0, stop: false);
        GameStatusManager.Instance.EnableSettingsIcon(true);
        UI.CloseWindow();
    }

    public void OnClickSlot(SlotGameData slot, SlotData? record) => (CurrentSlot, CampaingData[slot]) = (slot, record);

    public void ResetSlot() => CurrentSlot = SlotGameData.None;

    /// <summary>An evening that could not be opened may be open by now.</summary>
    public void TryLockedSlots()
    {
        foreach (var slot in Slots.Where(SaveManager.Instance.IsLocked)) CampaingData[slot] = SaveManager.Instance.LoadCampaing(slot);
    }

    public void OnClickQuilletButton()
    {
        AnalyticsManager.SendAnalytics("quilletLogoClicked", sendPlaytime: false);
        World.Get<StudioLink>().Open();
    }

    public void OnClickTessarinAccountButton()
    {
        OnTitlePassed();
        TessarinAccountManager.Instance.StartManager();
    }

    /// <summary>Shows the menu to somebody who need not be greeted.</summary>
    public void PassTitle()
    {
        OnTitlePassed();
        UI.ShowMenu();
    }

    /// <summary>The player has found the keyboard. Only the hint goes away: a notice about the saves has yet to be read.</summary>
    public void OnTitlePassed()
    {
        if (screenWarningTimer <= 0) MessageBoxManager.Instance.CloseFixMessage();
        MessageShown = true;
    }

    public void OnClickDelete() =>
        MessageBoxManager.Instance.NewMessage(MessageData.Warning("LOADGAME-DELETE-TITLE", "LOADGAME-DELETE-QUESTION", OnDeleteSlot));

    /// <summary>The slot stays chosen, and now offers a new game.</summary>
    public void OnDeleteSlot()
    {
        var slot = CurrentSlot;
        SaveManager.Instance.Slot = slot;
        SaveManager.Instance.DeleteCampaingData();
        SaveManager.Instance.Slot = SlotGameData.None;
        LoadSlots();
        UI.SetupButtons();
        UI.OnClickSlot(slot);
    }

    /// <summary>Turns a slot into the running game, new or continued. If that fails, the menu comes back and says so.</summary>
    public void Play(SlotGameData slot)
    {
        try
        {
            StartCampaign(slot);
            if (GameManager.Instance.ActiveManager == null && !StoryManager.Instance.HasStoryPlaying)
                throw new InvalidOperationException("Neither a screen nor a story has started.");
        }
        catch (Exception error)
        {
            Log.Error($"{slot} could not be played", error);
            SaveManager.Instance.Leave();       // nothing of a half-loaded game may be saved
            SaveManager.Instance.TellInNextScene("SAVE-UNPLAYABLE");
            AudioManager.Instance.CameFromGame = true;
            AudioManager.Instance.StopAll();
            World.Scenes.Load(GameScene.Name);
        }
        UI.ShowLoading(false);
    }

    /// <summary>Brings people, things and perks of the slot that is being played to the table.</summary>
    public static void SetTable()
    {
        InventoryManager.Instance.Initialize();
        TravelEventManager.Instance.OnLoadGame();
        CharacterSheetManager.Instance.EnableCharecterUI(true);
        DungeonMasterManager.Instance.LoadDungeonMaster();
        InterfaceManager.Instance.Fade.FadeIn(0.1f, forceFromBlack: true);
        CharacterManager.Instance.LoadCharacters();
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: false);
        DungeonMasterManager.Instance.UI.WarnOfBoss();
        GameManager.Instance.SlotData.CampaignData.BiomeLocalizationID ??= BiomeLocalizationID.LoadPool(ContentFolder.Shipped);
    }

    void StartCampaign(SlotGameData slot)
    {
        GameManager.Instance.EndActiveManager();
        if (!SaveManager.Instance.Play(slot, CampaingData.GetValueOrDefault(slot)))
        {
            GameManager.Instance.StartManager(this, []);
            InterfaceManager.Instance.Fade.FadeIn(0.1f);
            return;
        }
        SetTable();
        MissionCreateManager.Instance.FreeEarnedClasses();
        SaveManager.Instance.Checkpoint();

        // Whoever quit between a defeat and the medbay would go on with everybody lying.
        if (!CharacterManager.Instance.IsPlayerAlive) CharacterManager.Instance.RecoverMainCharacters(playSFX: false);
        if (!StoryPrefs.GetBool(StoryFlags.PlayerCreated))
        {
            GameStatusManager.Instance.UI.HideNumbers();        // the opening takes place in the dark
            StoryManager.Instance.StartScriptSkein("OTHER_NEW_GAME", keepNPC: true);
            return;
        }
        ResumedJourney.Start();
        GameStatusManager.Instance.UpdateAll();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<MainMenuUI>(order: 0);
        StartMusic();
    }

    /// <summary>Whoever comes back from a game hears the short tune; the long one goes on from the logos.</summary>
    static void StartMusic()
    {
        var audio = AudioManager.Instance;
        var nobodyPlays = !audio.IsPlaylistPlaying(AudioMixerChannelName.Idle);     // whoever skips the logos hears something, too
        if (audio.CameFromGame || nobodyPlays || ((audio.LogosSkipped || audio.LoadingSkipped) && audio.CheckAudioForMainMenu()))
        {
            var fade = audio.CameFromGame ? 1 : 0;
            audio.TransitionToSnapshot(AudioMixerSnapshotName.MainMenu, fade, audio.CameFromGame ? -1 : 0);
            audio.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Main Menu Short", fade, forceStart: true);
        }
        audio.LogosSkipped = audio.LoadingSkipped = true;
        audio.CameFromGame = false;
    }

    protected override void OnFrame()
    {
        if (MessageShown || !UI.IsOpen || MessageBoxManager.Instance.IsOpen || ShortcutManager.Instance.BlockInput) return;
        screenWarningTimer -= World.Clock.FrameTime;
        if (screenWarningTimer > 0) return;
        MessageShown = true;
        MessageBoxManager.Instance.NewFixMessage("MAIN_MENU-SCREENSTUCK", HintSeconds, keepsTableFree: true);
    }

    void LoadSlots()
    {
        foreach (var slot in Slots) CampaingData[slot] = SaveManager.Instance.LoadCampaing(slot);
    }
}
