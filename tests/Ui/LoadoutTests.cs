/*
 * Checks how a loadout window turns clicks and drags into wishes. The constructor builds two
 * slots, one with boots and one empty, above a list with a hat and soup, and attaches the loadout
 * to the window. Its three events write a line each into the wishes list, and nothing here moves a
 * thing in response, so the cells keep their contents after a drop.
 */
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Tests;

public sealed class LoadoutTests
{
    readonly World world = new();
    readonly Player player;
    /// <summary>
    /// Soup fits no slot, which gives the drag tests a thing that is refused everywhere.
    /// </summary>
    readonly Loadout<string> loadout = new(_ => new Node()) { Fits = (thing, _) => thing != "soup" };
    readonly Dictionary<string, ItemButtonUI<string>> cells = [];
    readonly Node window;
    readonly List<string> wishes = [];

    public LoadoutTests()
    {
        player = new(world);
        (cells["hat"], cells["soup"]) = (loadout.Tile("hat"), loadout.Tile("soup"));
        (cells["worn"], cells["empty"]) = (loadout.Slot(0), loadout.Slot(1));
        cells["worn"].Thing = "boots";
        window = world.Add(new Canvas()).AddChild(
            Column(9, Row(9, cells["worn"], cells["empty"]), loadout.List(Row(9, cells["hat"], cells["soup"]))).At(0, 0));
        window.Add(loadout);
        loadout.OnDropAction.Add(drop => wishes.Add($"{drop.Dragged.Thing} to {drop.Slot}"));
        loadout.OnDropInventory.Add(dragged => wishes.Add($"{dragged.Thing} off {dragged.Slot}"));
        loadout.DoubleClicked.Add(pick => wishes.Add($"use {pick.Thing}"));
    }

    /// <summary>
    /// The dragged picture is looked for by the name of its canvas, "Drag".
    /// </summary>
    bool GhostIsThere => world.FindAll<Canvas>().Any(canvas => canvas.Name == "Drag");

    /// <summary>
    /// Hat on soup is a list entry dropped on the list, so there is no wish and it flies back. The
    /// empty slot has nothing to drag, so there is neither a wish nor a ghost.
    /// </summary>
    [Theory]
    [InlineData("hat", "empty", "hat to 1", false)]
    [InlineData("worn", "empty", "boots to 1", false)]
    [InlineData("worn", "soup", "boots off 0", false)]      // an entry counts as the list
    [InlineData("soup", "worn", "soup to 0", true)]         // the window may say why not
    [InlineData("hat", "soup", "", true)]
    [InlineData("empty", "worn", "", false)]
    public void A_drop_is_a_wish_and_what_nobody_takes_flies_back(string from, string to, string wish, bool fliesBack)
    {
        player.Drag(cells[from], cells[to]);
        Assert.Equal((wish, fliesBack), (string.Join(", ", wishes), GhostIsThere));
        // Once the flight is over, the ghost must be gone and the cell it came from fully visible
        // again.
        player.Wait(.3);
        Assert.Equal((false, 1), (GhostIsThere, cells[from].Opacity));
    }

    /// <summary>
    /// A second press after 0.1 s counts as a double click and keeps the selection; after 0.3 s it
    /// is a click of its own and clears it.
    /// </summary>
    [Theory]
    [InlineData(0.1, "use hat", "hat")]
    [InlineData(0.3, "", null)]
    public void A_second_click_uses_the_thing_or_lets_go_of_it(double pause, string wish, string? selected)
    {
        player.Click(cells["hat"]);
        player.Wait(pause);
        player.Press();
        player.Wait(.5);
        Assert.Equal((wish, selected), (string.Join(", ", wishes), loadout.SelectedItem?.Thing));
    }

    [Fact]
    public void A_locked_list_only_selects()
    {
        loadout.Locked = true;
        player.Drag(cells["hat"], cells["empty"]);
        player.DoubleClick(cells["worn"]);
        Assert.Empty(wishes);
        // The double click on the slot selects the boots together with their slot number, 0, but
        // makes no wish.
        Assert.Equal(new("boots", 0), loadout.SelectedItem);

        // An emptied cell cannot stay selected; the short wait lets the loadout notice the change.
        cells["worn"].Thing = null;
        player.Wait(.05);
        Assert.Null(loadout.SelectedItem);
    }

    [Fact]
    public void A_window_that_closes_in_the_middle_of_a_drag_takes_the_ghost_with_it()
    {
        player.Wait(.1);
        player.PointAt(cells["hat"]);
        // Pressing and then moving without a release leaves the drag unfinished.
        world.Get<Input>().ReportPress();
        player.PointAt(cells["empty"]);
        Assert.True(GhostIsThere);
        window.Active = false;
        // Asked without a step in between, so the ghost must go while the window is being closed,
        // not in the next frame.
        Assert.False(GhostIsThere);
        Assert.Null(world.Get<DragState>().Payload);
    }
}
