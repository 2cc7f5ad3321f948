/*
 * Draws the plain information box in three states. Each shot builds a new box, brings it into its
 * state through the box's own methods and lays it on a panel of 180 by 130.
 */
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.UI;

/// <summary>The information box with nothing chosen, with something to do, and under the pointer.</summary>
public sealed class InformationBoxExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Show("nothing chosen", _ => { }),
        Show("chosen", Choose),
        Show("hover", box =>
        {
            // A choice with an action comes first, so that the hover has texts to replace and a
            // button to hide.
            Choose(box);
            box.OnHoverEnter(new Information("GALLERY-DOOR", "GALLERY-DOOR-TEXT"));
        }),
    ];

    static void Choose(InformationBoxUI box) =>
        box.SetupBox(new Information("GALLERY-DUCK", "GALLERY-DUCK-TEXT", new("GENERAL-USE", () => { })));

    static Shot Show(string name, Action<InformationBoxUI> state) => Shot.Of(name, () =>
    {
        var box = new InformationBoxUI("GENERAL-ITEMS", "GENERAL-SELECT");
        state(box);
        return new Panel("", box).At(0, 0, 180, 130);
    });
}
