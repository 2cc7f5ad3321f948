using System.Text.Encodings.Web;
using System.Text.Json;

namespace MIVO;

/// <summary>JSON as the account service reads and writes it.</summary>
static class MivoJson
{
    /// <summary>The usual encoder would escape every plus sign, for the sake of web pages.</summary>
    static readonly JsonSerializerOptions plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static string Write(object value) => JsonSerializer.Serialize(value, plain);

    /// <summary>A header may hold nothing but ASCII.</summary>
    public static string Header(object value) =>
        string.Concat(Write(value).Select(letter => char.IsAscii(letter) ? $"{letter}" : $"\\u{(int)letter:x4}"));

    /// <summary>Reads a text, or answers null when it is no JSON of that kind.</summary>
    public static JsonElement? Read(string text, JsonValueKind kind)
    {
        try
        {
            return JsonSerializer.Deserialize<JsonElement>(text) is var read && read.ValueKind == kind ? read : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>A text or a number as text, and empty when it is absent. Anything else throws.</summary>
    public static string Text(this JsonElement parent, string key) =>
        !parent.TryGetProperty(key, out var value) ? "" : value.ValueKind == JsonValueKind.Number
            ? value.GetRawText()
            : value.GetString() ?? "";
}
