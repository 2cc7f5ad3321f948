/*
 * Turns a font's raw GPOS bytes into distance corrections for pairs of glyphs. The constructor
 * walks the feature list to the first "kern" entry and stores the offsets of its pair tables; no
 * pair is read yet. Between looks a pair up on first request through Find, which asks Covered,
 * Pair and Class, and caches the result divided by the em. The bytes and offsets stay unchanged
 * after construction, so only the cache is written later.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// Which pairs of letters stand closer or wider than usual ("To", "AV"), read from a font's positioning table:
/// the drawing library only knows the older table, which modern fonts leave out.
/// </summary>
sealed class Kerning
{
    const int PairLookup = 2, ExtensionLookup = 9;
    const int AdvanceBit = 4;

    readonly byte[] data;
    /// <summary>
    /// One array per lookup, holding absolute offsets into data in the order the font gives them;
    /// Find depends on that order.
    /// </summary>
    readonly List<int[]> lookups = [];
    readonly ConcurrentDictionary<(ushort Left, ushort Right), float> known = new();
    readonly float em;

    public Kerning(SKTypeface typeface)
    {
        em = typeface.UnitsPerEm;
        data = typeface.TryGetTableData(0x47504F53, out var table) ? table : [];    // "GPOS"
        // Without the table lookups stays empty, so each pair gets 0.
        if (data.Length == 0) return;

        int features = U16(6), list = U16(8);
        for (var feature = 0; feature < U16(features); feature++)
        {
            // A record is a four-byte tag and a two-byte offset counted from the start of the
            // feature list, after a two-byte count.
            var record = features + 2 + 6 * feature;
            if (!data.AsSpan(record, 4).SequenceEqual("kern"u8)) continue;
            var at = features + U16(record + 4);
            for (var i = 0; i < U16(at + 2); i++) Add(list + U16(list + 2 + 2 * U16(at + 4 + 2 * i)));
            return;     // every script of our fonts points at the same lookups
        }
    }

    /// <summary>By how much the distance of two neighbours changes, at size 1.</summary>
    public float Between(ushort left, ushort right) =>
        known.GetOrAdd((left, right), static (pair, font) => font.Find(pair.Left, pair.Right) / font.em, this);

    void Add(int lookup)
    {
        var tables = Enumerable.Range(0, U16(lookup + 4)).Select(i => lookup + U16(lookup + 6 + 2 * i));
        var type = U16(lookup);
        if (type == ExtensionLookup)
        {
            tables = tables.ToArray();
            // An extension only wraps another lookup: the real type stands at +2 and a 32-bit
            // offset, counted from the wrapper itself, at +4.
            type = U16(tables.First() + 2);
            tables = tables.Select(table => table + (int)BinaryPrimitives.ReadUInt32BigEndian(data.AsSpan(table + 4)));
        }
        if (type == PairLookup) lookups.Add([.. tables]);
    }

    /// <summary>
    /// Lookups add up, but within one the first table that gives a value ends the search, even if
    /// that value is 0.
    /// </summary>
    float Find(ushort left, ushort right)
    {
        var sum = 0;
        foreach (var tables in lookups)
            foreach (var table in tables)
                if (Covered(table + U16(table + 2), left) is >= 0 and var index && Pair(table, index, left, right) is { } value)
                {
                    sum += value;
                    break;
                }
        return sum;
    }

    /// <summary>The distance from this table, or null where it does not know the pair, so that the next one is asked.</summary>
    int? Pair(int table, int index, ushort left, ushort right)
    {
        int first = U16(table + 4), second = U16(table + 6);
        // Each set bit of a format is one two-byte field, and lower bits come first: with first =
        // 5 and second = 0, size is 4 and advance is 2.
        int size = 2 * (Bits(first) + Bits(second)), advance = 2 * Bits(first & (AdvanceBit - 1));
        var valued = (first & AdvanceBit) != 0;
        if (U16(table) == 1)
        {
            var set = table + U16(table + 10 + 2 * index);
            for (var i = 0; i < U16(set); i++)
            {
                var pair = set + 2 + i * (2 + size);
                if (U16(pair) == right) return valued ? S16(pair + 2 + advance) : 0;
            }
            return null;
        }

        // Classes cover every glyph, so this form never returns null and later tables of the
        // lookup aren't asked.
        int row = Class(table + U16(table + 8), left), column = Class(table + U16(table + 10), right);
        return valued ? S16(table + 16 + (row * U16(table + 14) + column) * size + advance) : 0;
    }

    /// <summary>
    /// The glyph's position in the coverage list, or -1. A range 10 to 20 that starts at index 5
    /// gives 7 for glyph 12.
    /// </summary>
    int Covered(int table, ushort glyph)
    {
        var ranges = U16(table) == 2;
        for (var i = 0; i < U16(table + 2); i++)
        {
            if (!ranges && U16(table + 4 + 2 * i) == glyph) return i;
            var range = table + 4 + 6 * i;
            if (ranges && glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4) + glyph - U16(range);
        }
        return -1;
    }

    /// <summary>
    /// A glyph that isn't listed belongs to class 0, which has its own row and column.
    /// </summary>
    int Class(int table, ushort glyph)
    {
        if (U16(table) == 1)
        {
            var index = glyph - U16(table + 2);
            return index >= 0 && index < U16(table + 4) ? U16(table + 6 + 2 * index) : 0;
        }
        for (var i = 0; i < U16(table + 2); i++)
        {
            var range = table + 4 + 6 * i;
            if (glyph >= U16(range) && glyph <= U16(range + 2)) return U16(range + 4);
        }
        return 0;
    }

    static int Bits(int format) => int.PopCount(format);
    int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
    int S16(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));
}
