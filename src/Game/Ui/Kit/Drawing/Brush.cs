using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The drawing primitives of the interface, lit like the figures.</summary>
public static class Brush
{
    const float Line = 1, Rim = .7f;

    public static void Fill(this SKCanvas canvas, Contour contour, SKColor colour, float opacity = 1)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour.Faded(opacity) };
        canvas.DrawPath(contour.Path, paint);
    }

    /// <summary>A plain box, for what changes its size all the time.</summary>
    public static void Fill(this SKCanvas canvas, Box box, SKColor colour, float opacity = 1, float corner = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour.Faded(opacity) };
        canvas.DrawRoundRect(box, corner, corner, paint);
    }

    public static void Stroke(this SKCanvas canvas, Contour contour, SKColor colour, float width = Line, float opacity = 1)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = colour.Faded(opacity),
            Style = SKPaintStyle.Stroke,
            StrokeWidth = width,
            StrokeJoin = SKStrokeJoin.Round,
            StrokeCap = SKStrokeCap.Round,
        };
        canvas.DrawPath(contour.Path, paint);
    }

    public static void Dashes(this SKCanvas canvas, Contour contour, SKColor colour, float length = 2.6f, float gap = 2)
    {
        using var dashes = SKPathEffect.CreateDash([length, gap], 0);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = colour,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = Line,
            PathEffect = dashes,
        };
        canvas.DrawPath(contour.Path, paint);
    }

    /// <summary>A face with a lit edge at the top left and an ink line round it.</summary>
    public static void Solid(this SKCanvas canvas, Contour contour, SKColor colour,
        SKColor? edge = null, float line = Line, float rim = Rim)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = edge ?? colour.Mixed(Tones.Lamp, .28f) };
        canvas.DrawPath(contour.Path, paint);
        paint.Color = colour;
        canvas.DrawPath(contour.Face(rim), paint);
        canvas.Stroke(contour, Theme.Ink, line);
    }

    public static void Shadow(this SKCanvas canvas, Contour contour, float drop = 2, float opacity = .45f)
    {
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = Theme.Ink.Faded(opacity),
            Style = SKPaintStyle.StrokeAndFill,
            StrokeWidth = 1,
        };
        canvas.Translate(0, drop);
        canvas.DrawPath(contour.Path, paint);
        canvas.Translate(0, -drop);
    }

    /// <summary>Marks a thing without touching it: white for the pointer, amber for the choice, red for a target.</summary>
    public static void Ring(this SKCanvas canvas, Contour contour, SKColor colour, float width = 1.6f)
    {
        canvas.Stroke(contour, Theme.Ink, width + 1.4f);
        canvas.Stroke(contour, colour, width);
    }

    /// <summary>The ring round something that can be pressed, if it has one now. The corners are those of the thing itself.</summary>
    public static void Ring(this SKCanvas canvas, Box box, SKColor? colour, float cut = 4, float corner = 2.5f)
    {
        if (colour is { } ring) canvas.Ring(Contour.Plate(box.Inset(-1.6f), cut + 1, corner + 1), ring, 1.1f);
    }

    /// <summary>Letters on the line y; x is their left end, middle or right end, as they are aligned.</summary>
    public static TextLayout Text(
        this SKCanvas canvas, string words, float x, float y, TextStyle letters, SKColor colour,
        SKColor? halo = null, TextPalette? palette = null)
    {
        var layout = TextLayout.Of(words, letters);
        layout.Draw(canvas, x, y, colour, palette ?? Theme.OnBoard, halo);
        return layout;
    }

    /// <summary>Letters whose block, however many lines it has, lies with its middle on y.</summary>
    public static TextLayout TextAround(
        this SKCanvas canvas, string words, float x, float y, TextStyle letters, SKColor colour,
        SKColor? halo = null, TextPalette? palette = null)
    {
        var layout = TextLayout.Of(words, letters);
        layout.Draw(canvas, x, y + layout.Size * .35f - (layout.Lines - 1) * layout.LineHeight / 2, colour, palette ?? Theme.OnBoard, halo);
        return layout;
    }

    /// <summary>Wrapped lines below the edge y.</summary>
    public static TextLayout TextBelow(
        this SKCanvas canvas, string words, float x, float y, TextStyle letters, SKColor colour,
        SKColor? halo = null, TextPalette? palette = null) =>
        canvas.Text(words, x, y + letters.Size * .82f, letters, colour, halo, palette);

    /// <summary>Draws from another corner, until the end of the using block.</summary>
    public static SKAutoCanvasRestore Moved(this SKCanvas canvas, float x, float y, float scale = 1)
    {
        var back = new SKAutoCanvasRestore(canvas);
        canvas.Translate(x, y);
        canvas.Scale(scale);
        return back;
    }

    /// <summary>Draws what lies in the box as one thing that can be seen through, until the end of the using block.</summary>
    public static SKAutoCanvasRestore Faded(this SKCanvas canvas, Box box, float opacity)
    {
        var back = new SKAutoCanvasRestore(canvas);
        using var paint = new SKPaint { Color = SKColors.Black.Faded(opacity) };
        canvas.SaveLayer(box, paint);
        return back;
    }

    public static SKAutoCanvasRestore Within(this SKCanvas canvas, Contour contour)
    {
        var back = new SKAutoCanvasRestore(canvas);
        canvas.ClipPath(contour.Path, antialias: true);
        return back;
    }

    public static SKColor Faded(this SKColor colour, float opacity) =>
        opacity >= 1 ? colour : colour.WithAlpha((byte)(colour.Alpha * opacity));
}
