using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>Two faces of one window: the snack break over the table, and the page on which things are set.</summary>
public sealed class SettingsUI : WindowUI
{
    readonly PauseMenu menu = new();
    HeldKey? escape;

    public SettingsPage Settings { get; } = new();

    protected override float Dimming => .5f;

    protected override Node Build() => Stack(menu.At(0, -93, 296, 68), Settings.At(0, -4, 312, 186));

    public void ShowMenu() => Show(menu: true, () => SettingsManager.Instance.Close());

    public void ShowSettings()
    {
        Settings.Begin();
        Show(menu: false, () => SettingsManager.Instance.OnClickButtonSettingsBack());
    }

    /// <summary>While either is open, nobody else hears a key.</summary>
    void Show(bool menu, Action cancel)
    {
        (this.menu.Active, Settings.Active) = (menu, !menu);
        escape?.GiveBack();
        escape = new HeldKey(ShortcutManager.Instance.OnPressButtonCancel, cancel, alone: true);
    }

    public override void CloseWindow()
    {
        escape?.GiveBack();
        base.CloseWindow();
    }
}
