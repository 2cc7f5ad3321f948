using System.Globalization;
using System.Text;

namespace Orvane.UI;

/// <summary>What may be the name of a ship.</summary>
public static class TextInputRules
{
    public const int LongestName = 13;

    /// <summary>Drops line breaks, control characters, characters that a save can't hold, and those that texts use as markup.</summary>
    public static string Clean(string text) => string.Concat(text.EnumerateRunes().Where(rune =>
        !Rune.IsControl(rune) && Rune.GetUnicodeCategory(rune) != UnicodeCategory.Format
            && rune != Rune.ReplacementChar && (rune.Value & 0xfffe) != 0xfffe
        && rune.Value is not ('{' or '}' or '<' or '>' or '*')));

    /// <summary>The key of the text that tells what is wrong, or none.</summary>
    public static string? Fault(string name) =>
        name.Length == 0 ? "GENERAL-INPUT-ERROR-EMPTY_NAME"
        : string.IsNullOrWhiteSpace(name) ? "GENERAL-INPUT-ERROR-BLANK_SPACE"
        : name.Length > LongestName ? "GENERAL-INPUT-ERROR-BIG_NAME"
        : null;
}
