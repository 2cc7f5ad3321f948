/*
 * Checks where nodes end up: in rows and columns, on the canvas and in windows of different
 * shapes. Lay puts a node on a new canvas and steps the world, after which its boxes can be read.
 * A later change of size, activity or window needs another step before the boxes follow.
 */
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Tests;

public sealed class LayoutTests
{
    readonly World world = new();

    static Node Piece(float width, float height) => new Node().Sized(width, height);

    T Lay<T>(T node) where T : Node
    {
        world.Add(new Canvas()).AddChild(node);
        world.Get<Screen>();
        world.Step(0.03);
        return node;
    }

    /// <summary>
    /// Of 100 units the gaps take 10 and the wishes 10 + 20 + 10, which leaves 50 for the only
    /// growing piece: 20 + 50 = 70. Low pieces are centred in the height of 40, hence y = 15.
    /// </summary>
    [Fact]
    public void A_row_shares_what_is_left_among_those_that_grow()
    {
        var small = Piece(10, 10);
        var wide = Piece(20, 10).Growing();
        var tall = Piece(10, 40);
        Lay(Row(5, small, wide, tall).At(0, 0, 100, 40));
        Assert.Equal(new Box(0, 15, 10, 10), small.Box);
        Assert.Equal(new Box(15, 15, 70, 10), wide.Box);
        Assert.Equal(new Box(90, 0, 10, 40), tall.Box);
    }

    [Fact]
    public void What_is_switched_off_takes_no_room()
    {
        var (hidden, below) = (Piece(10, 10), Piece(10, 10));
        Lay(Column(4, hidden, below));
        // Ten units for the first piece and four for the gap; once it is switched off, both go.
        Assert.Equal(14, below.Box.Y);
        hidden.Active = false;
        world.Step(0.03);
        Assert.Equal(0, below.Box.Y);
    }

    [Fact]
    public void A_new_wish_moves_the_neighbours()
    {
        var (first, second) = (Piece(10, 10), Piece(10, 10));
        Lay(Row(0, first, second));
        first.Width = 30;
        world.Step(0.03);
        Assert.Equal(30, second.Box.X);
    }

    sealed class Broken : Node
    {
        protected override void Draw(SKCanvas canvas)
        {
            // Leaves an empty clip behind as well as an error. Unless the canvas is restored after
            // the failure, nothing drawn later would be seen.
            canvas.ClipRect(SKRect.Empty);
            throw new InvalidOperationException("oops");
        }
    }

    [Fact]
    public void What_fails_to_draw_itself_hides_nothing_else()
    {
        Lay(Stack(new Broken(), new Wash(SKColors.White)));
        using var picture = SKBitmap.FromImage(Screenshot.Take(world));
        Assert.Equal(SKColors.White, picture.GetPixel(900, 500));
        // The failure doesn't reach the caller of the screenshot; it is found in the log instead.
        Assert.Contains(world.LogBuffer.Lines, line => line.Level == LogLevel.Error && line.Text.Contains("oops"));
    }

    [Fact]
    public void Dimming_reaches_the_windows_that_lie_above()
    {
        var window = new Canvas { OwnOrder = true, Order = 5, Opacity = .5f };
        window.AddChild(new Wash(SKColors.White));
        Lay(Stack(window)).Opacity = .5f;
        world.Get<Screen>().Resize(48, 27);
        using var picture = SKBitmap.FromImage(Screenshot.Take(world));
        // The window has an order of its own but still takes on its parent's opacity: 0.5 * 0.5 *
        // 255 is about 64.
        Assert.InRange(picture.GetPixel(24, 13).Red, 62, 65);
    }

    [Fact]
    public void A_spot_counts_from_the_middle_with_y_upwards()
    {
        var node = Lay(Piece(5, 5).At(-100, 100, 20, 10));
        // The middle lies at 240 - 100 = 140 and 135 - 100 = 35; half of 20 by 10 off that gives
        // the corner (130, 30).
        Assert.Equal(new Box(130, 30, 20, 10), node.ScreenBox);
    }

    /// <summary>
    /// The scale is the smaller of width / 480 and height / 270. For 1024 by 768 it is 2.13, which
    /// shows 768 / 2.13 = 360 units in height. At 3840 by 1080 it is 4 and would show 960 units,
    /// but the width ends at 645.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 480, 270)]      // fits exactly
    [InlineData(1024, 768, 480, 360)]      // scenery above and below
    [InlineData(2560, 1080, 640, 270)]     // 21:9 shows more at the sides
    [InlineData(3840, 1080, 645, 270)]     // wider stays dark
    [InlineData(960, 1080, 480, 384)]      // and so does higher: the table has an end
    [InlineData(1, 1, 480, 270)]           // never less than the canvas, which leaves room for everything
    public void Other_windows_show_more_scenery(int pixelsWide, int pixelsHigh, float wide, float high)
    {
        var screen = world.Get<Screen>();
        screen.Resize(pixelsWide, pixelsHigh);
        Assert.Equal(wide, screen.Visible.Width, 0.5f);
        Assert.Equal(high, screen.Visible.Height, 0.5f);
        Assert.Equal(new(pixelsWide / 2f, pixelsHigh / 2f), screen.ToPixels(new(240, 135)));
    }

    /// <summary>
    /// At 960 by 720 there are 360 units in view, 45 more above and below. The bar takes only those
    /// above: from -45, a height of 315 ends at 270.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, 0, 0, 480, 270)]
    [InlineData(2560, 1080, -80, 0, 640, 270)]
    [InlineData(960, 720, 0, -45, 480, 315)]        // the lower edge stays with the table
    public void What_belongs_at_the_edges_follows_the_window(int pixelsWide, int pixelsHigh, float x, float y, float wide, float high)
    {
        var bar = new Node();
        Lay(AtWindowEdges(bar));
        world.Get<Screen>().Resize(pixelsWide, pixelsHigh);
        world.Step(.1);
        Assert.Equal(new Box(x, y, wide, high), bar.ScreenBox);
        Assert.Empty(LayoutCheck.Run(world));
    }
}
