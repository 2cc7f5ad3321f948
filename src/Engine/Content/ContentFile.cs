namespace Engine.Content;

/// <summary>One file that an author made.</summary>
public sealed class ContentFile
{
    readonly string place;

    internal ContentFile(string root, string place)
    {
        this.place = place;
        Name = System.IO.Path.GetRelativePath(root, place).Replace('\\', '/');
        Extension = System.IO.Path.GetExtension(Name);
        Path = Name[..^Extension.Length];
    }

    /// <summary>Where it lies below the content folder, as error messages name it: "Story/EP1/EP1_A_01.xml".</summary>
    public string Name { get; }

    /// <summary>The name without the extension, by which everything is asked for.</summary>
    public string Path { get; }

    public string Extension { get; }

    public Stream Open()
    {
        ContentAudit.Current?.Accept(this);
        return File.OpenRead(place);
    }

    public string ReadText()
    {
        using var reader = new StreamReader(Open());
        return reader.ReadToEnd();
    }

    public override string ToString() => Name;
}
