namespace Orvane.FrontEnd;

/// <summary>Makes what a server said fit to be shown: it may be endless, or no text at all.</summary>
static class ServerText
{
    const int Longest = 120, LongestWord = 22;

    public static string Excerpt(string text)
    {
        var words = text[..Math.Min(text.Length, Longest)].Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var wrappable = words.SelectMany(word => word.Chunk(LongestWord), (_, part) => new string(part));
        return TextStyles.Readable(string.Join(' ', wrappable)) + (text.Length > Longest ? "..." : "");
    }
}
