/*
 * Lets the player switch the language and set two volumes, and passes each change to the managers
 * at once. Begin has to run whenever the page is shown: it copies the current values into the old
 * fields and the sliders. From then on a flag click or a slider move sets IsDirty, and Revert
 * writes the old values back.
 */
using System.Globalization;
using Engine.Content;
using Engine.Ui;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.Core.Settings;

/// <summary>Language and volumes. Every change is heard and seen at once, and can be taken back until the page is left.</summary>
public sealed class SettingsPage : Node
{
    readonly LanguageFlag[] flags = [.. TextTables.Languages.Select(language => new LanguageFlag(language) { Name = language })];
    readonly Slider music = new(), effects = new();

    /// <summary>
    /// Begin fills these three. Revert before any Begin would set both volumes to 0.
    /// </summary>
    string oldLanguage = "";
    float oldMusicVolume, oldSFXVolume;

    public SettingsPage()
    {
        Name = "settings";
        AddChild(new Panel("SETTING-SETTINGS-TITLE").ClosedBy(() => SettingsManager.Instance.OnClickButtonSettingsBack()));

        AddChild(Caption("talk", "SETTING-SETTINGS-LANGUAGE").At(-96, 58.5f, 88, 12));
        for (var i = 0; i < flags.Length; i++)
        {
            // The click handler needs a variable of its own for each round. Capturing i instead
            // would leave every handler with its final value, past the end of the array.
            var flag = flags[i];
            flag.Clicked.Add(() => ChangeLanguague(flag.Language));
            // Flags stand 66 apart: -23, 43, 109 for the first three. At a width of 54 that leaves
            // gaps of 12, and more languages run on to the right.
            AddChild(flag.At(-23 + i * 66, 59, 54, 32));
            AddChild(new Label($"SETTING-SETTINGS-LANGUAGE-{flag.Language}",
                TextStyles.Bold(TextSize.Caption).Centred, Theme.SoftText).At(-23 + i * 66, 34.5f, 60, 9));
        }
        AddVolume("musical-notes", "SETTING-SETTINGS-MUSIC", music, 6);
        AddVolume("speaker", "SETTING-SETTINGS-SFX", effects, -20);
        music.Value.Changed.Add(volume => Try(AudioManager.Instance.SetMusicVolume, volume));
        effects.Value.Changed.Add(volume => Try(AudioManager.Instance.SetSFXVolume, volume));

        AddChild(DrawnNode.Divider().At(0, -45.4f, 280));
        AddChild(new Button("SETTING-SETTINGS-BUTTON-DELETE_GAME_DATA",
            () => SettingsManager.Instance.OpenDeleteGameDataWindow(), icon: "trash-can")
            .At(-73, -67, 134, Button.Usual));
        AddChild(new Button("SETTINGS-APPLY-BUTTON", () => SettingsManager.Instance.EndSettings(apply: true), ButtonKind.Choice)
            .At(90, -66.5f, 100, Button.Main));
    }

    /// <summary>Something was touched since the page was opened, even if it is back where it was.</summary>
    public bool IsDirty { get; private set; }

    static GameData Data => GameManager.Instance.GameData;

    /// <summary>Shows what is set now, and remembers it.</summary>
    public void Begin()
    {
        (oldLanguage, oldMusicVolume, oldSFXVolume) = (SettingsManager.CurrentLanguage, Data.MusicVolume, Data.SFXVolume);
        (music.Value.Value, effects.Value.Value) = (Data.MusicVolume, Data.SFXVolume);
        // Moving the sliders above can run Try, which marks the page as dirty, so the mark is
        // cleared last.
        MarkFlag();
        IsDirty = false;
    }

    public void Revert()
    {
        // The sliders stay where they are; the next Begin sets them again from the game data.
        AudioManager.Instance.SetMusicVolume(oldMusicVolume);
        AudioManager.Instance.SetSFXVolume(oldSFXVolume);
        ChangeLanguague(oldLanguage);
    }

    void ChangeLanguague(string language)
    {
        SettingsManager.Instance.OnClickButtonSettingFlag(language);
        MarkFlag();
        // A click on the flag already chosen counts as a change, too.
        IsDirty = true;
    }

    void Try(Action<float> set, float volume)
    {
        set(volume);
        IsDirty = true;
    }

    void MarkFlag()
    {
        foreach (var flag in flags) flag.Selected = flag.Language == SettingsManager.CurrentLanguage;
    }

    void AddVolume(string icon, UiText text, Slider slider, float y)
    {
        AddChild(Caption(icon, text).At(-96, y, 88, 12));
        AddChild(slider.At(28, y, 156, 16));
        // The number is worked out anew at each drawing, so it follows the slider without a
        // handler: .756 shows as 76.
        AddChild(new DrawnNode((canvas, box) => canvas.TextAround(
            MathF.Round(slider.Value.Value * 100).ToString(CultureInfo.InvariantCulture),
            box.Right, box.Middle.Y, TextStyles.Heading(TextSize.Label).Rightmost, Theme.Choice)).At(128, y, 24, 12));
    }

    static LinearLayout Caption(string icon, UiText text) =>
        Row(Gap.Small, new Icon(icon, 11), new Label(text, TextStyles.Heading(TextSize.Label)).Growing());
}
