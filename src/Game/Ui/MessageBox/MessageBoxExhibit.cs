/*
 * Lists the looks of the message box for the gallery, from a question with subtitle, picture and
 * three answers down to one line without a title. Reading Shots builds the messages, but a box
 * opens only when the lambda of its shot runs.
 */
using Orvane.DevTools;

namespace Orvane.MessageBox;

/// <summary>Questions with everything and with hardly anything, and a notice.</summary>
public sealed class MessageBoxExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Ask("short", MessageData.Question("SETTINGS-RESOLUTIONMESSAGE-TITLE", "SETTINGS-RESOLUTIONMESSAGE-DESCRIPTION")),
        Ask("warning", MessageData.Warning("LOADGAME-DELETE-TITLE", "LOADGAME-DELETE-QUESTION", () => { })),
        Ask("full", new("GALLERY-DUCK", "GALLERY-DUCK-TEXT",
            new OptionData("GALLERY-DUCK-NEVER", ButtonColor: ButtonKind.No), new OptionData("GALLERY-DUCK-ASK"),
            new OptionData("GALLERY-DUCK-DEAL", ButtonColor: ButtonKind.Yes))
        {
            Subtitle = "GALLERY-DUCK-OFFER",
            Thumb = "duck",
        }),
        Ask("one line", MessageData.Notice("", "GENERAL-NO_SLOTS")),
        GalleryTable.Under("notice", () => MessageBoxManager.Instance.NewFixMessage("MAIN_MENU-SCREENSTUCK")),
    ];

    /// <summary>
    /// NewMessage closes whatever is shown before it asks, whereas NewFixMessage would wait behind
    /// an open box.
    /// </summary>
    static Shot Ask(string name, MessageData message) => GalleryTable.Under(name, () => MessageBoxManager.Instance.NewMessage(message));
}
