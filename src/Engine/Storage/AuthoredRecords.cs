using System.Collections;
using System.Xml.Linq;
using Engine.Content;

namespace Engine.Storage;

/// <summary>Checks content that is written in the form of a saved record: datasheets, and the layouts of maps.</summary>
public static class AuthoredRecords
{
    /// <summary>Reports elements that the record does not have, and follows the members that are marked as ids.</summary>
    public static T ReadRecord<T>(this ContentAudit audit, ContentFile file) where T : notnull
    {
        var root = file.ReadXml();
        root.MarkAllRead();
        var record = RecordXml.Read<T>(file.ReadText(), file.Name,
            (line, name) => audit.Report(file.Name, line, $"there is no {name} here"));
        NoteIds(audit, record, root);
        return record;
    }

    static void NoteIds(ContentAudit audit, object record, XElement root)
    {
        foreach (var member in AuthoredMember.Of(record.GetType()))
        {
            var value = member.Get(record);
            foreach (var item in value as IList ?? new[] { value })
            {
                if (item is string id && member.IdKind != null) audit.NoteReference(member.IdKind, id, Holder(root, id));
                else if (item is not (null or string or ValueType)) NoteIds(audit, item, root);
            }
        }
    }

    /// <summary>The serializer keeps no lines, so a finding points at the first element that says the same.</summary>
    static XElement Holder(XElement root, string id) =>
        root.Descendants().FirstOrDefault(element => !element.HasElements && element.Value == id) ?? root;
}
