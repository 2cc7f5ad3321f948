using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Engine.Content;

/// <summary>
/// Reads authored XML. Every fault names file and line; numbers read the same under every system language;
/// document types and external entities are refused.
/// </summary>
public static class XmlReading
{
    static readonly XmlReaderSettings settings = new()
    {
        DtdProcessing = DtdProcessing.Prohibit,
        XmlResolver = null,
        CheckCharacters = false,
        IgnoreComments = true,
        IgnoreProcessingInstructions = true,
    };

    public static XElement ReadXml(this ContentFile file)
    {
        using var stream = file.Open();
        return Read(XmlReader.Create(stream, settings, file.Name), file.Name);
    }

    /// <summary>The root element of a text that is called <paramref name="name"/> in error messages.</summary>
    public static XElement ReadXml(string text, string name) => Read(XmlReader.Create(new StringReader(text), settings, name), name);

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
        element.Attribute(attribute)?.Value is { Length: > 0 } value
            ? value
            : throw element.Fault($"<{element.Name.LocalName}> needs {attribute}=\"...\"");

    public static string Text(this XElement element, string attribute, string otherwise = "") =>
        element.Attribute(attribute)?.Value ?? otherwise;

    public static int Int(this XElement element, string attribute, int otherwise = 0) =>
        element.Attribute(attribute)?.Value is not { } value ? otherwise
        : int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number
        : throw element.Wrong(attribute, value, "a whole number");

    public static float Float(this XElement element, string attribute, float otherwise = 0) =>
        element.Attribute(attribute)?.Value is not { } value ? otherwise
        : float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number
        : throw element.Wrong(attribute, value, "a number");

    public static bool Flag(this XElement element, string attribute, bool otherwise = false) =>
        element.Attribute(attribute)?.Value is not { } value ? otherwise
        : bool.TryParse(value, out var answer) ? answer
        : throw element.Wrong(attribute, value, "true or false");

    /// <summary>A name out of an enumeration, or several with commas between them where it is a set of flags.</summary>
    public static T Choice<T>(this XElement element, string attribute, T otherwise = default) where T : struct, Enum =>
        element.Attribute(attribute)?.Value is not { } value ? otherwise
        : Enum.TryParse<T>(value, out var choice) && char.IsLetter(value[0]) ? choice
        : throw element.Wrong(attribute, value, "one of " + string.Join(", ", Enum.GetNames<T>()));

    public static object Choice(this XElement element, string attribute, Type type) =>
        element.Text(attribute) is var value && Enum.TryParse(type, value, out var choice) && char.IsLetter(value[0]) ? choice
        : throw element.Wrong(attribute, value, "one of " + string.Join(", ", Enum.GetNames(type)));

    static ContentException Wrong(this XElement element, string attribute, string value, string wanted) =>
        element.Fault($"{attribute}=\"{value}\" is not {wanted}");
}
