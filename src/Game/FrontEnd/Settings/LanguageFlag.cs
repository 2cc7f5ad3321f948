/*
 * Draws a clickable flag, picking one of three designs by the language code it was built with.
 * Draw clips the design to the button's outline, then lays the light strip, the ink outline and
 * the state ring over it. The designs take their measures from the button's size, so they scale
 * with it.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.FrontEnd;

/// <summary>A language that the game speaks.</summary>
public sealed class LanguageFlag(string language) : TouchableButton
{
    // Flags keep their own colours: they mean what they mean everywhere.
    static readonly SKColor white = new(0xfff2f0ea), red = new(0xffcf3b48), blue = new(0xff2b4a94),
        green = new(0xff2f9a57), gold = new(0xffffd45a);

    public string Language => language;

    protected override void Draw(SKCanvas canvas)
    {
        var plate = Contour.Button(LocalBox);
        canvas.Shadow(plate, 1.6f);
        using (canvas.Within(plate))
        {
            // Only EN and PT have a design of their own. Every other code gets the two halves, so
            // a further language needs a branch here to be told apart.
            if (language == "EN") DrawCrosses(canvas);
            else if (language == "PT") DrawSky(canvas);
            else DrawHalves(canvas);
            canvas.Fill(new Box(0, 0, Size.Width, .8f), SKColors.White, .5f);
        }
        canvas.Stroke(plate, Theme.Ink);
        canvas.Ring(LocalBox, State.Ring);
    }

    void DrawCrosses(SKCanvas canvas)
    {
        var (w, h) = (Size.Width, Size.Height);
        canvas.Fill(LocalBox, blue);
        // White goes first and the narrower red over it, which leaves white edges. At a height of
        // 32 the straight bars are 10.88 and 6.4 wide, the slanted ones 6.4 and 2.24.
        foreach (var (colour, slant, upright) in ((SKColor, float, float)[])[(white, .2f, .34f), (red, .07f, .2f)])
        {
            Line(0, 0, w, h, slant);
            Line(w, 0, 0, h, slant);
            Line(w / 2, 0, w / 2, h, upright);
            Line(0, h / 2, w, h / 2, upright);

            void Line(float x, float y, float toX, float toY, float width)
            {
                using var paint = new SKPaint { Color = colour, StrokeWidth = h * width, IsAntialias = true };
                canvas.DrawLine(x, y, toX, toY, paint);
            }
        }
    }

    void DrawSky(SKCanvas canvas)
    {
        var (middle, h) = (LocalBox.Middle, Size.Height);
        canvas.Fill(LocalBox, green);
        canvas.Fill(Contour.Poly(new(middle.X, h * .12f), new(Size.Width * .88f, middle.Y),
            new(middle.X, h * .88f), new(Size.Width * .12f, middle.Y)), gold);
        var sky = Contour.Disc(middle.X, middle.Y, h * .2f);
        canvas.Fill(sky, blue);
        using var inside = canvas.Within(sky);
        // The clip leaves only an arc of this ring: with a radius of .36 and a centre .34 off, it
        // passes .02 of the height from the disc's middle.
        canvas.Stroke(Contour.Disc(middle.X - h * .06f, middle.Y + h * .34f, h * .36f), white, h * .06f);
    }

    void DrawHalves(SKCanvas canvas)
    {
        canvas.Fill(LocalBox, white);
        canvas.Fill(new Box(0, Size.Height / 2, Size.Width, Size.Height / 2), red);
    }
}
