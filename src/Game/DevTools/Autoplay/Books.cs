using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Engine.Storage;

namespace Orvane.DevTools.Autoplay;

/// <summary>All that a saved campaign holds, a line for each thing: credits, items, heroes, missions, flags and maps.</summary>
sealed partial class Books
{
    /// <summary>Encrypted files never change; each save brings new ones.</summary>
    static readonly ConditionalWeakTable<byte[], string[]> read = [];

    readonly Dictionary<string, int> lines;

    /// <param name="files">Of a slot, as <see cref="ChapterSaves.Snapshot"/> gives them.</param>
    public Books(IEnumerable<NewFile> files) => lines = files.Where(file => file.Path.Contains("/Slot"))
        .SelectMany(file => read.GetValue(file.Content, _ => [.. Lines(file)])).CountBy(line => line).ToDictionary();

    /// <summary>The heroes of the party.</summary>
    public HashSet<string> Heroes => [.. lines.Keys.Select(line => Hero().Match(line).Groups[1].Value)];

    /// <summary>What the others have too much, with a plus, and what they lack, with a minus.</summary>
    /// <param name="heroes">Others don't count: who is described again becomes somebody else.</param>
    public string[] Differences(Books others, HashSet<string> heroes)
    {
        var isSameParty = Heroes.SetEquals(heroes);
        string[] all =
        [
            .. from line in lines.Keys.Union(others.lines.Keys).Order(StringComparer.Ordinal)
               where heroes.Contains(Hero().Match(line).Groups[1].Value) && (isSameParty || !line.Contains("skill points"))
               let more = others.lines.GetValueOrDefault(line) - lines.GetValueOrDefault(line)
               where more != 0
               select (more > 0 ? "+ " : "- ") + line,
        ];
        // On another way other fights and finds were met, and a new place pays a little experience.
        return all.Any(Seen().IsMatch) ? Array.FindAll(all, line => !Pay().IsMatch(line) && !Seen().IsMatch(line)) : all;
    }

    static IEnumerable<string> Lines(NewFile file)
    {
        var text = StringHelper.Decrypt(Encoding.UTF8.GetString(file.Content.AsSpan()[3..]));
        var record = XDocument.Parse(text).Root!;
        var name = Path.GetFileNameWithoutExtension(file.Path).Replace("Data", "");
        string[] special = [.. TakeFlags(record), .. TakeStacks(record, name), .. TakeLevels(record, name)];
        return special.Concat(Leaves(record, name));
    }

    // Each of these takes out of the record what it has told.

    static IEnumerable<string> TakeFlags(XElement record)
    {
        foreach (var keys in record.Elements().Where(element => FlagKeys().IsMatch(element.Name.LocalName)).ToArray())
        {
            var values = record.Element(keys.Name.LocalName.Replace("Keys", "Values"));
            foreach (var (key, value) in keys.Elements().Zip(values?.Elements() ?? []))
                if (!IsNothing(value) && !Unimportant().IsMatch(key.Value)) yield return $"flag {key.Value} = {value.Value}";
            keys.Remove();
            values?.Remove();
        }
    }

    static IEnumerable<string> TakeStacks(XElement record, string name)
    {
        foreach (var stack in record.Elements("PlayerInventory").Elements().ToArray())
        {
            yield return $"{name}: {string.Join(" x ", stack.Elements().Select(part => part.Value))}";
            stack.Remove();
        }
    }

    /// <summary>Who of two equally good heroes answers is up to a coin, so experience counts for all together.</summary>
    static IEnumerable<string> TakeLevels(XElement record, string name)
    {
        foreach (var number in record.Descendants("Level").Elements().GroupBy(part => part.Name.LocalName)
            .OrderByDescending(number => number.Key == "CurrentExperience").ToArray())
        {
            var sum = number.Sum(part => int.TryParse(part.Value, out var count) ? count : 0);      // some of it is true or false
            if (number.Key == "CurrentLevel") yield return $"{name}: levels = {sum}";
            if (number.Key == "SkillPoints") yield return $"{name}: skill points = {sum}";
            if (number.Key == "CurrentExperience") yield return $"{name}: experience = {sum + SpentOnLevels(record)}";
            number.Remove();
        }
    }

    static IEnumerable<string> Leaves(XElement record, string name) =>
        from leaf in record.Descendants()
        where !leaf.HasElements
        let path = string.Join('/', leaf.AncestorsAndSelf().TakeWhile(part => part != record).Reverse().Select(NameOf))
        where !IsNothing(leaf) && !Passing().IsMatch(path)
        select $"{name}: {path} = {leaf.Value}";

    static int SpentOnLevels(XElement player) =>
        player.Descendants("CurrentLevel").Sum(level => Enumerable.Range(1, (int)level - 1).Sum(GameFormulas.XP));

    /// <summary>What was never written down says the same.</summary>
    static bool IsNothing(XElement value) => value.Value is "" or "0" or "false";

    /// <summary>A hero goes by name.</summary>
    static string NameOf(XElement part) => part.Name.LocalName == "CharacterBase" ? part.Element("Name")!.Value : part.Name.LocalName;

    [GeneratedRegex("^Player: CharactersData/([^/]+)")]
    private static partial Regex Hero();

    [GeneratedRegex("VisitedNodes")]
    private static partial Regex Seen();

    [GeneratedRegex("^. (Inventory: (ITM|Credits)|Player: (levels|skill points|experience) "
        + "|flag (totalEnemies|totalMinerals|totalConsumables|spaceBattleTimes|.*_NEXT_SPAWN|huntMinionCount) "
        + "|.*(EliteCount|Campaign: Reputation|Equipped|GadgetBonuses))")]
    private static partial Regex Pay();

    [GeneratedRegex("^StoryPrefs.*Keys$")]
    private static partial Regex FlagKeys();

    /// <summary>
    /// Told by whoever says hello to a continued game, only noted for the next line, or left to chance. And enemies beaten aboard count
    /// for the treasure of the planet whose map is still laid out: after a break there is none.
    /// </summary>
    [GeneratedRegex("^(banter|wednesdayBanter|toldOfWednesday|mapSaved-|currentGate|DontOpenSpaceHUB|GetAverageCharacterLevel|hasEnergy"
        + "|player(High|Low)|scanTutorial|tutorialScan|doorMood|.*_Enemies(ToTreasure)?$|TotalEnemiesKilled)")]
    private static partial Regex Unimportant();

    /// <summary>Time, health, what follows from levels and gadgets, and where on a map somebody or something stands.</summary>
    [GeneratedRegex("LastSaved|TimePlayed|Selected(Roleplayers|Classes|FormationTile)|Attributes/|Owed/"
        + "|AchievementsCounted|AnnouncedObjective|CurrentGateId|EnterNodeID|DestinationNodes|TreasureNodeID|MinedNodeIDs"
        + "|CosmaraData|SideMission/TargetLocations")]
    private static partial Regex Passing();
}
