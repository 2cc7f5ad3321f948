using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Tests;

/// <summary>Looks at what is really drawn.</summary>
static class Pixels
{
    public static SKBitmap Shot(this World world)
    {
        world.Step(Worlds.Frame);
        using var picture = Screenshot.Take(world);
        return SKBitmap.FromImage(picture);
    }

    /// <summary>The colour at a point of the canvas, after one more frame.</summary>
    public static SKColor ColourAt(this World world, float x, float y)
    {
        using var shot = world.Shot();
        var pixel = world.Get<Screen>().ToPixels(new(x, y));
        return shot.GetPixel((int)pixel.X, (int)pixel.Y);
    }
}

/// <summary>A square of one colour that takes the pointer and counts how often it was drawn.</summary>
sealed class Patch : ButtonBase
{
    readonly SKColor colour;

    public Patch(SKColor colour, float size = 20) => (this.colour, Width, Height) = (colour, size, size);

    public int Draws { get; private set; }

    protected override void Draw(SKCanvas canvas)
    {
        Draws++;
        using var paint = new SKPaint { Color = colour };
        canvas.DrawRect(LocalBox, paint);
    }
}

/// <summary>One colour all over its room.</summary>
sealed class Wash(SKColor colour) : Node
{
    protected override void Draw(SKCanvas canvas)
    {
        using var paint = new SKPaint { Color = colour };
        canvas.DrawRect(LocalBox, paint);
    }
}
