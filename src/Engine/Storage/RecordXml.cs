using System.Collections.Concurrent;
using System.Text;
using System.Xml;
using System.Xml.Serialization;
using Engine.Content;

namespace Engine.Storage;

/// <summary>
/// Turns records into XML text and back with <see cref="XmlSerializer"/>. What is absent in the text keeps the value that
/// the record's constructor gave it, so old saves open for ever; only an absent list reads as an empty one.
/// </summary>
public static class RecordXml
{
    /// <summary>Far more levels than any record has, and far fewer than would exhaust the stack.</summary>
    const int MaxDepth = 64;

    static readonly ConcurrentDictionary<Type, Lazy<XmlSerializer>> serializers = new();

    public static string Write(object record)
    {
        using var text = new MemoryStream();
        using (var writer = new TolerantWriter(text))
        {
            writer.WriteStartDocument();
            SerializerOf(record.GetType()).Serialize(writer, record);
        }
        return Encoding.UTF8.GetString(text.ToArray());
    }

    /// <param name="unknown">Hears the line and name of everything in the text that the record has no place for.</param>
    public static T Read<T>(string text, string name, Action<int, string>? unknown = null) => (T)Read(typeof(T), text, name, unknown);

    /// <summary>Throws a <see cref="ContentException"/> when the text does not fit the record, or the record makes no sense.</summary>
    public static object Read(Type type, string text, string name, Action<int, string>? unknown = null)
    {
        var record = Deserialize(type, text, name, unknown);
        return RecordCheck.FindFault(record) is { } fault ? throw new ContentException(name, 1, fault) : record;
    }

    /// <summary>A record of its own with the same values. What would not be saved is not copied either.</summary>
    public static T Copy<T>(T record) where T : class => (T)Deserialize(record.GetType(), Write(record), "the copy");

    /// <summary>Generating a serializer takes tens of milliseconds. This does it on another thread, before a frame needs it.</summary>
    public static Task WarmUp(params Type[] types) => Task.Run(() => Array.ForEach(types, type => SerializerOf(type)));

    static XmlSerializer SerializerOf(Type type) => serializers.GetOrAdd(type, type => new(() => new XmlSerializer(type))).Value;

    static object Deserialize(Type type, string text, string name, Action<int, string>? unknown = null)
    {
        var events = unknown == null ? default : new XmlDeserializationEvents
        {
            OnUnknownElement = (_, found) => unknown(found.LineNumber, $"<{found.Element.Name}>"),
            OnUnknownAttribute = (_, found) => unknown(found.LineNumber, "attribute " + found.Attr.Name),
        };
        var serializer = SerializerOf(type);
        using var reader = new DepthLimitedReader(text);
        try
        {
            return serializer.Deserialize(reader, events) ?? throw new ContentException(name, 1, $"<{type.Name}> is nil");
        }
        catch (InvalidOperationException fault)
        {
            throw new ContentException(name, reader.LineNumber, fault.GetBaseException().Message);
        }
    }

    /// <summary>Keeps blanks, line ends and control characters as they are; refuses document types and endless nesting.</summary>
    sealed class DepthLimitedReader : XmlTextReader
    {
        public DepthLimitedReader(string text) : base(new StringReader(text)) => DtdProcessing = DtdProcessing.Prohibit;

        public override bool Read() => Depth <= MaxDepth ? base.Read() : throw new XmlException("Elements are nested too deeply.");

        /// <summary>The inherited way to skip an unknown element would not pass through <see cref="Read"/>.</summary>
        public override void Skip()
        {
            if (MoveToContent() == XmlNodeType.Element && !IsEmptyElement)
                for (var depth = Depth; Read() && Depth > depth;) { }
            Read();
        }
    }

    /// <summary>A name that was cut in the middle of an emoji ends in half a character, which is no reason to lose a save.</summary>
    sealed class TolerantWriter(Stream stream) : XmlTextWriter(stream, new UTF8Encoding(encoderShouldEmitUTF8Identifier: false))
    {
        public override void WriteString(string? text) => base.WriteString(
            text.AsSpan().ContainsAnyInRange('\uD800', '\uDFFF') ? Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(text!)) : text);
    }
}
