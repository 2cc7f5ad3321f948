using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Draws backgrounds: panels for what the game tells, paper for what people say.</summary>
public static class Surfaces
{
    static readonly TextStyle nameTag = TextStyles.Heading(TextSize.Value);

    [ThreadStatic]
    static SKImage[]? shades;

    public static void Panel(this SKCanvas canvas, Box box, SKColor? colour = null)
    {
        var plate = Contour.Plate(box);
        canvas.Shadow(plate);
        canvas.Solid(plate, colour ?? Theme.Board, (colour ?? Theme.Board).Mixed(Theme.SoftText, .28f));
    }

    /// <summary>A sunken field: it groups without another frame.</summary>
    public static void Well(this SKCanvas canvas, Box box, float corner = 3) => canvas.Fill(box, Theme.Void, .55f, corner);

    /// <summary>A lighter sheet on a panel: the page of the active tab, or with cut corners a card.</summary>
    public static void Page(this SKCanvas canvas, Box box, float cut = 0)
    {
        var plate = Contour.Plate(box, cut);
        canvas.Fill(plate, Theme.Page);
        canvas.Stroke(plate, Theme.Ink);
    }

    public static float StripWidth(string words, float size = TextSize.Heading) =>
        TextLayout.Of(words, TextStyles.Heading(size)).Width + 2 * Gap.Large;
    public static float StripHeight(float size = TextSize.Heading) => size + 5;

    /// <summary>A strip of paper with a heading, stuck on a panel's upper edge.</summary>
    public static void Strip(this SKCanvas canvas, Box box, string words, float size = TextSize.Heading)
    {
        var plate = Contour.Strip(box);
        canvas.Shadow(plate, 1.2f);
        canvas.Solid(plate, Theme.Paper, SKColors.White);
        var letters = TextStyles.Heading(size).Centred with { Width = box.Width - 2 * Gap.Large + .1f };
        canvas.TextAround(words, box.Middle.X, box.Middle.Y, letters, Theme.InkOnPaper, palette: Theme.OnPaper);
    }

    /// <summary>Darkens the scenery behind loose words, strongest at one side.</summary>
    public static void Scrim(this SKCanvas canvas, Box box, bool right = false)
    {
        shades ??= [Shade(false), Shade(true)];
        canvas.DrawImage(shades[right ? 1 : 0], box, SKSamplingOptions.Default);
    }

    /// <summary>One row of it, to be stretched: a gradient would be counted anew for every pixel.</summary>
    static SKImage Shade(bool right)
    {
        const int wide = 512;
        const float strength = .78f, fadesFrom = .65f;
        SKColor strong = Theme.Void.Faded(strength), half = Theme.Void.Faded(strength * .8f), none = Theme.Void.WithAlpha(0);
        using var surface = SKSurface.Create(new SKImageInfo(wide, 1));
        using var shader = SKShader.CreateLinearGradient(new(0, 0), new(wide, 0),
            right ? [none, half, strong] : [strong, half, none], [0, right ? 1 - fadesFrom : fadesFrom, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }

    /// <summary>The dark ground of tooltips, lists and key hints.</summary>
    public static void Slate(this SKCanvas canvas, Box box)
    {
        var plate = Contour.Strip(box);
        canvas.Shadow(plate);
        canvas.Solid(plate, Theme.Night, Theme.Steel);
    }

    /// <summary>Paper for speech; the tail leaves it at x, downwards or up.</summary>
    public static void Balloon(this SKCanvas canvas, Box box, float? tail, bool up = false)
    {
        var paper = tail is { } x ? Contour.Balloon(box, x, up) : Contour.Box(box, 7);
        canvas.Shadow(paper);
        canvas.Solid(paper, Theme.Paper, SKColors.White, 1.1f);
    }

    /// <summary>The speaker's name, on the balloon's upper edge.</summary>
    public static void NameTag(this SKCanvas canvas, float x, float y, string name)
    {
        canvas.Solid(Contour.Strip(new Box(x, y, NameTagWidth(name), 12)), Theme.InkOnPaper, Theme.TagEdge);
        canvas.Text(name, x + Gap.Medium, y + 8.5f, nameTag, Theme.Paper);
    }

    public static float NameTagWidth(string name) => TextLayout.Of(name, nameTag).Width + 2 * Gap.Medium;

    /// <summary>A dark field with a projector ring; a figure has its feet 12 above the lower edge.</summary>
    public static void Stage(this SKCanvas canvas, Box box)
    {
        canvas.Well(box);
        var ring = new Box(box.Middle.X - box.Width / 3, box.Bottom - 14 - box.Width / 11, box.Width * 2 / 3, box.Width * 2 / 11);
        using var paint = new SKPaint { IsAntialias = true, Color = Theme.Ours.Faded(.16f) };
        canvas.DrawOval(ring, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = .8f;
        paint.Color = Theme.Ours.Faded(.7f);
        canvas.DrawOval(ring, paint);
    }
}
