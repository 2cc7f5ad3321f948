using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>One window with two pages: the pause menu and the settings.</summary>
public sealed class SettingsUI : WindowUI
{
    readonly SettingsUIMenu menu = new();

    public SettingsUISettings Settings { get; } = new();

    protected override float Dimming => Dim.Form;
    protected override bool TakesKeyboard => true;
    protected override Action OnEscape => GoBack;

    /// <summary>The menu is wide enough to hide the four monitors whole.</summary>
    protected override Node Build() => Stack(menu.At(0, -95, 336, 75), Settings.At(0, -4, 312, 186));

    public void OpenMenuSettings()
    {
        menu.TellWhatIsLost();
        Show(menu: true);
    }

    public void OpenSettings()
    {
        Settings.Begin();
        Show(menu: false);
    }

    protected override void OnFrame()
    {
        if (Settings.Active && Settings.IsOutdated) Settings.Begin();
    }

    /// <summary>Whatever shakes the table: a click has to hit what it was aimed at.</summary>
    protected override void OnLateFrame() => Owner.Position = -InterfaceManager.Instance.CanvasFixed.Position;

    void Show(bool menu) => (this.menu.Active, Settings.Active) = (menu, !menu);

    void GoBack()
    {
        if (menu.Active) SettingsManager.Instance.Close();
        else SettingsManager.Instance.OnClickButtonSettingsBack();
    }
}
