using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// The drawn signs on tiles, by the path of their picture: what a place offers, what a fighter can do, and every skill.
/// They keep their own colours, so that a tile tells its kind by its ground.
/// </summary>
public static class Signs
{
    static readonly SKColor paleness = new(0xffb0badc), dusk = new(0xff96a0be);

    /// <summary>Every other name is that of a glyph.</summary>
    public static bool Has(string name) => name.Contains('/');

    /// <summary>Puts it into a square. What is not to be had is grey, what is still to be learnt paler.</summary>
    public static void Sign(this SKCanvas canvas, string name, float x, float y, float size, ButtonState look = default) =>
        World.Current.Get<ImageCache>().Draw(canvas, look.Off ? DrawGrey : DrawBright, name,
            look.Off ? dusk : look.Pale ? paleness : SKColors.White, x, y, size);

    static void DrawBright(SKCanvas square, string name, SKColor tint, float size) => Draw(square, name, tint, grey: false);

    static void DrawGrey(SKCanvas square, string name, SKColor tint, float size) => Draw(square, name, tint, grey: true);

    static void Draw(SKCanvas square, string name, SKColor tint, bool grey)
    {
        var picture = PictureLibrary.Shipped.Need(name);
        square.Scale(1 / picture.Size.Width);
        new PicturePainter(square).Paint(picture, tint, grey);
    }
}
