namespace Orvane.Core.Settings;

/// <summary>The pause menu and the settings.</summary>
public sealed class SettingsManager : Unbuilt<SettingsManager>;
