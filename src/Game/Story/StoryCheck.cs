/*
 * Reads all stories into flowcharts, reports their faults, and then looks for translations and
 * plans that belong to no story. FindFaults first gathers what stories do for one another, the
 * flags they write and the blocks they jump to, and then takes each story through the checks of
 * blocks, speakers, checkpoints, commands and texts. The checks yield their findings one by one.
 * Those for a single command return the bare fault, to which FindFaults adds the place through At.
 */
using System.Text.RegularExpressions;
using Engine.Content;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.Story;

/// <summary>A story's id is the name of its file.</summary>
public sealed class StoryIds : IdKind
{
    public override string Noun => "story";
    public override string Home => StoryManager.StoryPath;
    public override IEnumerable<string> All(ContentFolder content) => FileNames(content, StoryManager.StoryPath);
}

/// <summary>
/// Finds what is wrong with the stories before anybody plays them. Each finding names file and line, like those of a
/// compiler. Commands answer for their own names; what concerns a whole story is asked here.
/// </summary>
public sealed partial class StoryCheck : ContentCheck
{
    /// <summary>A name as long as names can be.</summary>
    const string LongestName = "Quizzical Jim";

    public override void Run(ContentAudit audit)
    {
        // The flowcharts live in a world made for this run, and get the audited content before
        // ReadAll, which is told only the path.
        var stories = new World().Get<Flowcharts>();
        stories.Content = audit.Content;
        // Kept as an array because the checks walk the stories several times.
        Flowchart[] all = [.. stories.ReadAll(StoryManager.StoryPath)];
        audit.Report(FindFaults(all));
        FindStrayTranslations(audit, all);
        FindStrayPlans(audit);
    }

    /// <summary>
    /// Collects the text keys of all localizable commands, then reports each entry in a language's
    /// story texts whose key is not among them.
    /// </summary>
    static void FindStrayTranslations(ContentAudit audit, Flowchart[] stories)
    {
        var said = stories.SelectMany(story => story.Commands).OfType<ILocalizable>().Select(StoryCommands.TextKey).ToHashSet();
        foreach (var language in TextTables.Languages)
        {
            audit.ReadEach($"Texts/{language}/Story", file =>
            {
                foreach (var text in file.ReadXml().Elements("Text").Where(text => !said.Contains(text.Need("key"))))
                    audit.Report(text, "nobody says this any more");
            });
        }
    }

    /// <summary>Plans are played by the tests; here they only need their story.</summary>
    static void FindStrayPlans(ContentAudit audit) =>
        audit.Accept(audit.Content.All(StoryManager.StoryPath, ".plan").Where(plan => audit.Content.Find(plan.Path) != null));

    static IEnumerable<string> FindFaults(Flowchart[] stories)
    {
        // Both sets need all stories before the first is checked: a flag may be written, or a
        // block entered, by a story that comes later.
        var writable = FlagIds.WrittenBy(stories).ToHashSet();
        var entered = stories.SelectMany(story => story.Commands).OfType<CommandSkeinGoToStory>()
            .Select(jump => (jump.nextStoryName, jump.nextBlockName)).ToHashSet();

        foreach (var story in stories)
        {
            foreach (var fault in story.Faults) yield return fault;
            foreach (var missing in NPCTalkManager.ReplacedBy(story).Except(stories.Select(other => other.Owner.Name)))
                yield return At(story, 1, $"there are no talks \"{missing}\" to take the place of");
            foreach (var fault in CheckBlocks(story, entered).Concat(FindNamelessSpeakers(story))) yield return fault;
            foreach (var (checkpoint, fault) in CheckpointCheck.FindFaults(story)) yield return At(story, checkpoint.Line, fault);
            foreach (var command in story.Commands)
                foreach (var fault in command.FindFaults().Concat(CheckTexts(command, writable)))
                    yield return At(story, command.Line, fault);
        }
    }

