using Engine.Ui;

namespace Orvane.UI;

/// <summary>Texts that quote story flags.</summary>
public static class StoryText
{
    /// <summary>The text with the names and numbers that the story remembers in their places.</summary>
    public static UiText Filled(this UiText words) =>
        UiText.Composed(() => StoryPrefs.SubstituteVariables(words.ToString(), isSkeinDialog: false));
}
