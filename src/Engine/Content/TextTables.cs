namespace Engine.Content;

/// <summary>
/// Every text in every language, from the files below "Texts/EN", "Texts/PT" and "Texts/PL". A language is read when it
/// is first asked for.
/// </summary>
public sealed class TextTables(ContentFolder content)
{
    public static readonly IReadOnlyList<string> Languages = ["EN", "PT", "PL"];

    /// <summary>Stands between a key and the name of one of its variants.</summary>
    public const char VariantMark = '@';

    /// <summary>Holds translations only: the English words of a story stand in the story itself.</summary>
    const string StoryFolder = "/Story/";

    static readonly Lazy<TextTables> shipped = new(() => new(ContentFolder.Shipped));

    readonly Dictionary<string, Lazy<Table>> tables =
        Languages.ToDictionary(language => language, language => new Lazy<Table>(() => Read(content.All("Texts/" + language))));

    public static TextTables Shipped => shipped.Value;

    /// <summary>Files that could not be read and keys that are given twice. The first text of a key counts.</summary>
    public IReadOnlyList<string> Faults => [.. tables.Values.SelectMany(table => table.Value.Faults)];

    /// <summary>The keys that have a text in any language.</summary>
    public IEnumerable<string> Keys => tables.Values.SelectMany(table => table.Value.Texts.Keys).Distinct();

    /// <summary>The text stored under exactly this key, or none.</summary>
    public string? Find(string language, string key) =>
        tables.GetValueOrDefault(language)?.Value.Texts.GetValueOrDefault(key)?.Text;

    /// <summary>Each text that somebody forgot to translate, told where its other languages have it.</summary>
    public IEnumerable<string> Untranslated() =>
        from key in Keys.Order(StringComparer.Ordinal)
        from language in Languages
        where !tables[language].Value.Texts.ContainsKey(key)
        let known = tables.Values.Select(table => table.Value.Texts).First(texts => texts.ContainsKey(key))[key]
        where language != Languages[0] || !known.File.Contains(StoryFolder)
        select $"{known.File}({known.Line}): \"{key}\" has no text in {language}";

    /// <summary>Each variant of a key that does not exist.</summary>
    public IEnumerable<string> StrayVariants() =>
        from text in tables[Languages[0]].Value.Texts
        let key = text.Key.Split(VariantMark)[0]
        where Find(Languages[0], key) == null
        select $"{text.Value.File}({text.Value.Line}): there is no text \"{key}\" to be varied";

    static Table Read(IEnumerable<ContentFile> files)
    {
        var table = new Table([], []);
        foreach (var file in files) Read(file, table.Texts, table.Faults);
        return table;
    }

    static void Read(ContentFile file, Dictionary<string, Entry> table, List<string> faults)
    {
        try
        {
            foreach (var text in file.ReadXml().Elements("Text"))
            {
                var key = text.Need("key");
                if (!table.TryAdd(key, new(text.Value, file.Name, text.Line())))
                    faults.Add(text.Fault($"\"{key}\" stands already in {table[key].File}({table[key].Line})").Message);
            }
        }
        catch (ContentException fault)
        {
            faults.Add(fault.Message);
        }
    }

    sealed record Table(Dictionary<string, Entry> Texts, List<string> Faults);

    sealed record Entry(string Text, string File, int Line);
}
