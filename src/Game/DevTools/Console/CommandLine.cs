using System.Globalization;

namespace Orvane.GameDebug;

/// <summary>A line typed into the console, in lower case and split at every single blank. Word 0 is the command.</summary>
public sealed class CommandLine(string text)
{
    readonly string[] words = text.ToLowerInvariant().Trim().Split(' ');

    public string? this[int place] => words.ElementAtOrDefault(place);

    /// <summary>The first argument, which must be there.</summary>
    public string Id => this[1] is { Length: > 0 } id ? id : throw new BadCommandException("an id is missing");

    /// <param name="absent">What it is when the line ends before it; without this the number must be given.</param>
    public int Number(int place, int? absent = null)
    {
        if (this[place] is not { } word) return absent ?? throw new BadCommandException("a number is missing");
        return int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new BadCommandException($"argument {place} is no whole number");
    }
}

/// <summary>A command or a hot key is abandoned before it has changed anything.</summary>
public sealed class BadCommandException(string reason) : Exception(reason);
