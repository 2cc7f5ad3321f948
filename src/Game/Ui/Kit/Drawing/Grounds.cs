using SkiaSharp;

namespace Orvane.UI;

/// <summary>What people stand on.</summary>
public static class Grounds
{
    /// <summary>The hexagon under a fighter. Covered ones are faint, targets and whoever acts are bright.</summary>
    public static void Ground(this SKCanvas canvas, float x, float y, SKColor colour,
        float radius = 20, float inside = .25f, float line = .9f)
    {
        var a = radius / 2;
        var b = radius * .36f;
        var tile = Contour.Poly(new(x + radius, y), new(x + a, y + b), new(x - a, y + b),
            new(x - radius, y), new(x - a, y - b), new(x + a, y - b));
        canvas.Fill(tile, Theme.Void, .38f);
        canvas.Fill(tile, colour, inside);
        canvas.Stroke(tile, Theme.Ink, line + 1, .5f);
        canvas.Stroke(tile, colour, line);
    }
}
