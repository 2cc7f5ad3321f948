/*
 * Reads glyph outlines and their colours from a JSON file and draws them in one of two styles.
 * Both public drawing methods meet in one private Draw, which sends signs to Signs and hands
 * glyphs to ImageCache with the painter for their style. The cache calls that painter only when it
 * holds no image for the same painter, name, colour and size.
 */
using System.Text.Json;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The icons on buttons, tiles and rows, by name, each with the colour of its kind.</summary>
public static class Icons
{
    /// <summary>They are drawn in a square of this width.</summary>
    const float Square = 512;

    /// <summary>
    /// Read once, on first use; a failed read is kept as well and thrown again at every later use.
    /// </summary>
    static readonly Lazy<Dictionary<string, Glyph>> all = new(() => Read(ContentFolder.Shipped));

    public static IEnumerable<string> Names => all.Value.Keys;

    public static SKColor Colour(string name) => Signs.Has(name) ? Theme.SoftText : all.Value[name].Colour;

    /// <summary>A flat glyph, or a sign.</summary>
    public static void Icon(this SKCanvas canvas, string name, float x, float y, float size, SKColor colour, bool off = false) =>
        Draw(canvas, DrawFlat, name, x, y, size, colour, off);

    /// <summary>A glyph as a small thing with an ink line and its own light, or a sign.</summary>
    public static void SolidIcon(this SKCanvas canvas, string name, float x, float y, float size, SKColor colour) =>
        Draw(canvas, DrawSolid, name, x, y, size, colour, off: false);

    static void Draw(
        SKCanvas canvas, ImageCache.Painter glyph, string name, float x, float y, float size, SKColor colour, bool off)
    {
        // Signs come first and ignore the colour; off changes only them, so a glyph must be dimmed
        // through its colour.
        if (Signs.Has(name)) canvas.Sign(name, x, y, size, new(Off: off));
        else World.Current.Get<ImageCache>().Draw(canvas, glyph, name, colour, x, y, size);
    }

    static void DrawFlat(SKCanvas canvas, string name, SKColor colour, float size)
    {
        canvas.Scale(1 / Square);
        canvas.Fill(new Contour(all.Value[name].Path), colour);
    }

    static void DrawSolid(SKCanvas canvas, string name, SKColor colour, float size)
    {
        var path = all.Value[name].Path;
        canvas.Scale(1 / Square);
        // The line lies half outside the outline, 17 of 512 units; the fill drawn afterwards
        // covers the inner half.
        canvas.Stroke(new Contour(path), Theme.Ink, 34);
        var box = path.TightBounds;
        // Scales first, then moves, so the unit gradient spans the glyph's own bounds: with left
        // 100 and width 300, x = .3 lands at 190.
        var place = SKMatrix.CreateScale(box.Width, box.Height).PostConcat(SKMatrix.CreateTranslation(box.Left, box.Top));
        SKColor[] tones = [colour.Lit(), colour, colour.Mixed(Theme.InkOnPaper, .3f)];
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Shader = SKShader.CreateLinearGradient(new(0, 0), new(.3f, 1), tones, [0, .4f, 1], SKShaderTileMode.Clamp, place),
        };
        canvas.DrawPath(path, paint);
    }

    internal static Dictionary<string, Glyph> Read(ContentFolder content)
    {
        var file = content.Find("Icons/icons", ".json")
            ?? throw new ContentException("Icons/icons.json", 1, "this file is missing");
        using var json = JsonDocument.Parse(file.ReadText());
        var colours = new Dictionary<string, SKColor>();
        // An icon listed under several categories keeps the colour of the first.
        foreach (var kind in json.RootElement.GetProperty("categories").EnumerateObject())
            foreach (var name in kind.Value.GetProperty("icons").EnumerateArray())
                colours.TryAdd(name.GetString()!, SKColor.Parse(kind.Value.GetProperty("colour").GetString()!));
        // Only names under "paths" become icons; one without a category takes Theme.Text.
        return json.RootElement.GetProperty("paths").EnumerateObject().ToDictionary(
            path => path.Name,
            path => new Glyph(path.Value.GetString()!, colours.GetValueOrDefault(path.Name, Theme.Text)));
    }

    /// <summary>The path is only read when somebody wants to see it.</summary>
    internal sealed class Glyph(string data, SKColor colour)
    {
        /// <summary>
        /// Data that cannot be parsed gives an empty path, which draws nothing.
        /// </summary>
        readonly Lazy<SKPath> path = new(() => SKPath.ParseSvgPathData(data) ?? new SKPath());

        public SKColor Colour => colour;
        public SKPath Path => path.Value;
    }
}
