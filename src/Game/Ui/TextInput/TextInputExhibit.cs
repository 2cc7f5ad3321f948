using Orvane.UI;

/// <summary>A name that fits, one that doesn't, and none.</summary>
public sealed class TextInputExhibit : Exhibit
{
    public override IEnumerable<Pose> Poses => [Ask("good", "Old Reliable"), Ask("too long", "Old Reliable the Third"), Ask("empty", "")];

    static Pose Ask(string name, string text) =>
        Table.Under(name, () => TextInputManager.Instance.NewInput("GENERAL-TITLE-SHIP_NAME", text, _ => { }), "spaceport");
}
