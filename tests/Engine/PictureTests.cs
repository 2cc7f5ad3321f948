/*
 * Compares painted pictures with stored bitmaps, kept pixels with fresh paint, and the messages
 * for faulty picture files with the expected wording. The drawing tests paint onto a bitmap of the
 * same size and ground as the one they compare with, then bound the mean colour difference that
 * Difference returns. The reading tests feed small XML texts to the reader or, through a temporary
 * folder, to the library.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

public sealed class PictureTests
{
    /// <summary>
    /// Both sides of a comparison must lie on this colour, because half-transparent edges mix with
    /// it.
    /// </summary>
    static readonly SKColor ground = SKColor.Parse("#1b2545");

    /// <summary>The stored pictures were drawn from the same data by another renderer, on the same ground.</summary>
    [Theory]
    [InlineData("heads/Human-Buddy")]
    [InlineData("heads/Mechan-Slayer")]
    [InlineData("bodies/Heavy")]
    [InlineData("bodies/Psion")]        // her orb glows
    [InlineData("enemies/slime")]
    [InlineData("ships/hero-3")]
    [InlineData("scenery/forest")]      // hundreds of faint layers
    [InlineData("scenery/bridge")]
    [InlineData("star/skies/alpha-nebula")]
    public void Pictures_look_as_they_were_drawn(string name)
    {
        using var expected = Stored(name);
        var picture = PictureLibrary.Shipped.Find(name)!;

        using var drawn = new SKBitmap(expected.Width, expected.Height);
        using var canvas = new SKCanvas(drawn);
        canvas.Clear(ground);
        // The scale comes from the widths alone, so the stored bitmap must have the proportions of
        // the picture.
        canvas.Scale(expected.Width / picture.Size.Width);
        new PicturePainter(canvas).Paint(picture);

        Assert.InRange(Difference(expected, drawn), 0, 0.01);
    }

    [Fact]
    public void A_hero_is_put_together_and_posed()
    {
        using var expected = Stored("hero-hurt");
        // Multiplies before it divides, since this is integer arithmetic: 480 * 640 / 320 is 960,
        // while 640 / 320 first would lose the fraction for other widths. The world made here is
        // the one World.Current gives below.
        new World().Get<Screen>().Resize(480 * expected.Width / 320, 480);
        var hero = new PictureView { Picture = HeroPictures.Shipped.Figure(Races.Simian, RoleplayerType.Buddy, Classes.Savage) };
        // Turns and visibility are set by group name before the one drawing, so the bitmap shows
        // the whole pose at once. Hiding eyes and mouth while showing blink and talk swaps the two
        // faces.
        foreach (var (group, turn) in (ReadOnlySpan<(string, float)>)
            [("figure", -9), ("body", -13), ("head", -12), ("armBack", -38), ("armFront", 28), ("legBack", -8), ("legFront", 12)])
            hero.Pose[group].Turn = turn;
        foreach (var (group, shown) in (ReadOnlySpan<(string, bool)>)[("eyes", false), ("blink", true), ("mouth", false), ("talk", true)])
            hero.Pose[group].Shown = shown;

        using var drawn = new SKBitmap(expected.Width, expected.Height);
        using var canvas = new SKCanvas(drawn);
        canvas.Clear(ground);
        canvas.Scale(World.Current.Get<Screen>().PixelsPerUnit);
        hero.Draw(canvas, 1);

        Assert.InRange(Difference(expected, drawn), 0, 0.01);
    }

    /// <summary>What is kept as pixels must look as if it were painted anew, for every window and also turned round.</summary>
    [Theory]
    [InlineData(960, false)]
    [InlineData(1283, true)]
    public void Kept_pixels_are_as_sharp_as_paint(int window, bool mirrored)
    {
        var screen = new World().Get<Screen>();
        var view = new PictureView { Picture = PictureLibrary.Shipped.Find("enemies/raider"), Mirrored = mirrored };
        // Only asks for the pose of a group and changes nothing, so the result must still equal
        // the picture painted without a pose below.
        _ = view.Pose["arm"];
        using var kept = new SKBitmap(200, 260);
        using var canvas = new SKCanvas(kept);
        // Fills the view's kept pixels at the first window size. If they were used again after the
        // resize, the second drawing would be blurred; Clear wipes what this one left on the
        // bitmap.
        view.Draw(canvas, 0.2f);        // first for a window of another size
        // A width of 1283 gives a height of 721 after integer division and a scale that is no
        // whole number, where kept pixels are most easily off by a fraction.
        screen.Resize(window, window * 9 / 16);
        canvas.Clear(ground);
        canvas.Scale(screen.PixelsPerUnit);
        view.Draw(canvas, 0.2f);

        using var painted = new SKBitmap(kept.Width, kept.Height);
        using var fresh = new SKCanvas(painted);
        fresh.Clear(ground);
        fresh.Scale(screen.PixelsPerUnit * 0.2f);
        // Maps x to 320 - x, so the left edge 0 lands on 320 and the picture is turned round
        // within its own width. The painter is told of the mirroring as well.
        if (mirrored) fresh.Concat(SKMatrix.CreateScaleTranslation(-1, 1, 320, 0));
        new PicturePainter(fresh, mirrored).Paint(view.Picture!);

        // The bound is twenty times narrower than for the stored pictures, because here the same
        // painter makes both sides.
        Assert.InRange(Difference(painted, kept), 0, 0.0005);
    }

    [Fact]
    public void Every_picture_can_be_read()
    {
        var files = ContentFolder.Shipped.All("pictures").ToList();
        // Assert.All passes on an empty list, so a folder that is not found would go unnoticed
        // without this line.
        Assert.NotEmpty(files);
        // The library wants names without the leading folder, so that is cut from the path.
        Assert.All(files, file => Assert.NotNull(PictureLibrary.Shipped.Find(file.Path["pictures/".Length..])));
    }

    [Theory]
    [InlineData("<Part d='M0 0h9v9z' fill='$hat'/>", "x.xml(2): the picture names no colour \"hat\"")]
    [InlineData("<Part d='M0 0h9v9z' fill='$skin.dark'/>", "x.xml(2): \"$skin.dark\" has no such tone, only light and shade")]
    [InlineData("<Part fill='$skin'/>", "x.xml(2): <Part> needs d=\"...\"")]
    [InlineData("<Use picture='heads/Nobody'/>", "x.xml(2): there is no picture \"heads/Nobody\"")]
    [InlineData("<Circle/>", "x.xml(2): a picture has no <Circle>")]
    public void A_faulty_picture_tells_where(string shape, string fault)
    {
        // The line break puts the shape on the second line, which is the 2 in the expected
        // messages. The only colour is "skin", and the reader's lookup returns null for any
        // picture name, so "heads/Nobody" cannot be found.
        var text = $"<Picture width='9' height='9'><Colour name='skin' value='#ffffff'/>\n{shape}</Picture>";
        var error = Assert.Throws<ContentException>(() => new PictureReader(_ => null).Read(XmlReading.ReadXml(text, "x.xml")));
        Assert.Equal(fault, error.Message);
    }

    [Fact]
    public void Pictures_that_use_each_other_are_a_fault()
    {
        // Finding "hat" needs "feather", which needs "hat" again. The library has to notice the
        // ring and name it; following it would never end.
        using var folder = new TemporaryFolder();
        folder.Write("pictures/hat.xml", "<Picture width='9' height='9'><Use picture='feather'/></Picture>");
        folder.Write("pictures/feather.xml", "<Picture width='9' height='9'><Use picture='hat'/></Picture>");

        var error = Assert.Throws<ContentException>(() => new PictureLibrary(folder.Content).Find("hat"));

        Assert.Equal("\"hat\" uses itself", error.Fault);
    }

    static SKBitmap Stored(string name) => SKBitmap.Decode(Path.Combine(AppContext.BaseDirectory, "Engine", "pictures", name + ".png"));

    /// <summary>
    /// Adds up the red, green and blue distances of each pair of pixels, averages them and divides
    /// by 765, the largest sum: 0 is equal, 1 is black against white. Alpha is left out. Zip ends
    /// with the shorter list, so both bitmaps must have the same size.
    /// </summary>
    static double Difference(SKBitmap one, SKBitmap other) =>
        one.Pixels.Zip(other.Pixels,
            (a, b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue)).Average() / (3 * 255);
}
