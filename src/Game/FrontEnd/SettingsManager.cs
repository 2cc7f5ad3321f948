using Engine.Scene;

namespace Orvane.Core.Settings;

/// <summary>The pause menu and the settings.</summary>
public sealed class SettingsManager : Unbuilt<SettingsManager>
{
    public void OpenSettingsMenu() => Log.Warn("There is no pause menu yet.");
}
