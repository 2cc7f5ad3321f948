/*
 * Checks when tooltips appear, where they stand and when they go. Most tests share one scene: a
 * door that carries the TooltipParams and a handle inside it that has none, both touchable. They
 * move the pointer through Player or Input, let the world run on, and look at the result through
 * Shown. The last three leave those params aside and cover the local tooltip, the global pointer
 * events and the top tooltip.
 */
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class TooltipTests
{
    readonly World world = new();
    readonly Player player;
    readonly TooltipParams about = new() { Title = UiText.Plain("A door"), Description = UiText.Plain("It is closed.") };
    readonly Node door = new("door") { Touchable = true }, handle = new("handle") { Touchable = true };

    public TooltipTests()
    {
        player = new(world);
        door.Add(about);
        door.AddChild(handle.At(0, 0, 4, 4));
        InterfaceManager.Instance.CanvasFixed.AddChild(door).At(0, 0, 20, 20);
        // One step before any test begins, so that the new nodes have been through a frame when
        // the pointer comes.
        world.Step(0.03);
    }

    /// <summary>
    /// A tooltip that is in the tree but inactive counts as none, so null covers both cases.
    /// </summary>
    Tooltip? Shown => world.Find<Tooltip>() is { ActiveInTree: true } tooltip ? tooltip : null;

    [Theory]
    [InlineData(-200, 100, 1, 0)]         // to the right of the pointer, level with it
    [InlineData(200, 100, -1, 0)]         // to its left where the right side is short
    [InlineData(0, -125, -1, -1)]         // higher where it would leave the screen
    public void It_stays_on_the_screen_and_beside_the_pointer(float x, float y, int side, int higher)
    {
        door.At(x, y, 20, 20);
        world.Step(0.03);
        player.PointAt(door);
        world.Step(0.03);

        var box = Shown!.ScreenBox;
        var pointer = door.ScreenBox.Middle;
        // 0 would mean that the box covers the pointer, which no row expects.
        Assert.Equal(side, box.X > pointer.X ? 1 : box.Right <= pointer.X ? -1 : 0);
        // Rounding first lets a difference of less than half a unit pass as level.
        Assert.Equal(higher, MathF.Sign(MathF.Round(box.Y - pointer.Y)));
        Assert.True(new Box(0, 0, Screen.Width, Screen.Height).Contains(box));
    }

    [Fact]
    public void A_thing_speaks_for_all_its_parts_until_the_pointer_leaves_or_it_falls_silent()
    {
        player.PointAt(handle);
        Assert.NotNull(Shown);

        // The pointer stays where it is: emptying the params hides the tooltip on the next step,
        // and a new title brings it back without another entry.
        about.ResetTooltipParams();
        world.Step(0.03);
        Assert.Null(Shown);

        about.Title = UiText.Plain("Open!");
        world.Step(0.03);
        Assert.NotNull(Shown);

        world.Get<Input>().ReportPointerGone();
        world.Step(0.03);
        Assert.Null(Shown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]              // nothing happens there, so the reason stays
    public void It_makes_way_for_what_a_click_does(bool stays)
    {
        about.StaysOnClick = stays;
        player.PointAt(handle);
        world.Get<Input>().ReportPress();
        world.Get<Input>().ReportRelease();
        player.Wait(.2);
        Assert.Equal(stays, Shown != null);
    }

    [Theory]
    [InlineData(30, false, 270, 0)]
    [InlineData(-30, true, 90, 0)]
    [InlineData(0, false, 259.2f, 1)]       // a fault of its author, told once; it follows the pointer instead
    public void An_anchored_one_stands_at_its_offset(float x, bool rightSide, float left, int errors)
    {
        about.UseAnchoredPosition = true;
        about.AchoredPositionOffset = new(x, 20);
        about.AnchorRightSide = rightSide;
        player.PointAt(door);
        player.Wait(.2);
        Assert.Equal(left, Shown!.ScreenBox.X, .01f);
        Assert.Equal(115, Shown.ScreenBox.Y, .01f);

        // A second visit with the same params must not log the fault again, so the count stays at
        // 1 in the last row.
        world.Get<Input>().ReportPointerGone();
        world.Step(0.03);
        player.PointAt(door);
        Assert.Equal(errors, world.Errors().Length);
    }

    [Fact]
    public void A_local_tooltip_stays_with_the_area_that_was_entered_last()
    {
        var hint = new Node();
        var control = door.AddChild(new TooltipWindowControl(hint) { TooltipLocalisation = { ["b"] = UiText.Plain("Bell|It rings.") } });
        var (first, second) = (door.AddChild(new TooltipHover("a", control)), door.AddChild(new TooltipHover("b", control)));
        first.OnPointerEnter();
        second.OnPointerEnter();
        // The first area is left only after the second was entered, and this late exit must not
        // clear what the second one shows.
        first.OnPointerExit();
        Assert.Equal(["Bell", "It rings."], control.GetAllBelow<Label>().Select(label => label.Text.ToString()));
        second.OnPointerExit();
        Assert.Equal((true, null), (hint.Active, control.GetBelow<Label>()));
    }

    [Fact]
    public void Coming_back_to_the_same_thing_is_a_new_visit()
    {
        var lines = new List<string>();
        GlobalPointerEvent.Instance.OnPointerEnter.Add(thing => lines.Add($"to {thing.Name}"));
        GlobalPointerEvent.Instance.OnPointerExit.Add(() => lines.Add("away"));

        // The handle sits in the middle of the door, so pointing at the door meets the handle, and
        // that is the name reported. The point (10, 10) lies outside the enlarged door, which
        // spans 220 to 260 across.
        player.PointAt(door.At(0, 0, 40, 40));
        world.Get<Input>().ReportPointer(10, 10);
        world.Step(0.03);
        player.PointAt(handle);

        Assert.Equal(["to handle", "away", "to handle"], lines);
    }

    [Fact]
    public void The_top_tooltip_fades_away_and_comes_back_at_once()
    {
        var top = TopTooltipManager.Instance;
        top.SetTooltip(new(UiText.Plain("Formation"), UiText.Plain("Who stands where")));
        top.ResetTooltip();
        Assert.Equal(0, ((Node)world.FindAll<Label>().Single(label => label.Text.ToString() == "Formation").Parent!).Opacity);
        player.Wait(0.3);
        top.SetTooltip(new(UiText.Plain("Formation"), UiText.Plain("Who stands where")));
        // Longer than the 0.6 seconds that are enough for closing below, so a close left over from
        // the first reset would show here.
        player.Wait(1);
        Assert.True(world.Find<TopTooltipUI>()!.IsOpen);

        top.DefaultInfo = new(UiText.Plain("Bye"), default);
        // With a DefaultInfo set, the reset first puts that text on the labels and closes
        // afterwards.
        top.ResetTooltip();
        Assert.Contains(world.FindAll<Label>(), label => label.Text.ToString() == "Bye");
        player.Wait(0.6);
        Assert.False(world.Find<TopTooltipUI>()!.IsOpen);
    }
}
