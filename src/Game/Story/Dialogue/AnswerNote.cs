using Engine.Ui;

namespace Orvane.Story;

/// <summary>
/// Says that no die decides an answer which bears an attribute. It stands above the answers until the first one has been given, for
/// whoever plays a game about dice waits for the roll.
/// </summary>
/// <param name="flag">The story flag that is set with that answer.</param>
public sealed class AnswerNote(UiText words, string flag)
    : Label(words, TextStyles.Bold(TextSize.Note).Centred with { Lines = 2 }, Theme.Choice)
{
    /// <param name="anybodySpeaks">At least one of the answers bears an attribute and a face.</param>
    public void Show(bool anybodySpeaks) => Active = anybodySpeaks && !StoryPrefs.GetBool(flag);
}
