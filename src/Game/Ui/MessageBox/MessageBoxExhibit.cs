using Orvane.UI;

namespace Orvane.MessageBox;

/// <summary>Questions with everything and with hardly anything, and a notice.</summary>
public sealed class MessageBoxExhibit : Exhibit
{
    public override IEnumerable<Pose> Poses =>
    [
        Ask("short", new("LOADGAME-DELETE-TITLE", "LOADGAME-DELETE-QUESTION",
            new OptionData("GENERAL-NO", Kind: KeyKind.No), new OptionData("GENERAL-YES", Kind: KeyKind.Yes))),
        Ask("full", new("GALLERY-DUCK", "GALLERY-DUCK-TEXT",
            new OptionData("GALLERY-DUCK-NEVER", Kind: KeyKind.No), new OptionData("GALLERY-DUCK-ASK"), new OptionData("GALLERY-DUCK-DEAL", Kind: KeyKind.Yes))
        {
            Subtitle = "GALLERY-DUCK-OFFER",
            Thumb = "duck",
        }),
        Ask("one line", new("", "GENERAL-NO_SLOTS", new OptionData("GENERAL-OK"))),
        Table.Under("notice", () => MessageBoxManager.Instance.NewFixMessage("MAIN_MENU-SCREENSTUCK")),
    ];

    static Pose Ask(string name, MessageData message) => Table.Under(name, () => MessageBoxManager.Instance.NewMessage(message));
}
