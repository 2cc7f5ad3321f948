using System.Xml.Linq;

namespace Engine.Content;

/// <summary>
/// One run of the linter. While the checks read, it notes every file, element and attribute that a reader asks for, and
/// every id that points elsewhere. What nobody asked for is a finding, and so is an id that leads nowhere: that makes
/// every reader strict without its own effort. Findings look like compiler errors, "Story/EP1/EP1_A_01.xml(14): ...".
/// </summary>
public sealed class ContentAudit
{
    [ThreadStatic] static ContentAudit? current;

    readonly List<string> findings = [];
    readonly Dictionary<ContentFile, XElement> documents = [];
    readonly HashSet<ContentFile> opened = [];
    readonly HashSet<XObject> asked = [];
    readonly HashSet<string> abandoned = [];
    readonly List<(Type Kind, string Id, XElement Place)> references = [];

    ContentAudit(ContentFolder content) => Content = content;

    public ContentFolder Content { get; }

    internal static ContentAudit? Current => current;

    public static IReadOnlyList<string> Run(ContentFolder content, params IEnumerable<ContentCheck> checks)
    {
        var audit = current = new ContentAudit(content);
        try
        {
            ContentCheck[] all = [.. checks];
            foreach (var check in all) audit.Try(() => check.Run(audit));
            foreach (var check in all) audit.Try(() => check.FindUnused(audit));
            audit.FollowReferences();
            foreach (var file in content.Files) audit.ReportUnread(file);
            return [.. audit.findings.Distinct()];
        }
        finally
        {
            current = null;
        }
    }

    public void Report(IEnumerable<string> more) => findings.AddRange(more);
    public void Report(string file, int line, string fault) => findings.Add(new ContentException(file, line, fault).Message);
    public void Report(XElement element, string fault) => findings.Add(element.Fault(fault).Message);

    /// <summary>Runs a reader. A fault that it throws is a finding, and the rest of that file is not held against it.</summary>
    public void Try(Action read)
    {
        try
        {
            read();
        }
        catch (ContentException fault)
        {
            findings.Add(fault.Message);
            abandoned.Add(fault.File);
        }
    }

    /// <summary>Runs a reader on every XML file of a folder and the folders below it.</summary>
    public void ReadEach(string folder, Action<ContentFile> read)
    {
        foreach (var file in Content.All(folder)) Try(() => read(file));
    }

    /// <summary>Whether some other content points at this id.</summary>
    public bool IsReferred<TKind>(string id) where TKind : IdKind =>
        references.Exists(reference => reference.Kind == typeof(TKind) && reference.Id == id);

    /// <summary>Accepts files that have nothing to be checked, such as licences.</summary>
    public void Accept(params IEnumerable<ContentFile> files) => opened.UnionWith(files);

    /// <summary>All readers of a file get the same elements, so that what they ask for adds up.</summary>
    internal XElement Document(ContentFile file, Func<XElement> read) =>
        documents.TryGetValue(file, out var root) ? root : documents[file] = read();

    internal void NoteAsked(XElement element, XAttribute? attribute = null)
    {
        if (attribute != null) asked.Add(attribute);
        for (var above = element; above != null && asked.Add(above);) above = above.Parent;
    }

    internal void NoteReference(Type kind, string id, XElement place)
    {
        if (id != "") references.Add((kind, id, place));
    }

    void FollowReferences()
    {
        foreach (var sameKind in references.GroupBy(reference => reference.Kind).ToArray())
        {
            Try(() =>
            {
                var kind = (IdKind)Activator.CreateInstance(sameKind.Key)!;
                var known = kind.All(Content).ToHashSet();
                foreach (var (_, id, place) in sameKind.Where(reference => !known.Contains(reference.Id)))
                    Report(place, Missing(kind, id, known));
            });
        }
    }

    static string Missing(IdKind kind, string id, IEnumerable<string> known)
    {
        var home = kind.Home == "" ? "" : " in " + kind.Home.TrimEnd('/');
        var meant = Spelling.Nearest(id, known) is { } nearest ? $"; is it \"{nearest}\"?" : "";
        return $"there is no {kind.Noun} \"{id}\"{home}{meant}";
    }

    void ReportUnread(ContentFile file)
    {
        if (!opened.Contains(file)) Report(file.Name, 1, "no check reads this file");
        else if (!abandoned.Contains(file.Name) && documents.TryGetValue(file, out var root)) ReportUnasked(root);
    }

    void ReportUnasked(XElement element)
    {
        foreach (var attribute in element.Attributes().Where(attribute => !attribute.IsNamespaceDeclaration && !asked.Contains(attribute)))
            Report(element, $"<{element.Name.LocalName}> has no attribute {attribute.Name.LocalName}");
        foreach (var child in element.Elements())
        {
            if (asked.Contains(child)) ReportUnasked(child);
            else Report(child, $"<{element.Name.LocalName}> has no <{child.Name.LocalName}>");
        }
    }
}
