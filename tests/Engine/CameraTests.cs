/*
 * Tests the camera that shows a flat map, seen at a tilt, on a screen of 480 by 270. The
 * constructor sets the screen size, then puts the camera on a canvas and lets it look at a
 * separate map object. Tests stand billboards with coloured patches on the map and compare pixels,
 * picked nodes, pointer events and draw counts with places worked out by hand.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

public sealed class CameraTests
{
    readonly World world = new();
    readonly SceneObject map;
    readonly Camera camera;

    public CameraTests()
    {
        world.Get<Screen>().Resize(480, 270);
        map = world.Add("map");
        // Half the screen height, 135 pixels, shows 27 map units, which makes 5 pixels a unit.
        // Depth is shortened by the tilt of 0.6, so a unit of z is 3 pixels upwards.
        camera = world.Add(new Canvas()).AddChild(new Camera(map, halfHeight: 27, tilt: .6f));
    }

    sealed class Place : Component, IPointerClick, IPointerEnter
    {
        public List<string> Events { get; } = [];

        public void OnPointerEnter(PointerData? data) => Events.Add("enter");
        public void OnPointerClick(PointerData? data) => Events.Add("click");
    }

    Patch Stand(SKColor colour, float x, float z, int order = 0)
    {
        var patch = new Patch(colour);
        // The patch hangs below a billboard, and that below a plain object with the map position.
        // Two steps up from the patch therefore lead to the object that stands on the map.
        map.AddChild(new SceneObject { Position = new(x, 0, z) }).AddChild(new Billboard(patch) { SortingOrder = order });
        return patch;
    }

    [Theory]
    [InlineData(27, 0, 0, /* seen at */ 290, 75)]
    [InlineData(13.5f, 0, 0, 340, 15)]      // twice as close
    [InlineData(27, 10, 30, 240, 165)]      // looking past it
    public void A_point_goes_to_the_screen_and_back(float halfHeight, float focusX, float focusZ, float x, float y)
    {
        camera.HalfHeight = halfHeight;
        camera.Focus = new(focusX, 0, focusZ);
        var patch = Stand(SKColors.Red, 10, 20);
        // For the first case, x is 240 + 10 * 5 = 290 and y is 135 - 20 * 3 = 75. In the third,
        // the point lies 10 units before the focus, so y is 135 + 30 = 165.
        Assert.Equal(SKColors.Red, world.ColourAt(x, y));
        Assert.True(SKPoint.Distance(new(x, y), camera.ToScreenPoint(new(10, 0, 20))) < .01f);
        Assert.True(Vector3.Distance(new(10, 0, 20), camera.ToMap(patch.ScreenBox.Middle)) < .01f);
        Assert.Equal(20 * 27 / halfHeight, patch.ScreenBox.Width, .01f);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]      // the order counts before the distance
    public void What_is_seen_on_top_takes_the_pointer(int farOrder, bool nearWins)
    {
        // The smaller z is nearer to the viewer. Both patches cover the middle of the screen, so
        // colour and pick have to agree on which is on top.
        var near = Stand(SKColors.Red, 0, -1);
        var far = Stand(SKColors.Blue, 0, 1, farOrder);
        Assert.Equal(nearWins ? SKColors.Red : SKColors.Blue, world.ColourAt(240, 135));
        Assert.Same(nearWins ? near : far, world.Get<Screen>().Pick(new(240, 135)));
    }

    [Fact]
    public void What_is_far_off_or_hidden_is_not_drawn()
    {
        // At x 49 the middle lies at pixel 485, just outside, but the patch is 20 wide and its
        // edge at 475 is still seen. At x 90 it is wholly outside.
        var (seen, faraway, hidden) = (Stand(SKColors.Red, 49, 0), Stand(SKColors.Red, 90, 0), Stand(SKColors.Red, 0, 0));
        hidden.Parent!.Parent!.Active = false;
        world.Shot().Dispose();
        Assert.Equal((1, 0, 0), (seen.Draws, faraway.Draws, hidden.Draws));
    }

    [Fact]
    public void The_pointer_reaches_the_plain_object_that_a_billboard_stands_on()
    {
        var place = map.AddChild(new SceneObject { Position = new(5, 0, 5) }).Add<Place>();
        // Only the child can be touched, while the component that listens sits on its parent.
        var area = place.Owner.AddChild(new Billboard { Width = 10, Height = 10, Touchable = true });
        new Player(world).Click(area);
        Assert.Equal(["enter", "click"], place.Events);
        Assert.True(world.Get<Pointer>().IsOver(camera));
    }

    [Fact]
    public void A_line_keeps_its_width_when_the_camera_comes_closer()
    {
        map.AddChild(new MapLine(new(SKColors.Red, 4), new(-500, 0, 0), new(500, 0, 0)));
        camera.HalfHeight = 7;
        Assert.Equal((SKColors.Red, SKColors.Black), (world.ColourAt(20, 136), world.ColourAt(20, 138)));
    }

    [Fact]
    public void A_node_that_nothing_can_draw_is_reported_once()
    {
        Stand(SKColors.Red, 0, 0);
        map.AddChild(new Node("stray"));
        // Several frames pass here, so a report made in each of them would leave more than one
        // line.
        world.Pass(.2);
        Assert.Contains("stray", Assert.Single(world.LogBuffer.Lines).Text);
    }
}
