/*
 * Checks that the layout check finds real faults in a window and stays silent about tidy ones.
 * Faults puts the given pieces on a canvas called "Window", steps the world once and returns the
 * messages, in which a piece is named by its path from that canvas.
 */
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Tests;

public sealed class LayoutCheckTests
{
    readonly World world = new();

    List<string> Faults(params Node[] pieces)
    {
        var canvas = world.Add(new Canvas("Window"));
        foreach (var piece in pieces) canvas.AddChild(piece);
        // The check looks at finished boxes, so the pieces have to be laid out first.
        world.Step(.03);
        return LayoutCheck.Run(world);
    }

    static Label Words(string words) => new(global::Engine.Ui.UiText.Plain(words), TextStyles.Reading(8));
    static Button Key(string name) => new Button("GENERAL-OK").Named(name);

    [Fact]
    public void A_tidy_window_has_no_faults() =>
        Assert.Empty(Faults(new Panel("GENERAL-OK", Column(4, Words("Hello"), Row(4, Key("one"), Key("other")))).At(0, 0, 200, 100)));

    /// <summary>
    /// The label has no name of its own and appears under that of its type.
    /// </summary>
    [Fact]
    public void Words_that_were_cut_are_found() =>
        Assert.Equal(["Window/Label has no room for \"Supercalifr…\""], Faults(Words("Supercalifragilistic").At(0, 0, 40, 10)));

    [Fact]
    public void Words_that_run_over_their_edge_are_found() =>
        Assert.Equal(["Window/sign is too small for \"Far too long\""],
            Faults(new DrawnNode((canvas, _) => canvas.Text("Far too long", 0, 8, TextStyles.Reading(8), Theme.Text))
                .Named("sign").At(0, 0, 20, 10)));

    /// <summary>
    /// Positions count from the middle: the box reaches from -25 to 25, the lost piece from 25 to
    /// 35.
    /// </summary>
    [Fact]
    public void Pieces_outside_of_their_parent_are_found() =>
        Assert.Equal(["Window/box/lost lies outside of box"],
            Faults(Stack(new Node("lost").At(30, 0, 10, 10)).Named("box").At(0, 0, 50, 50)));

    /// <summary>
    /// The first key covers -20 to 20 and the second 10 to 50, so they share 10 units.
    /// </summary>
    [Fact]
    public void Keys_over_each_other_are_found() =>
        Assert.Equal(["Window/other lies over Window/one"], Faults(Key("one").At(0, 0, 40, 18), Key("other").At(30, 0, 40, 18)));

    /// <summary>
    /// The column is longer than its area, and what hangs out at the bottom counts neither as
    /// outside nor as lying over the key below.
    /// </summary>
    [Fact]
    public void What_can_be_scrolled_into_sight_is_no_fault() =>
        Assert.Empty(Faults(new ScrollArea(Column(4, [.. Enumerable.Range(1, 9).Select(i => Key("key " + i))]))
            .At(0, 0, 100, 50), Key("below").At(0, -50, 60, 18)));
}
