using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Caches icons and dice as images for the window's size: they have many strokes, and a screen has many of them.</summary>
sealed class ImageCache : WorldService
{
    const float Edge = .15f;        // lines reach over the square, by less than this share of it

    /// <summary>More than any screen shows. With this many it begins anew, since every colour and size is one more.</summary>
    const int MostKept = 400;

    readonly Dictionary<(Painter Paint, string Name, SKColor Colour, float Size), SKImage> stamps = [];

    /// <summary>Draws something into a square of one unit, which will be shown at the size given.</summary>
    public delegate void Painter(SKCanvas square, string name, SKColor colour, float size);

    Screen Screen => World.Get<Screen>();

    protected override void OnJoined() => Screen.Resized.Add(Clear);

    /// <summary>Puts it into a square at x, y.</summary>
    public void Draw(SKCanvas canvas, Painter paint, string name, SKColor colour, float x, float y, float size)
    {
        if (!stamps.TryGetValue((paint, name, colour, size), out var stamp))
        {
            if (stamps.Count == MostKept) Clear();
            stamps[(paint, name, colour, size)] = stamp = Paint(paint, name, colour, size);
        }
        var pixel = 1 / Screen.PixelsPerUnit;
        var matrix = canvas.TotalMatrix;
        SKPoint corner = new(x - Edge * size, y - Edge * size);
        if (MathF.Abs(matrix.ScaleX * pixel - 1) < .001f)
        {
            var place = matrix.MapPoint(corner);        // at rest the cached image lies on whole pixels
            corner += new SKPoint((MathF.Round(place.X) - place.X) * pixel, (MathF.Round(place.Y) - place.Y) * pixel);
        }
        canvas.DrawImage(stamp, SKRect.Create(corner, new SKSize(stamp.Width * pixel, stamp.Height * pixel)),
            new SKSamplingOptions(SKFilterMode.Linear));
    }

    SKImage Paint(Painter paint, string name, SKColor colour, float size)
    {
        var pixels = size * Screen.PixelsPerUnit;
        var width = (int)MathF.Ceiling(pixels * (1 + 2 * Edge));
        using var surface = SKSurface.Create(new SKImageInfo(width, width));
        surface.Canvas.Translate(Edge * pixels, Edge * pixels);
        surface.Canvas.Scale(pixels);
        paint(surface.Canvas, name, colour, size);
        return surface.Snapshot();
    }

    void Clear()
    {
        foreach (var stamp in stamps.Values) stamp.Dispose();
        stamps.Clear();
    }
}
