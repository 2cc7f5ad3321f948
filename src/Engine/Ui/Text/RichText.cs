using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>How a stretch of words differs from the rest: its own colour, a colour by name, or stressed.</summary>
public readonly record struct TextMark(SKColor? Colour = null, string? Name = null, bool Stressed = false);

/// <summary>
/// Words as they are written in texts: &lt;color=red&gt;, &lt;color=#rrggbbaa&gt; and &lt;/color&gt;, one inside the other,
/// and *stars* around what is stressed. The markup itself is never shown.
/// </summary>
public sealed class RichText
{
    const string Opening = "<color=", Closing = "</color>";

    public string Letters { get; }

    /// <summary>One for each letter.</summary>
    public TextMark[] Marks { get; }

    public RichText(string words, bool plain)
    {
        if (plain || words.AsSpan().IndexOfAny('<', '*') < 0)
        {
            Letters = words;
            Marks = new TextMark[words.Length];
            return;
        }

        var letters = new StringBuilder(words.Length);
        var marks = new List<TextMark>(words.Length);
        var colours = new Stack<TextMark>();
        var stressed = false;
        for (var i = 0; i < words.Length; i++)
        {
            var rest = words.AsSpan(i);
            if (rest.StartsWith(Opening) && rest.IndexOf('>') is > 0 and var end)
            {
                colours.Push(Colour(rest[Opening.Length..end]));
                i += end;
            }
            else if (rest.StartsWith(Closing))
            {
                colours.TryPop(out _);
                i += Closing.Length - 1;
            }
            else if (rest[0] == '*' && (stressed || Stresses(words, i)))
            {
                stressed = !stressed;
            }
            else
            {
                letters.Append(rest[0]);
                marks.Add((colours.TryPeek(out var colour) ? colour : default) with { Stressed = stressed });
            }
        }
        Letters = letters.ToString();
        Marks = [.. marks];
    }

    /// <summary>A star begins a stressed word when one ends it too: "2 * 3" stays as it is.</summary>
    static bool Stresses(string words, int at) =>
        at + 1 < words.Length && !char.IsWhiteSpace(words[at + 1]) && words.IndexOf('*', at + 1) > 0;

    static TextMark Colour(ReadOnlySpan<char> value)
    {
        value = value.Trim('"');
        if (value is not ['#', .. var digits]) return new TextMark(Name: value.ToString().ToLowerInvariant());
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var number)) return default;
        var solid = digits.Length <= 6;
        return new TextMark(new SKColor(solid ? number | 0xff000000 : (number >> 8) | (number << 24)));
    }
}
