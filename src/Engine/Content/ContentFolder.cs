namespace Engine.Content;

/// <summary>
/// Everything authors made, found by its path without extension, such as "Story/EP1/EP1_A_01".
/// Only files that lay here at the start are ever found, so a path out of a save cannot lead anywhere else.
/// </summary>
public sealed class ContentFolder
{
    static readonly Lazy<ContentFolder> shipped = new(() => new(Path.Combine(AppContext.BaseDirectory, "content")));

    readonly Dictionary<string, ContentFile> files;
    readonly ContentFile[] ordered;

    public ContentFolder(string root)
    {
        ordered = Directory.Exists(root)
            ? [.. Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories).Select(name => new ContentFile(root, name))]
            : [];
        Array.Sort(ordered, (one, other) => string.CompareOrdinal(one.Name, other.Name));
        files = ordered.ToDictionary(file => file.Name, StringComparer.Ordinal);
    }

    /// <summary>The content that lies beside the program. It is read-only and shared by all running games.</summary>
    public static ContentFolder Shipped => shipped.Value;

    /// <summary>All files, in ordinal name order.</summary>
    public IReadOnlyList<ContentFile> Files => ordered;

    /// <summary>The file at exactly this path, letter case included, or none.</summary>
    public ContentFile? Find(string path, string extension = ".xml") => files.GetValueOrDefault(path + extension);

    /// <summary>Every file of a kind in a folder and the folders below it, in ordinal name order.</summary>
    public IEnumerable<ContentFile> All(string folder, string extension = ".xml")
    {
        var start = folder is "" or [.., '/'] ? folder : folder + '/';
        return ordered.Where(file => file.Extension == extension && file.Name.StartsWith(start, StringComparison.Ordinal));
    }
}
