using Engine.Scene;
using Engine.Time;

/// <summary>Rolls the credits, and leads from them to the main menu. It outlives that change of scene; its window does not.</summary>
public sealed class CreditsManager : Singleton<CreditsManager>
{
    const float MusicFade = .5f;

    bool returning;

    /// <summary>Runs when the main menu is back.</summary>
    public Action? OnCloseAction { get; set; }

    public CreditsUI UI
    {
        get
        {
            if (field is not { Alive: true }) field = InterfaceManager.Instance.Install<CreditsUI>(CanvasOrder.CREDITS);
            return field;
        }
    }

    public void Show()
    {
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Black, doAnimatedTransition: true, playSound: false);
        HUBManager.Instance.CloseCurrentHUB();
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Intro Cinematic", MusicFade, forceStart: true);
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Idle, MusicFade);
        GameStatusManager.Instance.UI.CloseWindow();
        UI.OpenWindow();
    }

    /// <summary>Ends the credits. The end marker, the cross and the console may all ask for it; only the first one counts.</summary>
    public void Close()
    {
        if (!returning) Run(Return());
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        DontDestroySingleton();
    }

    IEnumerator<Wait> Return()
    {
        returning = true;
        var left = World.Scenes.Root;
        SettingsManager.Instance.OnClickButtonMenuBackMainMenu();
        yield return Wait.Till(() => World.Scenes.Root != left && World.Find<BigBang>() == null);

        returning = false;
        if (OnCloseAction == null) Log.Warn("[CreditsManager] No Action Set");
        else OnCloseAction();
    }
}
