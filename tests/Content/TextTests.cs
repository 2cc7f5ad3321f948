/*
 * Checks the text tables for faults and gaps, and holds the translated story texts against the
 * stories themselves. The story test goes both ways: it builds a key for each chat and choice and
 * looks it up in Portuguese and Polish, then uses the collected keys to find translated lines that
 * no story has.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.Content;

namespace Tests;

/// <summary>What authors and translators wrote fits together.</summary>
public sealed partial class TextTests
{
    static readonly TextTables texts = TextTables.Shipped;

    [Fact]
    public void Every_text_stands_once_in_every_language()
    {
        Assert.Empty(texts.Faults);
        Assert.DoesNotContain(texts.Untranslated(), finding => !OnlyInTheStory().IsMatch(finding));
    }

    [Fact]
    public void Every_line_and_answer_of_a_story_is_translated()
    {
        var findings = new List<string>();
        var known = new HashSet<string>();
        foreach (var story in ContentFolder.Shipped.All("Story"))
        {
            foreach (var command in story.ReadXml().Descendants().Where(element => element.Attribute("id") != null))
            {
                if (KindOf(command) is not { } kind) continue;
                // A chat with id 7 in Story/EP1/X gets the key CHAT.X.7; the folder plays no part.
                var key = $"{kind}.{story.Path[(story.Path.LastIndexOf('/') + 1)..]}.{command.Need("id")}";
                known.Add(key);
                // The question and each answer end with a stroke, so two answers make three
                // strokes, and the translation must have as many.
                var english = kind == "CHAT" ? command.Value : command.Text("question") + "|" + string.Concat(command.Elements("Choice").Select(answer => answer.Value + "|"));
                foreach (var language in new[] { "PT", "PL" })
                {
                    if (texts.Find(language, key) is not { } translated) findings.Add(command.Fault($"{key} has no text in {language}").Message);
                    else if (Marks(translated) != Marks(english)) findings.Add(command.Fault($"{key} has other answers or {{$names}} in {language}").Message);
                }
            }
        }
        // Only the Portuguese lines are searched for leftovers. TEXTINPUT keys are let through,
        // since KindOf yields no such kind.
        foreach (var line in ContentFolder.Shipped.All("Texts/PT/Story").SelectMany(file => file.ReadXml().Elements("Text")))
            if (!line.Need("key").StartsWith("TEXTINPUT.") && !known.Contains(line.Need("key"))) findings.Add(line.Fault("nobody says this any more").Message);

        Assert.Empty(findings);
    }

    static string? KindOf(XElement command) => command.Name.LocalName switch
    {
        "CommandSkeinChat" => "CHAT",
        "CommandSkeinPlayerChoice" => "PLAYERCHOICE",
        "CommandSkeinDMChoice" => "DMCHOICE",
        _ => null,
    };

    /// <summary>What a translator has to keep: the names that are filled in, and the strokes between answers.</summary>
    static string Marks(string text) => string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Order(StringComparer.Ordinal));

    /// <summary>
    /// Marks sorts these matches, so a translation may use the names in another order but not drop,
    /// add or rename one.
    /// </summary>
    [GeneratedRegex(@"\{\$\w+\}|\|")]
    private static partial Regex Mark();

    /// <summary>The English words of a story stand in the story itself.</summary>
    [GeneratedRegex("\"(CHAT|PLAYERCHOICE|DMCHOICE)\\..* has no text in EN$")]
    private static partial Regex OnlyInTheStory();
}
