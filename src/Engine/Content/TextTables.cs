namespace Engine.Content;

/// <summary>Every text in every language, from the files below "Texts/EN", "Texts/PT" and "Texts/PL".</summary>
public sealed class TextTables
{
    public static readonly IReadOnlyList<string> Languages = ["EN", "PT", "PL"];

    /// <summary>Holds translations only: the English words of a story stand in the story itself.</summary>
    const string StoryFolder = "/Story/";

    static readonly Lazy<TextTables> shipped = new(() => new(ContentFolder.Shipped));

    readonly Dictionary<string, Dictionary<string, Entry>> tables = [];
    readonly List<string> faults = [];

    public TextTables(ContentFolder content)
    {
        foreach (var language in Languages)
        {
            var table = tables[language] = [];
            foreach (var file in content.All("Texts/" + language))
                Read(file, table);
        }
    }

    public static TextTables Shipped => shipped.Value;

    /// <summary>Files that could not be read and keys that are given twice. The first text of a key counts.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>The keys that have a text in any language.</summary>
    public IEnumerable<string> Keys => tables.Values.SelectMany(table => table.Keys).Distinct();

    /// <summary>The text stored under exactly this key, or none.</summary>
    public string? Find(string language, string key) =>
        tables.GetValueOrDefault(language)?.GetValueOrDefault(key)?.Text;

    /// <summary>Each text that somebody forgot to translate, told where its other languages have it.</summary>
    public IEnumerable<string> Untranslated() =>
        from key in Keys.Order(StringComparer.Ordinal)
        from language in Languages
        where !tables[language].ContainsKey(key)
        let known = tables.Values.First(table => table.ContainsKey(key))[key]
        where language != Languages[0] || !known.File.Contains(StoryFolder)
        select $"{known.File}({known.Line}): \"{key}\" has no text in {language}";

    void Read(ContentFile file, Dictionary<string, Entry> table)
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

    sealed record Entry(string Text, string File, int Line);
}
