/*
 * Checks which pointer events reach which node, and in what order, by letting nodes write them
 * into a shared list. Put places a Thing on a canvas, MoveTo and the Report calls queue what the
 * pointer does, and nothing is heard until the world takes a step. Several reports before one step
 * therefore stand for things that happen within a single frame. The double click test calls the
 * button directly and lets time pass instead.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class PointerTests
{
    readonly World world = new();
    /// <summary>
    /// Shared by the test and its things, so the order of the entries is the order of events across
    /// nodes.
    /// </summary>
    readonly List<string> lines = [];

    /// <summary>Notes what the pointer does to it.</summary>
    sealed class Thing(string name, List<string> lines, Action? onDrop = null) : Node(name),
        IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick, IDrag, IDrop
    {
        /// <summary>
        /// Runs after the press is noted, so a test can change the scene in the middle of the
        /// handling.
        /// </summary>
        public Action? OnDown { get; init; }

        public void OnPointerEnter(PointerData? data) => lines.Add($"{Name} enter");
        public void OnPointerExit(PointerData? data) => lines.Add($"{Name} exit");
        public void OnPointerDown(PointerData? data)
        {
            lines.Add($"{Name} down");
            OnDown?.Invoke();
        }
        public void OnPointerUp(PointerData? data) => lines.Add($"{Name} up");
        public void OnPointerClick(PointerData? data) => lines.Add($"{Name} click");
        public void OnBeginDrag(PointerData? data) => lines.Add($"{Name} begin");
        /// <summary>
        /// Notes nothing, so the expected lists do not depend on how many drag events arrive.
        /// </summary>
        public void OnDrag(PointerData? data) { }
        public void OnEndDrag(PointerData? data) => lines.Add($"{Name} end");
        public void OnDrop(PointerData? data)
        {
            lines.Add($"{Name} drop");
            onDrop?.Invoke();
        }
    }

    Canvas NewCanvas(int order)
    {
        // The result is not used; the call makes sure that the world has its Input before the
        // first step.
        world.Get<Input>();
        return world.Add(new Canvas($"canvas {order}") { Order = order, OwnOrder = true });
    }

    Thing Put(Canvas canvas, string name, float x, Action? onDrop = null)
    {
        var thing = canvas.AddChild(new Thing(name, lines, onDrop) { Touchable = true }.At(x, 0, 20, 20));
        // Gives the world a frame with the new thing in it before the pointer is reported.
        world.Step(0.03);
        return thing;
    }

    void MoveTo(float x)
    {
        // Screen units 240, 135 are where a canvas has 0, 0, so x means the same here as in Put.
        // The point is turned into pixels because Input is told pixels.
        var pixels = world.Get<Screen>().ToPixels(new(240 + x, 135));
        world.Get<Input>().ReportPointer(pixels.X, pixels.Y);
    }

    [Theory]
    [InlineData(false, 0.1, "click click")]
    [InlineData(true, 0.1, "double")]
    [InlineData(true, 0.25, "click double")]        // too late to hold back the first, in time for a double click
    [InlineData(true, 0.4, "click click")]
    public void Two_clicks_are_a_double_click_where_one_is_wanted(bool wanted, double between, string heard)
    {
        var button = NewCanvas(0).AddChild(new Patch(default) { DoubleClick = wanted });
        button.OnClick.Add(() => lines.Add("click"));
        button.OnDoubleClick.Add(() => lines.Add("double"));
        button.OnPointerClick();
        world.Pass(between);
        button.OnPointerClick();
        // Leaves time for a click that is still held back to be told. In the 0.1 case it must not
        // come: the two clicks are heard as one "double" alone.
        world.Pass(1);
        Assert.Equal(heard, string.Join(' ', lines));
    }

    [Fact]
    public void The_drop_comes_before_the_end_of_the_drag_and_no_click_after_it()
    {
        var canvas = NewCanvas(0);
        Thing source = null!;
        source = Put(canvas, "source", 0);
        // The source vanishes during the drop, yet it must still hear the end of its drag, which
        // comes afterwards.
        Put(canvas, "target", 50, () => source.Active = false);

        MoveTo(0);
        world.Get<Input>().ReportPress();
        MoveTo(50);
        world.Get<Input>().ReportRelease();
        // Move, press, move and release are all handled in this one step, and the full order of
        // events must come out of it.
        world.Step(0.03);

        Assert.Equal(["source enter", "source down", "source exit", "target enter",
            "source begin", "source up", "target drop", "source end"], lines);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]       // press and release were reported in one frame
    public void What_vanishes_while_it_is_pressed_is_let_go_and_nobody_is_clicked(bool slowly)
    {
        var board = Put(NewCanvas(0), "board", 0);
        Thing key = null!;
        // The variable is declared beforehand because the handler in its own initialiser switches
        // it off. The key goes in the middle of its press, with the board still under the pointer.
        key = board.AddChild(new Thing("key", lines) { Touchable = true, OnDown = () => key.Active = false });
        world.Step(0.03);

        MoveTo(0);
        world.Get<Input>().ReportPress();
        if (slowly) world.Step(0.03);
        world.Get<Input>().ReportRelease();
        world.Step(0.03);

        // The key is entered before the board that holds it. It gets its exit and its release
        // although it is gone, and the release must not turn into a click on the board behind.
        Assert.Equal(["key enter", "board enter", "key down", "key exit", "key up"], lines);
    }

    [Fact]
    public void The_higher_canvas_takes_the_pointer_and_a_quick_click_is_not_lost()
    {
        // The window is added first, so it wins by its order of 50 against 10 and not by being the
        // latest.
        Put(NewCanvas(50), "window", 0);
        Put(NewCanvas(10), "table", 0);
        MoveTo(0);
        world.Get<Input>().ReportPress();
        world.Get<Input>().ReportRelease();
        world.Step(0.03);
        Assert.Equal(["window enter", "window down", "window up", "window click"], lines);
    }

    [Fact]
    public void A_thing_that_vanishes_under_the_pointer_is_left()
    {
        var thing = Put(NewCanvas(0), "thing", 0);
        MoveTo(0);
        world.Step(0.03);
        thing.Active = false;
        world.Step(0.03);
        // The pointer has not moved since; coming back under it is enough to be entered again.
        thing.Active = true;
        world.Step(0.03);
        Assert.Equal(["thing enter", "thing exit", "thing enter"], lines);
    }
}
