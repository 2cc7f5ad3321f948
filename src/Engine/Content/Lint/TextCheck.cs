namespace Engine.Content;

/// <summary>Keys of the text tables.</summary>
public sealed class TextKeys : IdKind
{
    public override string Noun => "text";
    public override string Home => "Texts";
    public override IEnumerable<string> All(ContentFolder content) => new TextTables(content).Keys;
}

/// <summary>Finds words that a player would miss in one of the languages.</summary>
sealed class TextCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var tables = new TextTables(audit.Content);
        audit.Report(tables.Faults);
        audit.Report(tables.Untranslated());
        audit.Report(tables.StrayVariants());

        // Straight quotation marks are for English. Portuguese has “these” and Polish has „these”.
        foreach (var (language, foreign) in new[] { ("PT", '„'), ("PL", '“') })
        {
            audit.ReadEach("Texts/" + language, file =>
            {
                foreach (var text in file.ReadXml().Elements("Text").Where(text => text.Value.AsSpan().ContainsAny('"', foreign)))
                    audit.Report(text, $"{text.Need("key")} has quotation marks of another language");
            });
        }
    }
}
