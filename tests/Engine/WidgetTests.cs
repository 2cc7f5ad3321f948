/*
 * Tries out single widgets in a small world with reported input instead of a real mouse and
 * keyboard. Put hangs a widget on a new canvas and steps the world once; MoveTo and Click then
 * report the pointer, and the next step lets the widgets respond. The pointer stays where it was
 * last put, so later presses and wheel turns in a test happen there.
 */
using Engine.Scene;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Tests;

public sealed class WidgetTests
{
    readonly World world = new();

    Input Input => world.Get<Input>();

    T Put<T>(T piece) where T : Node
    {
        world.Add(new Canvas()).AddChild(piece);
        world.Step(.03);
        return piece;
    }

    void MoveTo(float x, float y = 0)
    {
        // Counted from the middle of the canvas with y upwards, whereas the screen counts y
        // downwards, hence the minus.
        var place = world.Get<Screen>().ToPixels(new(240 + x, 135 - y));
        Input.ReportPointer(place.X, place.Y);
    }

    void Click(float x, float y = 0)
    {
        MoveTo(x, y);
        Input.ReportPress();
        Input.ReportRelease();
        world.Step(.03);
    }

    [Fact]
    public void A_bar_that_was_hidden_has_its_own_colour_again_and_keeps_its_layers()
    {
        var bar = Put(new StatusBar(Theme.HitPoints) { Colour = Theme.Choice, Bar = .4f, Offset = 7 });
        // Blocking the bar returns Colour to the one given to the constructor and Offset to 1, but
        // leaves the value of .4 alone.
        bar.BlockBar = true;
        Assert.Equal((Theme.HitPoints, .4f, 1), (bar.Colour, bar.Bar, bar.Offset));
    }

    [Theory]
    [InlineData("GENERAL-ITEMS", "Items")]
    [InlineData("NOT-YET-WRITTEN", "Things")]
    public void A_localizable_string_falls_back_on_its_standard_text(string key, string shown)
    {
        var label = new Label("", TextStyles.Bold(TextSize.Reading));
        label.Add(new Orvane.Core.LocalizableString(key, "Things"));
        // ButtonText sits on the slot and finds the label below it. The second key has no
        // translation, so the standard text "Things" must appear.
        var button = Put(new Slot());
        button.AddChild(label);
        Assert.Equal(shown, button.Add<ButtonText>().Text!.Text.ToString());
    }

    [Fact]
    public void Letters_are_keys_for_the_game_unless_somebody_is_typing()
    {
        Input.ReportKey(Key.Shift);
        Input.ReportKey(Key.G);
        world.Step(.03);
        Assert.True(Input.IsDown(Key.Shift) && Input.WentDown(Key.G));
        // No release of G is reported. It stops counting as down because the field now has the
        // focus.
        Input.Focus = Put(new InputField());
        Assert.False(Input.IsDown(Key.G));
    }

    [Fact]
    public void A_key_works_again_after_it_was_off()
    {
        var clicks = 0;
        var button = Put(new Button("GENERAL-OK", () => clicks++).At(0, 0, 50, 18));
        // Removes added listeners only: the action given to the constructor remains, as the last
        // click shows.
        button.OnClick.RemoveAll();
        button.Interactable = false;
        Click(0);
        Assert.Equal(0, clicks);
        button.Interactable = true;
        Click(0);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_slider_comes_to_the_pointer_and_stays_within_its_groove()
    {
        var slider = Put(new Slider(0).At(0, 0, 112, 16));
        var heard = new List<float>();
        slider.Value.Changed.Add(heard.Add);

        // The middle of the groove gives .5, the first change. Dragging to 200, far beyond the
        // right end at 56, stops at 1, the second.
        Click(0);
        Assert.Equal(.5f, slider.Value.Value, .01f);
        Input.ReportPress();
        MoveTo(200);
        Input.ReportRelease();
        world.Step(.03);
        // Held to 1, which it already is, so no third change is told.
        slider.Value.Value = 7;

        Assert.Equal(2, heard.Count);
        Assert.Equal(1, slider.Value.Value);
    }

    [Fact]
    public void The_wheel_moves_the_list_under_the_pointer_as_far_as_it_goes()
    {
        var rows = Enumerable.Range(0, 10).Select(i => new Node("row " + i).Sized(80, 20)).ToArray();
        var list = Put(new ScrollView(Column(0, rows)).At(0, 0, 80, 50));

        // The list is 80 wide, so 100 lies outside it and the wheel must not move it.
        MoveTo(100);
        Input.ReportWheel(-1);
        world.Step(.03);
        Assert.Equal(0, list.Offset);

        MoveTo(0);
        Input.ReportWheel(-99);
        world.Step(.03);
        // Ten rows of 20 make 200, less the 50 that are visible.
        Assert.Equal(150, list.Offset);

        // Row 2 begins at 40, above the visible part, so the list goes back just far enough to
        // show its top.
        list.Reveal(rows[2]);
        Assert.Equal(40, list.Offset);
    }

    [Fact]
    public void Dragging_a_list_lets_go_of_the_key_under_the_pointer()
    {
        var clicks = 0;
        var button = new Button("GENERAL-OK", () => clicks++);
        var list = Put(new ScrollView(Column(0, button, new Node().Sized(80, 200))).At(0, 0, 80, 50));

        MoveTo(0, 15);
        Input.ReportPress();
        world.Step(.03);
        Assert.True(button.IsHeld);
        // Five units of movement are enough to turn the press into a drag.
        MoveTo(0, 20);
        world.Step(.03);
        Assert.False(button.IsHeld);
        // Back to the start before the release: the list ends at 0 again, and letting go over the
        // button still must not click it.
        MoveTo(0, 15);
        Input.ReportRelease();
        world.Step(.03);

        Assert.Equal((0, 0), (clicks, list.Offset));
    }

    [Fact]
    public void One_tab_is_open_and_each_change_is_told_once()
    {
        var tabs = Put(new TabGroupUI(new TabButtonUI("one", "GENERAL-ITEMS"), new TabButtonUI("two", "GENERAL-SKILLS")).At(0, 0, 100, 16));
        var heard = new List<string>();
        tabs.Open.Changed.Add(heard.Add);
        // 30 lies in the right half, on the second tab. The second click changes nothing and stays
        // silent, while setting the value from code is told like a click and moves the selection
        // too.
        Click(30);
        Click(30);
        tabs.Open.Value = "one";
        Assert.Equal(["two", "one"], heard);
        Assert.Equal("one", Assert.Single(tabs.GetAllBelow<TabButtonUI>(), tab => tab.Selected).Id);
    }
}
