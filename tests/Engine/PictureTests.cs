using Engine.Content;
using Engine.Drawing;
using SkiaSharp;

namespace Tests;

public sealed class PictureTests
{
    static readonly SKColor ground = SKColor.Parse("#1b2545");

    /// <summary>The stored pictures were drawn from the same data by another renderer, on the same ground.</summary>
    [Theory]
    [InlineData("heads/Human-Buddy")]
    [InlineData("heads/Mechan-Slayer")]
    [InlineData("bodies/Heavy")]
    [InlineData("bodies/Psion")]            // her orb glows
    [InlineData("enemies/slime")]
    [InlineData("ships/hero-3")]
    [InlineData("scenery/forest")]          // hundreds of faint layers
    [InlineData("scenery/bridge")]
    [InlineData("planets/ocean")]
    public void Pictures_look_as_they_were_drawn(string name)
    {
        using var expected = SKBitmap.Decode(Path.Combine(AppContext.BaseDirectory, "Engine", "pictures", name + ".png"));
        var picture = PictureLibrary.Shipped.Find(name)!;

        using var drawn = new SKBitmap(expected.Width, expected.Height);
        using var canvas = new SKCanvas(drawn);
        canvas.Clear(ground);
        canvas.Scale(expected.Width / picture.Size.Width);
        new PicturePainter(canvas).Paint(picture);

        Assert.InRange(Difference(expected, drawn), 0, 0.01);
    }

    [Fact]
    public void Every_picture_can_be_read()
    {
        var files = ContentFolder.Shipped.All("pictures").ToList();
        Assert.NotEmpty(files);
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
        var text = $"<Picture width='9' height='9'><Colour name='skin' value='#ffffff'/>\n{shape}</Picture>";
        var error = Assert.Throws<ContentException>(() => new PictureReader(_ => null).Read(XmlReading.ReadXml(text, "x.xml")));
        Assert.Equal(fault, error.Message);
    }

    static double Difference(SKBitmap one, SKBitmap other) =>
        one.Pixels.Zip(other.Pixels, (a, b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue)).Average() / (3 * 255);
}
