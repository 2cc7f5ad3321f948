using System.Text.RegularExpressions;
using System.Xml.Linq;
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

    public static IEnumerable<string> StoriesWithoutTranslation(ContentFolder content) =>
        from line in Lines(content)
        from language in TextTables.Languages.Skip(1)
        let translated = TextTables.Shipped.Find(language, line.Key)
        where translated == null || Marks(translated) != Marks(line.English)
        select line.Command.Fault(translated == null ? $"{line.Key} has no text in {language}" : $"{line.Key} has other answers or {{$names}} in {language}").Message;

    public static IEnumerable<string> TranslationsWithoutStory(ContentFolder content)
    {
        var known = Lines(content).Select(line => line.Key).ToHashSet();
        return from file in content.All("Texts/PT/Story")
               from text in file.ReadXml().Elements("Text")
               let key = text.Need("key")
               where !key.StartsWith("TEXTINPUT.", StringComparison.Ordinal) && !known.Contains(key)
               select text.Fault("nobody says this any more").Message;
    }

    /// <summary>What is said and answered in all stories.</summary>
    static IEnumerable<(string Key, string English, XElement Command)> Lines(ContentFolder content) =>
        from story in content.All("Story")
        from command in story.ReadXml().Descendants()
        where command.Attribute("id") != null
        let kind = KindOf(command)
        where kind != null
        let english = kind == "CHAT" ? command.Value : command.Text("question") + "|" + string.Concat(command.Elements("Choice").Select(answer => answer.Value + "|"))
        select ($"{kind}.{story.Path[(story.Path.LastIndexOf('/') + 1)..]}.{command.Need("id")}", english, command);

    static string? KindOf(XElement command) => command.Name.LocalName switch
    {
        "CommandSkeinChat" => "CHAT",
        "CommandSkeinPlayerChoice" => "PLAYERCHOICE",
        "CommandSkeinDMChoice" => "DMCHOICE",
        _ => null,
    };

    /// <summary>What a translator has to keep: the names that are filled in, and the strokes between answers.</summary>
    static string Marks(string text) => string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Order(StringComparer.Ordinal));

    [GeneratedRegex(@"\{\$\w+\}|\|")]
    private static partial Regex Mark();

    /// <summary>The English words of a story stand in the story itself.</summary>
    [GeneratedRegex("\"(CHAT|PLAYERCHOICE|DMCHOICE)\\..* has no text in EN$")]
    private static partial Regex OnlyInTheStory();
}
