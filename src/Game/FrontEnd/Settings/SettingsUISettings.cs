/*
 * Shows the settings page and applies each change at once through the managers. SettingsUI calls
 * Begin before showing the page, and again when the game data has been replaced meanwhile. Begin
 * stores the values to return to, and each later change sets IsDirty. SettingsManager reads that
 * mark when the player goes back, asks if need be, and calls Revert to discard.
 */
using System.Globalization;
using Engine.Content;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>Language and volumes. Every change is heard and seen at once, and can be taken back until the page is left.</summary>
public sealed class SettingsUISettings : Node
{
    const float CaptionWidth = 90, FlagWidth = 54, FlagHeight = 32;

    readonly LanguageFlag[] flags = [.. TextTables.Languages.Select(language => new LanguageFlag(language) { Name = language })];
    readonly Slider music = new(), effects = new();

    /// <summary>
    /// The game data that Begin last read. IsOutdated compares it with the current one, and
    /// SettingsUI checks that each frame while the page is active.
    /// </summary>
    GameData? shown;
    string oldLanguage = "";
    float oldMusicVolume, oldSFXVolume;

    public SettingsUISettings()
    {
        Name = "settings";
        // In a foreach each round has its own flag, so the handlers can capture it directly.
        foreach (var flag in flags) flag.OnClick.Add(() => ChangeLanguague(flag.Language));
        music.Value.Changed.Add(OnMusicSliderValueChange);
        effects.Value.Changed.Add(OnSFXSliderValueChange);
        // The picker writes to the game data itself; the page only has to learn that something
        // changed.
        Resolutions.Stepped.Add(() => IsDirty = true);
        var delete = new Button("SETTING-SETTINGS-BUTTON-DELETE_GAME_DATA", () => Manager.OpenDeleteGameDataWindow(), icon: Signs.Delete);
        var apply = new Button("SETTINGS-APPLY-BUTTON", () => Manager.ApplyChanges(apply: true), ButtonKind.Choice);

        // The grid has as many columns as there are flags, which keeps all languages in one row.
        AddChild(new Panel("SETTING-SETTINGS-TITLE",
            Margin(Gap.Small,
                WideColumn(Gap.Huge,
                    Row(0,
                        Caption(Signs.Speech, "SETTING-SETTINGS-LANGUAGE").Sized(CaptionWidth, FlagHeight),
                        Grid(flags.Length, Gap.Huge, [.. flags.Select(FlagWithName)])).Aligned(Align.Start).Growing(),
                    Volume("effects/note", "SETTING-SETTINGS-MUSIC", music),
                    Volume("signs/values/sound", "SETTING-SETTINGS-SFX", effects),
                    Resolutions,
                    Margin(0, Gap.Tiny, 0, 0, DrawnNode.Divider()),
                    Row(0, delete.Sized(134, Button.Usual), Space(), apply.Sized(100, Button.Main)))))
                        .ClosedBy(() => Manager.OnClickButtonSettingsBack()));
    }

    /// <summary>Something was touched since the page was opened, even if it is back where it was.</summary>
    public bool IsDirty { get; private set; }

    /// <summary>The settings were locked when the page was opened, and have come back since.</summary>
    public bool IsOutdated => shown != Data;

    /// <summary>
    /// SetupResolution must run before the picker is of use: until then its list is empty, and a
    /// step either way falls outside it and does nothing.
    /// </summary>
    public ResolutionPicker Resolutions { get; } = new() { Active = false };

    static SettingsManager Manager => SettingsManager.Instance;
    static GameData Data => GameManager.Instance.GameData;

    /// <summary>Shows what is set now, and remembers it.</summary>
    public void Begin()
    {
        // Noted first, so that the values below and the comparison in IsOutdated rest on the same
        // data.
        shown = Data;
        oldLanguage = SettingsManager.CurrentLanguage;
        oldMusicVolume = Data.MusicVolume;
        oldSFXVolume = Data.SFXVolume;
        // Moving the sliders can call the volume handlers, which set IsDirty. That is why the old
        // volumes are stored before this and the mark is cleared after it.
        SetupAudio();
        MarkFlag();
        IsDirty = false;
    }

    /// <summary>
    /// Needs an earlier Begin, or both volumes would go to 0. It leaves the page dirty and the
    /// sliders unmoved until Begin runs again.
    /// </summary>
    public void Revert()
    {
        AudioManager.Instance.SetMusicVolume(oldMusicVolume);
        AudioManager.Instance.SetSFXVolume(oldSFXVolume);
        // Even when the language never changed, this stores it again and raises OnLanguageChange.
        ChangeLanguague(oldLanguage);
    }

    void ChangeLanguague(string language)
    {
        Manager.OnClickButtonSettingFlag(language);
        MarkFlag();
        IsDirty = true;
    }

    /// <summary>
    /// Both volumes are read before either slider is set, so a handler called by the first cannot
    /// alter what the second receives.
    /// </summary>
    void SetupAudio() => (music.Value.Value, effects.Value.Value) = (Data.MusicVolume, Data.SFXVolume);

    void OnMusicSliderValueChange(float volume)
    {
        AudioManager.Instance.SetMusicVolume(volume);
        IsDirty = true;
    }

    void OnSFXSliderValueChange(float volume)
    {
        AudioManager.Instance.SetSFXVolume(volume);
        IsDirty = true;
    }

    /// <summary>
    /// Compares with the language now in force, not with the one clicked, so the mark shows what
    /// really holds.
    /// </summary>
    void MarkFlag()
    {
        foreach (var flag in flags) flag.Selected = flag.Language == SettingsManager.CurrentLanguage;
    }

    static Node FlagWithName(LanguageFlag flag) => Column(Gap.Small,
        flag.Sized(FlagWidth, FlagHeight),
        new Label($"SETTING-SETTINGS-LANGUAGE-{flag.Language}", TextStyles.Bold(TextSize.Caption).Centred, Theme.SoftText));

    /// <summary>
    /// The figure reads the slider at each drawing and needs no handler: .756 shows as 76. Its own
    /// width of 34 keeps the slider's length the same for 5 and 100.
    /// </summary>
    static Node Volume(string icon, UiText text, Slider slider) => Row(0,
        Caption(icon, text).Sized(CaptionWidth),
        slider.Sized(0, 16).Growing(),
        new DrawnNode((canvas, box) => canvas.TextAround(
            MathF.Round(slider.Value.Value * 100).ToString(CultureInfo.InvariantCulture),
            box.Right, box.Middle.Y, TextStyles.Heading(TextSize.Label).Rightmost, Theme.Choice)).Sized(34, 12));

    static LinearLayout Caption(string icon, UiText text) =>
        Row(Gap.Small, new Icon(icon, 11), new Label(text, TextStyles.Heading(TextSize.Label)).Growing());
}
