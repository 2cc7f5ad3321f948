using Engine.Ui;

namespace Orvane.UI;

/// <summary>Words that speak of this evening.</summary>
public static class StoryWords
{
    /// <summary>With the names and numbers that the story remembers in their places.</summary>
    public static Words Filled(this Words words) => Words.Plain(StoryPrefs.SubstituteVariables(words.ToString(), isSkeinDialog: false));
}
