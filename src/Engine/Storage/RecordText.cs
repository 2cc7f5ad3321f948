using System.Text;
using System.Xml;

namespace Engine.Storage;

/// <summary>How single values stand in a record. None of it depends on the machine's language.</summary>
static class RecordText
{
    public static bool IsText(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(DateTime);

    /// <summary>The value as text, or none when it is a record of its own.</summary>
    public static string? Write(object value) => value switch
    {
        string text => Whole(text),
        bool answer => XmlConvert.ToString(answer),
        int number => XmlConvert.ToString(number),
        long number => XmlConvert.ToString(number),
        float number => XmlConvert.ToString(number),
        double number => XmlConvert.ToString(number),
        DateTime time => XmlConvert.ToString(time, XmlDateTimeSerializationMode.RoundtripKind),
        Enum choice => choice.ToString().Replace(",", ""),      // several flags stand side by side: "Heavy Medtech"
        _ => null,
    };

    public static object Read(string text, Type type)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return XmlConvert.ToBoolean(text);
        if (type == typeof(int)) return XmlConvert.ToInt32(text);
        if (type == typeof(long)) return XmlConvert.ToInt64(text);
        if (type == typeof(float)) return XmlConvert.ToSingle(text);
        if (type == typeof(double)) return XmlConvert.ToDouble(text);
        if (type == typeof(DateTime)) return XmlConvert.ToDateTime(text, XmlDateTimeSerializationMode.RoundtripKind);
        var names = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        return names.Length == 0 ? Enum.ToObject(type, 0) : Enum.Parse(type, string.Join(',', names));
    }

    /// <summary>A name that was cut in the middle of a pictogram ends in half a character, which no file can hold.</summary>
    static string Whole(string text) =>
        text.AsSpan().ContainsAnyInRange('\uD800', '\uDFFF') ? Encoding.UTF8.GetString(Encoding.UTF8.GetBytes(text)) : text;
}
