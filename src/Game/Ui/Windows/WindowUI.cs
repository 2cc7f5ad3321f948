using Engine.Content;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>
/// Every window. Its tree is built once, and what changes is set when it is shown. While it is closed it waits where it
/// is, switched off; its own frames only come while it is open.
/// </summary>
public abstract class WindowUI : Component
{
    const float PopSeconds = .18f, PopFrom = .94f, FadeSeconds = .12f;

    Node content = null!;
    ScreenCover? overlayScreen;
    HeldKey? escape, enter;

    protected WindowUI() => Enabled = false;

    public Canvas Canvas { get; } = new() { OwnOrder = true, Active = false };

    public bool IsOpen => Enabled;

    /// <summary>The tag that is called like its class without "UI", unless it names another.</summary>
    public virtual Window Window => Enum.TryParse<Window>(GetType().Name.Replace("UI", ""), out var tag) ? tag : Window.None;

    /// <summary>How much everything behind the window is darkened. A darkened screen can't be clicked either.</summary>
    protected virtual float Dimming => 0;

    /// <summary>Windows pop up; what belongs to the screen is just there.</summary>
    protected virtual bool PopsUp => true;

    /// <summary>
    /// What Escape does while the window is open. Without it the key stays with whoever has it, or opens the pause menu.
    /// A window whose content is switched off hears no key.
    /// </summary>
    protected virtual Action? OnEscape => null;

    /// <summary>What Enter does while the window is open. Without it the key stays with whoever has it.</summary>
    protected virtual Action? OnConfirm => null;

    /// <summary>Nobody else hears any key meanwhile, and nobody writes on a field below.</summary>
    protected virtual bool TakesKeyboard => false;

    protected abstract Node Build();

    /// <summary>The language has changed while the window is open. Labels follow by themselves; this is for everything else.</summary>
    protected virtual void OnLanguageChange() { }

    protected override void OnCreate()
    {
        if (Dimming > 0) overlayScreen = Canvas.AddChild(new ScreenCover(Theme.Void));
        content = Canvas.AddChild(Build());
        Owner.AddChild(Canvas);
    }

    protected override void OnActivated() => Texts.LanguageChanged.Add(OnLanguageChange);
    protected override void OnDeactivated() => Texts.LanguageChanged.Remove(OnLanguageChange);

    /// <summary>Opening an open window begins anew: all that moves in it starts again.</summary>
    public virtual void OpenWindow()
    {
        Enabled = true;
        escape?.GiveBack();
        escape = OnEscape is { } leave
            ? new(ShortcutManager.Instance.OnPressButtonCancel, leave, TakesKeyboard, Canvas.Order) { Page = content }
            : null;
        enter?.GiveBack();
        enter = OnConfirm is { } confirm
            ? new(ShortcutManager.Instance.OnPressButtonConfirm, confirm, order: Canvas.Order) { Page = content }
            : null;
        Canvas.Active = false;
        Canvas.Active = true;
        Canvas.LayoutNow();     // whoever opened it may ask for places and sizes at once
        if (PopsUp) PopUp();
        else overlayScreen?.Strength = Dimming;
    }

    /// <summary>For windows that are opened with values: they read them here by key, and call the plain form.</summary>
    public virtual void OpenWindow(bool bounce, IReadOnlyDictionary<string, object>? parameters) => OpenWindow();

    /// <summary>Closed at once; only its picture takes a moment to fade.</summary>
    public virtual void CloseWindow()
    {
        escape?.GiveBack();
        enter?.GiveBack();
        if (PopsUp) FadingSnapshot.Leave(Canvas, FadeSeconds);
        Canvas.Active = false;
        Enabled = false;
    }

    void PopUp()
    {
        World.Get<UiSounds>().Paper();
        content.Scale = new(PopFrom);
        content.ScaleTo(1, PopSeconds).Eased(Eases.OutBack);
        content.Opacity = 0;
        content.FadeTo(1, PopSeconds);
        overlayScreen?.FadeTo(Dimming, PopSeconds);
    }
}
