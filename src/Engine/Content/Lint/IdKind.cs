namespace Engine.Content;

/// <summary>One kind of id by which content points at other content: sounds, pictures, text keys, items.</summary>
public abstract class IdKind
{
    /// <summary>What a finding calls it: there is no <c>sound</c> "Clank".</summary>
    public abstract string Noun { get; }

    /// <summary>The file or folder of content in which an author adds one, for kinds whose ids don't begin with it.</summary>
    public virtual string Home => "";

    /// <summary>Every id of this kind that exists.</summary>
    public abstract IEnumerable<string> All(ContentFolder content);

    /// <summary>The ids of content that is named after its file, in whichever folder below this one it lies.</summary>
    protected static IEnumerable<string> FileNames(ContentFolder content, string folder) =>
        content.All(folder).Select(file => Path.GetFileName(file.Path));

    /// <summary>The ids of content that is named after its path below this folder.</summary>
    protected static IEnumerable<string> PathsBelow(ContentFolder content, string folder, string extension = ".xml") =>
        content.All(folder, extension).Select(file => file.Path[folder.Length..].TrimStart('/'));
}

/// <summary>Marks a text, or a list of texts, as ids that the linter follows. An empty id points at nothing and is fine.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class IdAttribute(Type kind) : Attribute
{
    public Type Kind => kind;
}

/// <inheritdoc />
public sealed class IdAttribute<TKind>() : IdAttribute(typeof(TKind)) where TKind : IdKind, new();
