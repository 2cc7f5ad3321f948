using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Engine.Content;

/// <summary>
/// Reads authored XML. Every fault names file and line; numbers read the same under every system language;
/// document types and external entities are refused.
/// </summary>
public static partial class XmlReading
{
    static readonly XmlReaderSettings settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        CheckCharacters = false,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
    };

    public static XElement ReadXml(this ContentFile file) => ContentAudit.Current?.Document(file, () => Read(file)) ?? Read(file);

    /// <summary>The root element of a text that is called <paramref name="name"/> in error messages.</summary>
    public static XElement ReadXml(string text, string name) => Read(XmlReader.Create(new StringReader(text), settings, name), name);

    static XElement Read(ContentFile file)
    {
        using var stream = file.Open();
        return Read(XmlReader.Create(stream, settings, file.Name), file.Name);
    }

    static XElement Read(XmlReader reader, string name)
    {
        try
        {
            using (reader)
                return XDocument.Load(reader, LoadOptions.PreserveWhitespace | LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!;
        }
        catch (XmlException fault)
        {
            throw new ContentException(name, fault.LineNumber, fault.Message);
        }
    }

    /// <summary>The error to throw when something is wrong with this element.</summary>
    public static ContentException Fault(this XElement element, string fault) =>
        new(element.BaseUri, element.Line(), fault);

    /// <summary>The line of the file on which the element begins.</summary>
    public static int Line(this XElement element) => ((IXmlLineInfo)element).LineNumber;

    /// <summary>An attribute that must be there and not be empty.</summary>
    public static string Need(this XElement element, string attribute) =>
        element.Ask(attribute) is { Length: > 0 } value
            ? value
            : throw element.Fault($"<{element.Name.LocalName}> needs {attribute}=\"...\"");

    public static string Text(this XElement element, string attribute, string otherwise = "") => element.Ask(attribute) ?? otherwise;

    public static int Int(this XElement element, string attribute, int otherwise = 0) =>
        element.Ask(attribute) is { } text ? element.Parsed(attribute, text, () => AuthoredValues.WholeNumber(text)) : otherwise;

    public static float Float(this XElement element, string attribute, float otherwise = 0) =>
        element.Ask(attribute) is { } text ? element.Parsed(attribute, text, () => AuthoredValues.Number(text)) : otherwise;

    public static bool Flag(this XElement element, string attribute, bool otherwise = false) => element.Read(attribute, otherwise);

    /// <summary>A name out of an enumeration, or several with commas between them where it is a set of flags.</summary>
    public static T Choice<T>(this XElement element, string attribute, T otherwise = default) where T : struct, Enum =>
        element.Read(attribute, otherwise);

    /// <summary>Any kind of value that content can hold: a colour, an easing, a vector.</summary>
    public static T Read<T>(this XElement element, string attribute, T otherwise) =>
        element.Ask(attribute) is { } text ? element.Parsed(attribute, text, () => (T)AuthoredValues.Parse(typeof(T), text)) : otherwise;

    /// <summary>An id of other content, which the linter follows. Empty where the attribute is missing.</summary>
    public static string Id<TKind>(this XElement element, string attribute) where TKind : IdKind, new() =>
        element.Refers<TKind>(element.Text(attribute));

    /// <summary>Has the linter follow an id that the element implies, such as the text key made from its name.</summary>
    public static string Refers<TKind>(this XElement element, string id) where TKind : IdKind, new()
    {
        ContentAudit.Current?.NoteReference(typeof(TKind), id, element);
        return id;
    }

    /// <summary>The words between the tags, on one line: authors break long lines where it suits them.</summary>
    public static string Words(this XElement element)
    {
        ContentAudit.Current?.NoteAsked(element);
        return Blanks().Replace(string.Concat(element.Nodes().OfType<XText>().Select(text => text.Value)), " ").Trim();
    }

    public static IEnumerable<string> AttributeNames(this XElement element) =>
        element.Attributes().Select(attribute => attribute.Name.LocalName);

    /// <summary>Marks an element that was judged as a whole, so that the linter does not find its parts unknown.</summary>
    public static void MarkAllRead(this XElement element)
    {
        if (ContentAudit.Current is not { } audit) return;
        foreach (var part in element.DescendantsAndSelf())
        {
            audit.NoteAsked(part);
            foreach (var attribute in part.Attributes()) audit.NoteAsked(part, attribute);
        }
    }

    internal static T Parsed<T>(this XElement element, string attribute, string text, Func<T> parse)
    {
        try
        {
            return parse();
        }
        catch (FormatException wanted)
        {
            throw element.Fault($"{attribute}=\"{text}\" is not {wanted.Message}");
        }
    }

    /// <summary>Every attribute is read through here: one that no reader asks for is a finding of the linter.</summary>
    static string? Ask(this XElement element, string name)
    {
        var attribute = element.Attribute(name);
        ContentAudit.Current?.NoteAsked(element, attribute);
        return attribute?.Value;
    }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
