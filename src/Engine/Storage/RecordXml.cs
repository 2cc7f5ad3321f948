using System.Collections;
using System.Text;
using System.Xml;
using System.Xml.Linq;
using Engine.Content;

namespace Engine.Storage;

/// <summary>
/// Turns plain records into XML text and back: one element for each public member, in the order of the class.
/// What is absent in the text keeps the value that the record's constructor gave it, so old saves open for ever.
/// The attributes of System.Xml.Serialization mean here what they mean there.
/// </summary>
public static class RecordXml
{
    static readonly XName nil = XName.Get("nil", "http://www.w3.org/2001/XMLSchema-instance");
    static readonly XName kind = XName.Get("type", nil.NamespaceName);

    static readonly XmlWriterSettings settings = new()
    {
        Encoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false),
        CheckCharacters = false,                     // a pasted control character is no reason to lose a save
        NewLineHandling = NewLineHandling.Entitize,
    };

    public static string Write(object record)
    {
        using var text = new MemoryStream();
        using (var writer = XmlWriter.Create(text, settings))
            WriteRecord(writer, RecordShape.NameOf(record.GetType()), record, record.GetType());
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }

    /// <summary>Fails with the line at fault when the text does not fit the record.</summary>
    public static T Read<T>(string text, string name) => (T)Read(typeof(T), text, name);

    /// <summary>A record of its own with the same values. What would not be saved is not copied either.</summary>
    public static T Copy<T>(T record) where T : class => Read<T>(Write(record), "the copy");

    public static object Read(Type type, string text, string name) => Read(type, XmlReading.ReadXml(text, name));

    public static object Read(Type type, XElement root) =>
        root.Name.LocalName == RecordShape.NameOf(type)
            ? ReadRecord(root, type)
            : throw root.Fault($"<{root.Name.LocalName}> is not a <{RecordShape.NameOf(type)}>");

    static void WriteRecord(XmlWriter writer, string name, object record, Type declared)
    {
        writer.WriteStartElement(name);
        if (record.GetType() != declared)
            writer.WriteAttributeString("xsi", kind.LocalName, kind.NamespaceName, RecordShape.NameOf(record.GetType()));
        foreach (var member in RecordShape.Of(record.GetType()).Members)
            WriteMember(writer, member, member.Get(record));
        writer.WriteEndElement();
    }

    static void WriteMember(XmlWriter writer, RecordMember member, object? value)
    {
        if (value == null) return;
        if (member.ItemType == null)
        {
            WriteValue(writer, member.Name, value, member.Type);
            return;
        }
        if (!member.Inline) writer.WriteStartElement(member.Name);
        foreach (var item in (IEnumerable)value)
        {
            if (item != null) WriteValue(writer, member.ItemName, item, member.ItemType);
            else if (!member.Inline) WriteNothing(writer, member.ItemName);
        }
        if (!member.Inline) writer.WriteEndElement();
    }

    static void WriteValue(XmlWriter writer, string name, object value, Type declared)
    {
        if (RecordText.Write(value) is { } text) writer.WriteElementString(name, text);
        else WriteRecord(writer, name, value, declared);
    }

    /// <summary>An empty place in a list is kept, so that the entries behind it keep their numbers.</summary>
    static void WriteNothing(XmlWriter writer, string name)
    {
        writer.WriteStartElement(name);
        writer.WriteAttributeString("xsi", nil.LocalName, nil.NamespaceName, "true");
        writer.WriteEndElement();
    }

    static object ReadRecord(XElement element, Type declared)
    {
        var shape = RecordShape.Of(element.Attribute(kind)?.Value is { } name
            ? RecordShape.Heir(declared, name) ?? throw element.Fault($"\"{name}\" is no kind of {declared.Name}")
            : declared);
        var record = shape.Create();
        foreach (var member in shape.Members)
        {
            if (member.ItemType == null)
            {
                if (element.Element(member.Name) is { } child) member.Set(record, ReadValue(child, member.Type));
            }
            else if (member.Inline)
            {
                var children = element.Elements(member.Name).ToArray();
                if (children.Length > 0) member.Fill(record, ReadItems(children, member.ItemType));
            }
            else if (element.Element(member.Name) is { } list)
            {
                member.Fill(record, ReadItems(list.Elements(member.ItemName), member.ItemType));
            }
        }
        return record;
    }

    static object?[] ReadItems(IEnumerable<XElement> items, Type type) =>
        [.. items.Select(item => item.Attribute(nil)?.Value == "true" ? null : ReadValue(item, type))];

    static object ReadValue(XElement element, Type type)
    {
        if (!RecordText.IsText(type)) return ReadRecord(element, type);
        try
        {
            return RecordText.Read(element.Value, type);
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or OverflowException)
        {
            throw element.Fault($"<{element.Name.LocalName}> cannot be \"{element.Value}\"");
        }
    }
}
