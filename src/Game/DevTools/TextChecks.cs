using System.Text.RegularExpressions;
using Engine.Content;

namespace Orvane.DevTools;

/// <summary>Finds words that a player would miss in one of the languages.</summary>
static partial class TextChecks
{
    public static IEnumerable<string> Doubled(ContentFolder content) => TextTables.Shipped.Faults;

    public static IEnumerable<string> Untranslated(ContentFolder content) =>
        TextTables.Shipped.Untranslated().Where(finding => !OnlyInTheStory().IsMatch(finding));

    /// <summary>Straight ones are for English. Portuguese has “these” and Polish has „these”.</summary>
    public static IEnumerable<string> ForeignQuotes(ContentFolder content) =>
        from language in TextTables.Languages.Skip(1)
        from file in content.All("Texts/" + language)
        from text in file.ReadXml().Elements("Text")
        where text.Value.AsSpan().IndexOfAny('"', language == "PL" ? '“' : '„') >= 0
        select text.Fault($"{text.Need("key")} has quotation marks of another language").Message;

    public static IEnumerable<string> TranslationsWithoutStory(ContentFolder content)
    {
        var said = StoryCheck.TextKeys(content);
        return from file in content.All("Texts/PT/Story")
               from text in file.ReadXml().Elements("Text")
               where !said.Contains(text.Need("key"))
               select text.Fault("nobody says this any more").Message;
    }

    /// <summary>The English words of a story stand in the story itself.</summary>
    [GeneratedRegex("\"(CHAT|PLAYERCHOICE|DMCHOICE)\\..* has no text in EN$")]
    private static partial Regex OnlyInTheStory();
}
