/*
 * Checks how pictures, patches and nodes look once drawn, by reading colours back from a world.
 * The constructor sets up a screen and a canvas, and since xUnit makes a new instance for each
 * case, no case sees the nodes of another. A test adds nodes to that canvas, may resize the screen
 * or change a view, and then asks for the colour at a point or for a whole shot. Square builds the
 * small yellow picture that several tests share.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

public sealed class DrawingTests
{
    readonly World world = new();
    readonly Canvas canvas;

    public DrawingTests()
    {
        // At this size a canvas unit is one pixel and the middle is (240, 135), so a node placed
        // At(200, 100) is found at (440, 35).
        world.Get<Screen>().Resize(480, 270);
        canvas = world.Add(new Canvas());
    }

    /// <summary>A yellow square of 40 units with an ink line of 4, in the middle of the screen.</summary>
    PictureNode Square() => canvas.AddChild(new PictureNode(new PictureReader(_ => null).Read(XmlReading.ReadXml(
        """<Picture width="60" height="60"><Flat d="M10 10H50V50H10Z" fill="#ffff00" line="4"/></Picture>""", "square")), 1).At(0, 0));

    [Fact]
    public void A_mass_has_no_ink_but_a_lit_and_a_shaded_side_and_a_haze_thins_out()
    {
        canvas.AddChild(new PictureNode(new PictureReader(_ => null).Read(XmlReading.ReadXml("""
            <Picture width="480" height="270">
              <Mass d="M10 10H110V110H10Z" fill="#808080"/><Haze d="M200 100H400V200H200Z" fill="#ff0000"/>
            </Picture>
            """, "scenery")), 1).At(0, 0));
        int Red(int x, int y) => world.ColourAt(x, y).Red;
        // Two units outside the left edge, where a line would reach, red is still 0 as on the
        // empty ground; the middle has the plain fill, 0x80 = 128.
        Assert.Equal((0, 128), (Red(8, 60), Red(60, 60)));
        Assert.True(Red(11, 60) > 140 && Red(105, 60) is > 80 and < 115);
        // The haze is 200 wide around x = 300, so 350 lies halfway to its edge and (202, 102) in
        // its corner.
        Assert.True(Red(300, 150) > 240 && Red(350, 150) is > 50 and < 110 && Red(202, 102) == 0);
    }

    /// <summary>
    /// The window shows 80 units more than the canvas at either side. A way of 400 takes the
    /// square's left edge from 1760 to 2160, past the picture's width of 1920, so the red found
    /// then is the square itself and no reflection.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 255)]
    [InlineData(true, 0, 0)]            // it has no twin
    [InlineData(true, 400, 255)]        // and flies on beyond the frame
    public void A_wide_window_reflects_scenery_but_not_what_passes_by(bool passesBy, float way, int redAtTheSide)
    {
        world.Get<Screen>().Resize(640, 270);
        var view = canvas.AddChild(new PictureNode(new PictureReader(_ => null).Read(XmlReading.ReadXml("""
            <Picture width="1920" height="1080"><Group name="bird"><Flat d="M1760 500h80v80h-80Z" fill="#ff0000"/></Group></Picture>
            """, "scenery")))).View;
        view.ReflectsAtSides = true;
        view.Pose["bird"].PassesBy = passesBy;
        view.Pose["bird"].Transform = LimbTransform.None with { X = way };
        Assert.Equal(redAtTheSide, world.ColourAt(550, 135).Red);
    }

    /// <summary>
    /// The hand reaches from its pivot to the right. A plain reflection reaches to the left, red at
    /// 530 and not at 550; with IsRead the pivot is still reflected but the hand keeps its
    /// direction.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 255)]
    [InlineData(true, 255, 0)]         // as it was drawn
    public void A_clock_in_the_reflection_tells_the_same_time(bool isRead, int redToTheRight, int redToTheLeft)
    {
        world.Get<Screen>().Resize(640, 270);
        var view = canvas.AddChild(new PictureNode(new PictureReader(_ => null).Read(XmlReading.ReadXml("""
            <Picture width="1920" height="1080">
              <Group name="hand" x="1800" y="540"><Flat d="M0 -20h80v40h-80Z" fill="#ff0000"/></Group>
            </Picture>
            """, "scenery")))).View;
        view.ReflectsAtSides = true;
        view.Pose["hand"].IsRead = isRead;
        Assert.Equal((redToTheRight, redToTheLeft), (world.ColourAt(550, 135).Red, world.ColourAt(530, 135).Red));
    }

    [Theory, InlineData(2000, 10), InlineData(10, 2000)]
    public void A_sliver_of_a_window_can_be_drawn(int width, int height)
    {
        world.Get<Screen>().Resize(width, height);
        using var shot = world.Shot();
        Assert.Equal((width, height), (shot.Width, shot.Height));
    }

    [Fact]
    public void A_large_picture_has_no_seams_between_the_bands_it_is_painted_in()
    {
        canvas.AddChild(new PictureNode(new PictureReader(_ => null).Read(XmlReading.ReadXml("""
            <Picture width="480" height="270">
              <Flat d="M0 0H480V270H0Z" fill="#000000 #00ff00"/><Flat d="M100 0H200V270H100Z" fill="#ff0000" opacity="0.5"/>
            </Picture>
            """, "scenery")), 1).At(0, 0));
        using var shot = world.Shot();
        for (var y = 0; y < 270; y++)
        {
            // Green rises evenly from top to bottom, so row 135 should have about 127.5.
            Assert.InRange(shot.GetPixel(300, y).Green - y * 255f / 270, -2, 2);
            // Half of 255. A row painted twice by overlapping bands would get the half-opaque red
            // twice, about 191.
            Assert.InRange(shot.GetPixel(150, y).Red, 127, 128);
        }
    }

    [Fact]
    public void A_higher_sorting_order_is_drawn_above_and_picked_first()
    {
        // Added first, so without the sorting order the blue patch would cover it.
        var first = canvas.AddChild(new Patch(SKColors.Red) { SortingOrder = 1 }.At(0, 0));
        canvas.AddChild(new Patch(SKColors.Blue).At(0, 0));
        Assert.Equal(SKColors.Red, world.ColourAt(240, 135));
        Assert.Same(first, world.Get<Screen>().Pick(new(240, 135)));
    }

    [Fact]
    public void A_node_fades_as_one_with_what_lies_far_outside_of_it()
    {
        var group = canvas.AddChild(new Node { Opacity = .5f }.At(0, 0, 10, 10));
        group.AddChild(new Patch(SKColors.Blue).At(200, 100));
        group.AddChild(new Patch(SKColors.Red).At(200, 100));
        // Red hides blue inside the group before the whole is halved. Faded one by one, blue would
        // shine through as about (128, 0, 64).
        Assert.Equal(new SKColor(128, 0, 0), world.ColourAt(440, 35));
    }

    [Fact]
    public void A_tint_looks_the_same_before_and_after_it_became_a_texture_and_leaves_others_alone()
    {
        Square().View.Tint = SKColors.Red;
        Square().At(100, 0);
        // Drawn repeatedly, so that a change in how the picture is drawn from one frame to the
        // next would show.
        for (var frame = 0; frame < 3; frame++)
            Assert.Equal((SKColors.Red, SKColors.Yellow), (world.ColourAt(240, 135), world.ColourAt(340, 135)));
    }

    [Fact]
    public void A_turned_picture_lies_where_its_shapes_would()
    {
        var square = Square();
        square.Angle = 30;
        using var shot = world.Shot();
        using var painted = new SKBitmap(shot.Info);
        using var onto = new SKCanvas(painted);
        onto.Clear(SKColors.Black);
        onto.SetMatrix(square.ToScreen);
        new PicturePainter(onto).Paint(square.Picture!);
        // Edges may be smoothed differently in the two ways of painting, hence the room of 64.
        Assert.InRange(shot.Pixels.Zip(painted.Pixels).Max(pair => Math.Abs(pair.First.Red - pair.Second.Red)), 0, 64);
    }

    [Fact]
    public void An_outline_lies_round_the_picture_and_not_on_it()
    {
        world.Get<Screen>().Resize(1920, 1080);
        Square().View.OutlineColour = SKColors.Lime;
        using var shot = world.Shot();
        // At four pixels a unit, the ink straddles the square's edge at 20 and covers 18 to 22
        // units from the middle; the outline begins right after it.
        Assert.Equal([Tones.Ink, SKColors.Lime, SKColors.Black],
            new[] { 21.5f, 22.3f, 25 }.Select(x => shot.GetPixel((int)(960 + 4 * x), 540)));
    }

    [Fact]
    public void A_picture_with_an_offset_comes_in_again_at_the_other_side()
    {
        // The picture covers 210 to 270. Only the half of 1.5 shows: x = 240 is 30 into the
        // picture, plus 30 gives 60, which wraps to the empty margin at 0.
        Square().TextureOffset = new(1.5f, 0);
        Assert.Equal([SKColors.Black, SKColors.Yellow, SKColors.Black, SKColors.Yellow, SKColors.Black],
            new[] { 205, 215, 240, 265, 275 }.Select(x => world.ColourAt(x, 135)));
    }

    [Theory]
    [InlineData(0, 12)]
    [InlineData(2, 2)]
    public void Ink_grows_with_the_scale_unless_it_has_a_width(float inkWidth, int pixels)
    {
        var square = Square();
        square.View.InkWidth = inkWidth;
        square.Scale = new(3);
        for (var frame = 0; frame < 3; frame++) world.Shot().Dispose();
        using var shot = world.Shot();
        // Counts the right side only. The line of 4 times the scale of 3 gives 12 pixels; a width
        // of 2 stays 2 whatever the scale.
        Assert.Equal(pixels, Enumerable.Range(240, 200).Count(x => shot.GetPixel(x, 135) == Tones.Ink));
    }
}
