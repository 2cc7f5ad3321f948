using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The frames in which faces and figures of people are shown.</summary>
public static class People
{
    /// <summary>A head, drawn in a square of one unit, on a dark field.</summary>
    public static void Head(this SKCanvas canvas, Box box, Contour frame, SKColor ground, Action<SKCanvas>? head)
    {
        canvas.Fill(frame, ground);
        if (head == null) return;
        using var inside = canvas.Within(frame);
        canvas.Translate(box.X, box.Y);
        canvas.Scale(box.Width);
        head(canvas);
    }

    /// <summary>A fighter in the row of turns: ours on cyan, enemies on red.</summary>
    public static void Portrait(this SKCanvas canvas, Box box, bool ours, Action<SKCanvas>? head, SKColor? ring = null, bool dead = false)
    {
        using var faded = dead ? canvas.Faded(.4f) : null;
        var (side, frame) = (ours ? Theme.Ours : Theme.Harm, Contour.Plate(box, 4, 2.5f));
        canvas.Head(box, frame, side.Mixed(Theme.Void, .68f), head);
        using (canvas.Within(frame)) canvas.Fill(new Box(box.X, box.Bottom - 2, box.Width, 2), side);
        canvas.Stroke(frame, Theme.Ink);
        if (ring is { } colour) canvas.Ring(Contour.Plate(box.Inset(-1.6f), 5, 3.5f), colour, 1.3f);
    }

    /// <summary>The hexagon under a fighter. Covered ones are faint, targets and whoever acts are bright.</summary>
    public static void Ground(this SKCanvas canvas, float x, float y, SKColor colour, float radius = 20, float inside = .25f, float line = .9f)
    {
        var (a, b) = (radius / 2, radius * .36f);
        var tile = Contour.Poly(new(x + radius, y), new(x + a, y + b), new(x - a, y + b), new(x - radius, y), new(x - a, y - b), new(x + a, y - b));
        canvas.Fill(tile, Theme.Void, .38f);
        canvas.Fill(tile, colour, inside);
        canvas.Stroke(tile, Theme.Ink, line + 1, .5f);
        canvas.Stroke(tile, colour, line);
    }
}
