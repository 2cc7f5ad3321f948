using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Signs and dice, drawn once for the window's size and then only copied: they have many strokes, and a screen has many of them.</summary>
sealed class Stamps : WorldService
{
    const float Edge = .15f;        // lines reach over the square, by less than this share of it

    readonly Dictionary<(string Name, SKColor Colour, float Size), SKImage> stamps = [];

    Screen Screen => World.Get<Screen>();

    protected override void OnJoined() => Screen.Resized.Add(Forget);

    /// <summary>Draws into a square at x, y. The painter works in a square of one unit.</summary>
    public void Put(SKCanvas canvas, string name, SKColor colour, float x, float y, float size, Action<SKCanvas> paint)
    {
        if (!stamps.TryGetValue((name, colour, size), out var stamp)) stamps[(name, colour, size)] = stamp = Paint(size * Screen.Sharpness, paint);
        var (pixel, matrix) = (1 / Screen.Sharpness, canvas.TotalMatrix);
        SKPoint corner = new(x - Edge * size, y - Edge * size);
        if (MathF.Abs(matrix.ScaleX * pixel - 1) < .001f)
        {
            var place = matrix.MapPoint(corner);                // at rest every pixel of the stamp meets one of the window
            corner += new SKPoint((MathF.Round(place.X) - place.X) * pixel, (MathF.Round(place.Y) - place.Y) * pixel);
        }
        canvas.DrawImage(stamp, SKRect.Create(corner, new SKSize(stamp.Width * pixel, stamp.Height * pixel)), new SKSamplingOptions(SKFilterMode.Linear));
    }

    static SKImage Paint(float pixels, Action<SKCanvas> paint)
    {
        var width = (int)MathF.Ceiling(pixels * (1 + 2 * Edge));
        using var surface = SKSurface.Create(new SKImageInfo(width, width));
        surface.Canvas.Translate(Edge * pixels, Edge * pixels);
        surface.Canvas.Scale(pixels);
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    void Forget()
    {
        foreach (var stamp in stamps.Values) stamp.Dispose();
        stamps.Clear();
    }
}
