using Orvane.DevTools;

namespace Orvane.UI;

/// <summary>A name that fits, one that doesn't, and none.</summary>
public sealed class TextInputExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots => [Ask("good", "Old Reliable"), Ask("too long", "Old Reliable the Third"), Ask("empty", "")];

    static Shot Ask(string name, string text) =>
        GalleryTable.Under(name, () => TextInputManager.Instance.NewInput(new("GENERAL-TITLE-SHIP_NAME", text), _ => { }), "spaceport");
}
