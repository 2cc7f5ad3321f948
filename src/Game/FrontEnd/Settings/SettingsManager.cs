using Engine.Content;
using Engine.Scene;
using Engine.Storage;

namespace Orvane.Core.Settings;

/// <summary>The pause menu and the settings, including the game's language.</summary>
public sealed class SettingsManager : Singleton<SettingsManager>
{
    public const string LanguageKey = "Language";

    /// <summary>For windows that put their texts together themselves.</summary>
    public Signal OnLanguageChange => Texts.LanguageChanged;

    public SettingsUI UI { get; private set; } = null!;

    /// <summary>While the window is open it takes all shortcuts.</summary>
    public bool SettingsOpened { get; private set; }

    /// <summary>Opened from the title, it shows only the settings and closes with them.</summary>
    public bool FromMainMenu { get; set; }

    public static string CurrentLanguage => Texts.Language;

    public void OpenSettingsMenu()
    {
        SettingsOpened = true;
        UI.OpenWindow();
        if (FromMainMenu) UI.OpenSettings();
        else UI.OpenMenuSettings();
    }

    public void Close()
    {
        SettingsOpened = FromMainMenu = false;
        UI.CloseWindow();
    }

    /// <summary>Leaves the running game for the title.</summary>
    public void OnClickButtonMenuBackMainMenu()
    {
        SaveManager.Instance.StopSaving();
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Black, doAnimatedTransition: false, playSound: false);
        GameManager.Instance.EndActiveSubManager();
        GameManager.Instance.EndActiveManager();
        AudioManager.Instance.CameFromGame = true;
        AudioManager.Instance.StopAll();
        World.Scenes.Load(GameScene.Name);
    }

    /// <summary>Ends the game, and notes how long it was played.</summary>
    public void OnClickButtonMenuExit()
    {
        AnalyticsManager.Instance.SendExitGame(sendPlaytime: true);
        QuitAfterTelemetry();
    }

    public void QuitAfterTelemetry() => World.RequestQuit();

    public void OnClickButtonSettingFlag(string language)
    {
        if (language == CurrentLanguage) OnLanguageChange.Raise();      // only a real switch announces itself
        else Texts.Language = language;
        World.Get<Preferences>()[LanguageKey] = language;
    }

    /// <summary>Asks whether changes shall stay; without any there is nothing to ask.</summary>
    public void OnClickButtonSettingsBack()
    {
        if (!UI.Settings.IsDirty) ApplyChanges(apply: false);
        else MessageBoxManager.Instance.NewMessage(MessageData.Question("SETTINGS-RESOLUTIONMESSAGE-TITLE",
            "SETTINGS-RESOLUTIONMESSAGE-DESCRIPTION",
            yes: () => ApplyChanges(apply: true), no: () => ApplyChanges(apply: false)));
    }

    /// <summary>Changes took effect at once, so only discarding them needs work.</summary>
    public void ApplyChanges(bool apply)
    {
        if (!apply) UI.Settings.Revert();
        if (FromMainMenu) Close();
        else UI.OpenMenuSettings();
        SaveManager.Instance.Save(SaveCategory.GameData);
    }

    public void OpenDeleteGameDataWindow() =>
        MessageBoxManager.Instance.NewMessage(MessageData.Warning(
            "SETTINGS-SETTINGS-TITLE-DELETE_DATA", "SETTINGS-SETTINGS-DESCRIPTION-DELETE_DATA", DeleteGameData, "GENERAL-OK"));

    public void DeleteGameData()
    {
        Close();
        SaveManager.Instance.ResetGameData();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<SettingsUI>(CanvasOrder.SETTINGS);
    }

    protected override void OnBegin()
    {
        GameStatusManager.Instance.UI.PausePressed.Add(OpenSettingsMenu);
        GameStatusManager.Instance.UI.BugReportPressed.Add(() => BugReportManager.Instance.Open());
        ShortcutManager.Instance.OnUnusedCancel.Add(PauseByKey);
    }

    /// <summary>Escape is as good as a click on the pause button. A story may cover that, and can be paused all the same.</summary>
    void PauseByKey()
    {
        if (GameStatusManager.Instance.UI.OffersPause || StoryManager.Instance.HasStoryPlaying) OpenSettingsMenu();
    }
}
