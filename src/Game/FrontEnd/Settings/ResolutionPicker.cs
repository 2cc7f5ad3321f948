using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.FrontEnd;

/// <summary>
/// Chooses a resolution and full screen in the global record. The settings page keeps it hidden: the game draws at the size
/// of its window, and applies neither.
/// </summary>
public sealed class ResolutionPicker : Node
{
    readonly Label selectedResolutionText = new("", TextStyles.Heading(TextSize.Value).Centred);
    readonly Toggle fullscreenToggle = new();

    DisplayMode[] supportedResolutions = [];
    int selectedResolutionIndex;

    public ResolutionPicker()
    {
        fullscreenToggle.On.Changed.Add(OnFullScreenToggleClicked);
        AddChild(Row(Gap.Small,
            new Label("SETTING-SETTINGS-RESOLUTION", TextStyles.Heading(TextSize.Value)),
            new ArrowButtonUI(left: true, OnLeftResolutionArrowCicked),
            selectedResolutionText.Growing(),
            new ArrowButtonUI(left: false, OnRightResolutionArrowCicked),
            new Label("SETTING-SETTINGS-FULLSCREEN", TextStyles.Heading(TextSize.Value)),
            fullscreenToggle));
    }

    /// <summary>An arrow has chosen another resolution.</summary>
    public Signal Stepped { get; } = new();

    public string Text => selectedResolutionText.Text.ToString();

    static GameData Data => GameManager.Instance.GameData;

    /// <summary>Lists what the monitor offers up to Full HD, and selects the last entry of the stored width.</summary>
    public void SetupResolution()
    {
        supportedResolutions = [.. World.Get<Displays>().Supported.Distinct().Where(mode => mode.Height <= Resolution.Tallest)];
        var stored = Array.FindLastIndex(supportedResolutions, mode => mode.Width == Data.Resolution.Width);
        if (stored >= 0) Select(stored);
        fullscreenToggle.On.Value = Data.FullScreen;
    }

    public void OnLeftResolutionArrowCicked() => Step(-1);

    public void OnRightResolutionArrowCicked() => Step(1);

    public static void OnFullScreenToggleClicked(bool value) => Data.FullScreen = value;

    void Step(int direction)
    {
        var next = selectedResolutionIndex + direction;
        if (next < 0 || next >= supportedResolutions.Length) return;
        Select(next);
        Data.Resolution = Resolution.Of(supportedResolutions[next]);
        Stepped.Raise();
    }

    void Select(int index)
    {
        selectedResolutionIndex = index;
        var (width, height, rate) = supportedResolutions[index];
        selectedResolutionText.Text = UiText.Plain($"{width} x {height} @ {rate}Hz");
    }
}
