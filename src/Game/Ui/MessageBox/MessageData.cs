using Engine.Ui;

namespace Orvane.MessageBox;

/// <summary>What the message box tells and asks. Lines without words are left out.</summary>
public sealed record MessageData(UiText Title, UiText Description, params OptionData[] Options)
{
    public UiText Subtitle { get; init; }

    /// <summary>A picture of the folder "MessageBox", or any other by its path. An empty name shows none.</summary>
    public string Thumb { get; init; } = "room/cat-on-box";

    /// <summary>Enter says yes, for what the player has just asked for. Elsewhere it chooses nothing.</summary>
    public bool EnterSaysYes { get; init; }

    /// <summary>What Escape does, where somebody waits for an answer.</summary>
    public Action? OnCancel { get; init; }

    /// <summary>A message that only tells something.</summary>
    public static MessageData Notice(UiText title, UiText description) => new(title, description, new OptionData("GENERAL-OK"));

    /// <summary>Asks whether something shall really happen.</summary>
    public static MessageData Question(UiText title, UiText description, Action? yes = null, Action? no = null) =>
        new(title, description, new OptionData("GENERAL-NO", no, ButtonKind.No), new OptionData("GENERAL-YES", yes, ButtonKind.Yes));

    /// <summary>Asks before something is deleted or given up. The red answer is the one that does it.</summary>
    public static MessageData Warning(UiText title, UiText description, Action confirmed, string confirm = "GENERAL-YES") =>
        new(title, description, new OptionData("GENERAL-NO"), new OptionData(confirm, confirmed, ButtonKind.No)) { Thumb = "room/box" };
}

/// <summary>One answer: the key of its text, what it does, and whether it accepts, refuses or is just an answer.</summary>
/// <param name="Audio">The sound of an answer whose key is none of yes, no, OK and cancel.</param>
public sealed record OptionData(string Text, Action? Action = null, ButtonKind ButtonColor = ButtonKind.Plain,
    string Audio = UiSounds.Click)
{
    /// <summary>Chosen by the text key, first match first: "yes" sounds like any click, "no" like going back.</summary>
    static readonly (string Word, string Sound)[] sounds =
        [("YES", UiSounds.Click), ("NO", UiSounds.Cancel), ("OK", UiSounds.Click), ("CANCEL", UiSounds.Cancel)];

    public string Sound { get; } = sounds.FirstOrDefault(sound => Text.Contains(sound.Word)).Sound ?? Audio;
}
