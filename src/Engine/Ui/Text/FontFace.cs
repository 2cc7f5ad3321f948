using System.Collections.Concurrent;
using Engine.Content;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>One weight of a font: knows its letters, how wide they are and how close they may stand.</summary>
public sealed class FontFace
{
    static readonly ConcurrentDictionary<(string Family, int Weight), FontFace> known = new();

    readonly SKTypeface typeface;
    readonly SKFont whole;
    readonly float[] widths;
    readonly Kerning kerning;

    FontFace(ContentFile file)
    {
        using var stream = file.Open();
        typeface = SKTypeface.FromStream(stream) ?? throw new ContentException(file.Name, 1, "this is no font");
        whole = Font(typeface.UnitsPerEm);
        var glyphs = Enumerable.Range(0, typeface.GlyphCount).Select(glyph => (ushort)glyph).ToArray();
        widths = whole.GetGlyphWidths(glyphs).Select(width => width / typeface.UnitsPerEm).ToArray();
        kerning = new Kerning(typeface);
    }

    /// <summary>The face of a family at a weight, such as "Exo2" at 600, from the fonts in the content folder.</summary>
    public static FontFace Of(string family, int weight) => known.GetOrAdd((family, weight), static key =>
    {
        var file = ContentFolder.Shipped.All("Fonts", ".ttf")
            .FirstOrDefault(file => file.Name.StartsWith($"Fonts/{key.Family}_{key.Weight}", StringComparison.Ordinal));
        return new FontFace(file ?? throw new FileNotFoundException($"There is no font {key.Family} at {key.Weight}"));
    });

    public bool Has(int letter) => Glyph(letter) != 0;

    public ushort Glyph(int letter) => whole.GetGlyph(letter);

    /// <summary>How far the next letter stands from this one, at size 1.</summary>
    public float Advance(ushort glyph, ushort? next) => widths[glyph] + (next is { } neighbour ? kerning.Between(glyph, neighbour) : 0);

    /// <summary>Letters keep their exact shape and place at every zoom.</summary>
    public SKFont Font(float size) => new(typeface, size)
    {
        Subpixel = true,
        LinearMetrics = true,
        Hinting = SKFontHinting.None,
        Edging = SKFontEdging.Antialias,
    };
}
