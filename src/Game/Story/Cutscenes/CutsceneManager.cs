using Engine.Scene;
using Engine.Ui;

/// <summary>
/// Plays cutscenes. It stays the active manager when one has ended, so the table stays hidden until the
/// story opens another screen.
/// </summary>
public sealed class CutsceneManager : Singleton<CutsceneManager>, IManager
{
    const float FadeSeconds = .5f, ReadingSeconds = 1;

    SceneObject? cutsceneObj;
    double readingUntil;

    public CutsceneUI UI { get; private set; } = null!;

    /// <summary>
    /// One has just ended. Whoever has pressed keys all through it must not skip the line that tells what came of it.
    /// </summary>
    public bool HasJustEnded => World.Clock.Time < readingUntil;

    /// <summary>Listeners remove themselves.</summary>
    public Signal OnCutsceneEnded { get; } = new();

    /// <param name="template">One of <see cref="CutsceneIds"/>. Without one the cutscene is over at once.</param>
    public static void Open(string template) => GameManager.Instance.StartManager(Instance, template == "" ? [] : [template]);

    public void OnStartManager(object[] list)
    {
        cutsceneObj?.Destroy();
        cutsceneObj = list is [string template, ..] ? World.Get<Templates>().Instantiate(template) : null;
        if (cutsceneObj == null)
        {
            if (list.Length > 0) Log.Warn($"There is no cutscene \"{list[0]}\".");
            CutsceneEnded();
            return;
        }
        CharacterSheetManager.Instance.EnableCharecterUI(false);
        UI.OpenWindow();
    }

    public void OnEndManager()
    {
        UI.CloseWindow();
        CharacterSheetManager.Instance.EnableCharecterUI(true);
    }

    public void CutsceneEnded()
    {
        if (cutsceneObj is Canvas shown)
        {
            FadingSnapshot.Leave(shown, FadeSeconds);
            readingUntil = World.Clock.Time + ReadingSeconds;
        }
        cutsceneObj?.Destroy();
        cutsceneObj = null;
        OnCutsceneEnded.Raise();
    }

    public void OnCutsceneObjEnded() => CutsceneEnded();

    protected override void OnCreate()
    {
        base.OnCreate();
        CutsceneTemplates.Register(World.Get<Templates>());
        UI = InterfaceManager.Instance.Install<CutsceneUI>(CanvasOrder.CUTSCENE + 1);
    }
}

/// <summary>Lies over a cutscene, with room for a subtitle.</summary>
public sealed class CutsceneUI : WindowUI
{
    public Label Text { get; } = new("", TextStyles.Bold(TextSize.Label).Centred) { Halo = Theme.Void };

    protected override bool PopsUp => false;

    protected override Node Build() => Layouts.Margin(Gap.Huge, Layouts.Column(0, Layouts.Space(), Text));
}

/// <summary>The root of a cutscene: it tells the manager when its animation is over.</summary>
public sealed class CutsceneObj : Component
{
    public void OnEndAnimation() => CutsceneManager.Instance.OnCutsceneObjEnded();
}