    static IEnumerable<string> CheckBlocks(Flowchart story, IReadOnlySet<(string, string)> entered)
    {
        // The folder in the path decides, in exactly these capitals. In a talk each block stands
        // for itself, so the rules about entries and ways in don't apply to it.
        var isTalk = story.File.Contains("/NPCTALK/");
        var reached = new List<Block>();
        // Has to be complete before the blocks are checked, since a later block may lead back to
        // an earlier one. A block listed twice does no harm, as the list is only searched.
        foreach (var command in story.Commands) command.GetConnectedBlocks(reached);

        if (story.Owner.Name.Contains('(')) yield return At(story, 1, "the name of a story can't hold \"(\"");
        if (!isTalk && !story.Blocks.Any(IsEntry)) yield return At(story, 1, "no block has \"Start\" in its name: nobody can begin here");
        foreach (var block in story.Blocks)
        {
            if (isTalk && reached.Contains(block))
                yield return At(story, block.Line, $"block \"{block.Name}\" is drawn as a talk of its own, so nothing may lead to it");
            if (isTalk) continue;
            // Asks only for ways within reached; a jump that is noted in entered alone may lead to
            // an entry.
            if (IsEntry(block) && reached.Contains(block))
                yield return At(story, block.Line, $"\"{block.Name}\" is an entry by its name, but something leads to it");
            // One way in is enough: the name, a command of this story, or a jump by story and
            // block name from any story.
            var isReached = IsEntry(block) || reached.Contains(block) || entered.Contains((story.Owner.Name, block.Name));
            if (!isReached) yield return At(story, block.Line, $"nothing leads to block \"{block.Name}\"");
            // Such a command may only come last. In chat, choice, chat the choice is reported; in
            // chat, choice nothing is.
            foreach (var command in block.Commands.SkipLast(1).Where(EndsBlock))
                yield return At(story, command.Line, $"what follows {command.GetType().Name} would be played beside the next block");
        }
    }

    /// <summary>A line belongs to whoever was last shown at its place, in its block and not in an "if" that has ended.</summary>
    static IEnumerable<string> FindNamelessSpeakers(Flowchart story)
    {
        List<CommandSkeinShowNPC> shown = [];
        foreach (var command in story.Commands)
        {
            // An entrance at indent 1 still counts for commands at indent 1 or 2, but is dropped
            // at the first one at indent 0, and at the first one of another block.
            shown.RemoveAll(earlier => earlier.ParentBlock != command.ParentBlock || earlier.Indent > command.Indent);
            // Entrances without a name are kept as well: as the latest at their place they hide
            // whoever stood there before, and no tag is asked for.
            if (command is CommandSkeinShowNPC entrance) shown.Add(entrance);
            else if (command is CommandSkeinChat line
                && shown.FindLast(figure => "NPC" + figure.position == line.chatTarget.ToString()) is { name: { Length: > 0 } who }
                && TextTables.Shipped.Find("EN", StoryNPC.NameKey(who)) == null)
                yield return At(story, line.Line, $"\"{who}\" speaks without a name tag: there is no text with that key");
        }
    }

    static IEnumerable<string> CheckTexts(Command command, IReadOnlySet<string> writable)
    {
        if (command is not ILocalizable text) yield break;
        // The checks go on after this fault, so one command can yield several.
        if (command.ItemId == 0) yield return $"{command.GetType().Name} needs an id: its translations hang on it";
        foreach (var language in TextTables.Languages)
        {
            var translated = TextTables.Shipped.Find(language, StoryCommands.TextKey(text));
            if (translated == null && language != "EN") yield return $"{StoryCommands.TextKey(text)} has no text in {language}";
            // A missing translation is replaced by the standard text, so its placeholders and its
            // size are still checked. For EN that is no fault, for other languages it has just
            // been reported.
            var words = translated ?? text.GetStandardText();
            if (Marks(words) != Marks(text.GetStandardText()))
                yield return $"{StoryCommands.TextKey(text)} has other answers or {{$names}} in {language}";
            foreach (Match placeholder in StoryPrefs.Placeholder().Matches(words))
                if (!writable.Contains(placeholder.Groups[1].Value)) yield return $"nothing ever writes {placeholder.Value}";
            // Each placeholder is filled with LongestName before measuring, so that the line fits
            // with a name of that length, in the balloon size of its speaker.
            if (command is CommandSkeinChat line
                && !Balloon.Holds(StoryPrefs.Placeholder().Replace(words, LongestName), ChatUI.SizeFor(line.chatTarget)))
                yield return $"the balloon is too small for the line in {language}: \"{words}\"";
        }
    }

    /// <summary>
    /// Capitals count: "BossStart" is an entry, "Restart" is not.
    /// </summary>
    internal static bool IsEntry(Block block) => block.Name.Contains("Start");

    static bool EndsBlock(Command command) => command is ChoiceCommand or CommandIfElse or CommandSkeinGoToBlock or CommandSkeinGoToStory;

    static string At(Flowchart story, int line, string fault) => $"{story.File}({line}): {fault}";

    /// <summary>What a translator has to keep: the names that are filled in, and the strokes between answers.</summary>
    static string Marks(string text) => string.Join(' ', Mark().Matches(text).Select(mark => mark.Value).Order(StringComparer.Ordinal));

    /// <summary>
    /// Finds "{$name}" or a single stroke. As Marks sorts the matches, "{$a} or {$b}|no" and
    /// "{$b}|{$a}" both give "{$a} {$b} |": a translation may change the order, but not how often
    /// each occurs.
    /// </summary>
    [GeneratedRegex(@"\{\$\w+\}|\|")]
    private static partial Regex Mark();
}
