/*
 * Checks materials and wipes by the colours they leave on screen. The constructor covers the
 * canvas with a wall colour, a test lays something over it, and Shoot returns sample pixels that
 * are compared with the wall, the thing or the ink.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

public sealed class MaterialTests
{
    static readonly SKColor wall = new(0x20, 0x30, 0x40), thing = new(0xe0, 0x60, 0x20);

    /// <summary>
    /// Creating the world also makes it World.Current, which the next field relies on, so these two
    /// must stay in this order.
    /// </summary>
    readonly Screen screen = new World().Get<Screen>();
    readonly Canvas canvas = World.Current.Add(new Canvas());

    public MaterialTests()
    {
        screen.Resize(480, 270);
        canvas.AddChild(new Wash(wall));
    }

    /// <summary>Solid and whole nothing changes; dissolved nothing is left; projected everything has the projector's colour.</summary>
    [Theory]
    [InlineData(1, 0, "#e06020")]
    [InlineData(1, 1, "#203040")]
    [InlineData(0, 1, "#203040")]
    [InlineData(0, 0, "green")]
    public void A_hologram_is_solid_projected_or_gone(float solid, float dissolved, string colour)
    {
        var hologram = new Hologram();
        hologram.Set("_Hologram", solid);
        hologram.Set("_DissolveAmount", dissolved);
        hologram.Set("_HologramColor", new SKColorF(0, 1, 0));
        canvas.AddChild(new Wash(thing) { Material = hologram });

        foreach (var pixel in Shoot())
        {
            // The projected colour isn't compared exactly; green only has to lead red and blue by
            // more than 60.
            if (colour == "green") Assert.True(pixel.Green > pixel.Red + 60 && pixel.Green > pixel.Blue + 60, $"{pixel} isn't green");
            else Assert.Equal(SKColor.Parse(colour), pixel);
        }
    }

    [Fact]
    public void A_hologram_may_shrink_to_nothing()
    {
        var hologram = new Hologram();
        hologram.Set(Hologram.Solid, 0);
        // Less than half a pixel of the width of 480 is left.
        canvas.AddChild(new Wash(thing) { Material = hologram }).Scale = new(.001f);
        Shoot();
        // Errors in drawing are logged and not thrown, so the log has to be asked.
        Assert.Empty(World.Current.Errors());
    }

    [Fact]
    public void A_wipe_closes_in_the_order_of_the_greys_and_opens_again()
    {
        var wipe = canvas.AddChild(new Wipe(PictureLibrary.Shipped.Need("wipes/hexagons")));
        Assert.All(Shoot(), pixel => Assert.Equal(wall, pixel));

        // Covering takes 0.4 seconds. After 0.2 the left is changed and the right still open; 0.25
        // more goes past the end, so the ink is complete.
        wipe.Cover(0.4f);
        World.Current.Step(0.2);
        var half = Shoot();
        Assert.NotEqual(wall, half[0]);     // left before right
        Assert.Equal(wall, half[^1]);

        World.Current.Step(0.25);
        Assert.All(Shoot(), pixel => Assert.Equal(Tones.Ink, pixel));

        wipe.Uncover(0.2f);
        World.Current.Step(0.25);
        Assert.All(Shoot(), pixel => Assert.Equal(wall, pixel));
    }

    /// <summary>Some pixels, from the left edge to the right one.</summary>
    SKColor[] Shoot()
    {
        // A step of zero brings the world up to date without moving a running wipe on.
        World.Current.Step(0);
        using var shot = new SKBitmap(480, 270);
        using var surface = new SKCanvas(shot);
        screen.Draw(surface);
        // The points run on a slant from (5, 5) to (469, 245), so the first is at the left and the
        // last at the right.
        return [.. Enumerable.Range(0, 17).Select(i => shot.GetPixel(i * 29 + 5, i * 15 + 5))];
    }
}
