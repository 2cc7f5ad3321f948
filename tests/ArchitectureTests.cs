using System.Reflection;
using System.Text.RegularExpressions;

namespace Tests;

/// <summary>What the compiler can't see about who may know whom. Each test lists the files that break its rule.</summary>
public sealed class ArchitectureTests
{
    static readonly Source[] game =
        [.. GameSources.Read().Select(file => new Source(file.Path, Regex.Replace(file.Text, "(\")[^\"\n]*\"|//.*", "$1$1")))];

    /// <summary>Rules can be counted through on paper: they know no scene, window, sound or clock, no manager and no story flags.</summary>
    [Fact]
    public void Rules_need_nothing_but_their_arguments() => AssertNone(
        game.Where(source => source.Path.EndsWith("Rules.cs") || source.Path.EndsWith("/GameFormulas.cs")),
        @"\bEngine\.(Scene|Ui|Drawing|Audio|Flow|Content|Storage)\b|\b(World|StoryPrefs|Wait|Tweens)\.|\.(Instance|Shipped)\b");

    [Fact]
    public void Only_a_manager_itself_puts_its_start_arguments_together() =>
        AssertNone(game, @"\.Start(Sub)?Manager\(\s*(?!this,|Instance,)[^,;]+,\s*\[[^\]]");

    /// <summary>A flag that is spelt out where it is used can be misspelt, and nobody can find its other users.</summary>
    [Fact]
    public void Story_flags_are_constants() =>
        AssertNone(game.Where(source => !source.IsTool), @"\bStoryPrefs\.(Get|Set|Has|Remove|Increment)\w*\(\$?""");

    /// <summary>They do hold the saved records, and the game remembers the travel mode to return to.</summary>
    [Fact]
    public void Core_and_Ui_know_no_other_area()
    {
        var allowed = new HashSet<Type> { typeof(ITravel), typeof(ITravelManager) };
        foreach (var record in new[] { typeof(GameData), typeof(SlotData), typeof(SystemModuleData) }) AddRecord(record, allowed);
        var shared = game.ToLookup(source => source.Path.StartsWith("Core/") || source.Path.StartsWith("Ui/"));
        var own = TypeNames(shared[true]).ToHashSet();
        var namesakes =     // such as the text "Version" of a record, beside the label of that name
            from type in typeof(GameData).Assembly.GetTypes().Where(type => own.Contains(type.Name))
            from property in type.GetProperties()
            where property.PropertyType.Name != property.Name
            select property.Name;
        var engine = typeof(Engine.Scene.World).Assembly.GetExportedTypes().Select(type => type.Name);
        var foreign = TypeNames(shared[false]).Except(own).Except(engine).Except(namesakes).Except(allowed.Select(type => type.Name))
            .Except([nameof(Engine.Ui.Node), nameof(Player)]);      // maps have nodes, too, and saves and sounds a "Player"

        AssertNone(shared[true].Where(source => !source.IsTool), $@"(?<![.\w])({string.Join('|', foreign)})\b(?! *=)");
    }

    /// <summary>Only exhibits know them, and the start, which can open the console or another screen for a developer.</summary>
    [Fact]
    public void The_game_does_not_need_its_tools() =>
        AssertNone(game.Where(source => !source.IsTool && !source.Path.StartsWith("Bootstrap/")), @"\b(DevTools|GameDebug)\b");

    [Fact]
    public void No_line_is_wider_than_a_page()
    {
        const int widest = 140;
        var found =
            from folder in new[] { "src", "tests" }
            from file in GameSources.Below(folder)
            from line in file.Text.Split('\n').Index()
            where line.Item.TrimEnd('\r').Length > widest
            select $"{folder}/{file.Path}({line.Index + 1})";
        Assert.Empty(found);
    }

    static void AssertNone(IEnumerable<Source> sources, string pattern)
    {
        var regex = new Regex(pattern);
        string[] found = [.. from source in sources from match in regex.Matches(source.Code) select $"{source.Path}: {match.Value}"];
        Assert.True(found.Length == 0, string.Join('\n', found.Distinct()));
    }

    static IEnumerable<string> TypeNames(IEnumerable<Source> sources) =>
        from source in sources
        from match in Regex.Matches(source.Code, @"^(?:\w+ )*(?:class|record|struct|enum|interface) ([A-Z]\w+)", RegexOptions.Multiline)
        select match.Groups[1].Value;

    static void AddRecord(Type type, HashSet<Type> records)
    {
        foreach (var item in type.GenericTypeArguments.Append(type.GetElementType()).OfType<Type>()) AddRecord(item, records);
        if (type.Assembly != typeof(GameData).Assembly || !records.Add(type)) return;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public)) AddRecord(field.FieldType, records);
        foreach (var property in type.GetProperties().Where(property => property.CanWrite)) AddRecord(property.PropertyType, records);
    }

    /// <param name="Code">Without comments, and with empty strings.</param>
    sealed record Source(string Path, string Code)
    {
        /// <summary>Exhibits and the developers' tools set up any area they like.</summary>
        public bool IsTool => Path.EndsWith("Exhibit.cs") || Path.StartsWith("DevTools/");
    }
}
