/*
 * Supplies two shots for the exhibit: a grid of eight planets, and a column of lines, words and a
 * tooltip. Each planet is an empty node carrying a SpinObject, which builds and turns the globe
 * itself. The presets stand in for its random draws, so size, colour, ring and moons are the same
 * every time.
 */
using Engine.Drawing;
using Engine.Ui;
using Orvane.DevTools;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>Far planets of every kind, and the small pieces that have no window of their own yet.</summary>
public sealed class EffectExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Shot.Of("planets", () => Grid(4, 0, [.. Enumerable.Range(0, 8).Select(Planet)]).At(0, 0)),
        Shot.Of("small pieces", () => Column(Gap.Huge, Lines(), Words(), PictureTooltip()).At(0, 0)),
    ];

    static Node Planet(int number)
    {
        var sky = new Node().Sized(115, 110);
        // _alwaysEnabled skips the draw that could hide the planet. The number spreads the cases:
        // 0 has the first moon, 1 the second, 3 both, 2 and 5 a ring, 4 nothing. Number 7 gets
        // preset size 9, which ChangeSize turns into 2 instead of 1.
        sky.Add(new SpinObject
        {
            radius = 12,
            _alwaysEnabled = true,
            random_Settings = false,
            preset_Size = number == 7 ? 9 : 5,
            preset_Color = number % 7,
            preset_Ring = number % 3 == 2,
            preset_Moon1 = number % 3 == 0,
            preset_Moon2 = number is 1 or 3,
        });
        return sky;
    }

    static Node Lines() => Row(Gap.Huge,
        Line(new(Theme.Choice, 1.8f) { Dash = 5, Gap = 5, Flow = 12, Ink = 1 }),
        Line(new(Theme.Steel, 1.5f)),
        Line(new(Theme.Harm, 8) { EndWidth = 1, Ink = 1 }));

    static Node Line(LineStyle style) => new LineNode(style, new(-45, -10), new(0, 4), new(45, 10)).Sized(100, 30);

    static Node Words() => Row(Gap.Huge,
        new Button("GALLERY-DUCK-DEAL", kind: ButtonKind.Choice) { SubText = new("GALLERY-POINTS", 12) }
            .Sized(70, Button.Usual + Buttons.SubTextRoom),
        new TextShake("GALLERY-DOOR", TextStyles.Heading(TextSize.Heading)));

    static Tooltip PictureTooltip()
    {
        var tooltip = new Tooltip();
        var pictures = PictureLibrary.Shipped;
        tooltip.Show("GALLERY-DOOR", "GALLERY-DOOR-TEXT", "GALLERY-DOOR-WHY",
            pictures.Need("hex/markers/cave"), pictures.Need("planets/ice"));
        return tooltip;
    }
}
