using System.Text;
using Engine.Content;
using Engine.Scene;
using Engine.Storage;

/// <summary>Records as files, and back. What cannot be read counts as absent, and the log tells why.</summary>
public static class SerializationData
{
    static readonly byte[] byteOrderMark = [0xEF, 0xBB, 0xBF];

    /// <summary>Refuses a record that could not be read back: the last good file is worth more.</summary>
    public static byte[] ToFile(object record, bool encrypt)
    {
        if (RecordCheck.FindFault(record) is { } fault) throw new ArgumentException($"{record.GetType().Name}: {fault}");
        var text = RecordXml.Write(record);
        return [.. byteOrderMark, .. Encoding.UTF8.GetBytes(encrypt ? StringHelper.Encrypt(text) : text)];
    }

    /// <param name="newer">What the file should say, if that could not be saved yet.</param>
    public static object? LoadXML(string p_path, Type p_type, bool p_encrypt, byte[]? newer = null) => Read(p_path, p_type, () =>
    {
        var content = (newer ?? World.Current.Get<DataFolder>().Disk.Read(p_path)).AsSpan();
        var text = Encoding.UTF8.GetString(content.StartsWith(byteOrderMark) ? content[byteOrderMark.Length..] : content);
        return p_encrypt ? StringHelper.Decrypt(text) : text;
    });

    public static object? LoadXMLResources(string p_path, Type p_type) => Read(p_path, p_type, () =>
        ContentFolder.Shipped.Find(p_path)?.ReadText() ?? throw new FileNotFoundException($"There is no \"{p_path}\" in the content."));

    /// <summary>Leaves a text that does not fit the record to the caller.</summary>
    public static object DeserializeText(string p_text, Type p_type) => RecordXml.Read(p_type, p_text, p_type.Name);

    static object? Read(string path, Type type, Func<string> text)
    {
        try
        {
            return RecordXml.Read(type, text(), path);
        }
        catch (Exception error)
        {
            var line = new string('-', 36);
            Log.Warn(
                $"Couldn't deserialize the XML.\n{line}\nTYPE:{type.FullName}\nFILE: {path}\n"
                + $"RETURN NULL\n{line}\n[ERROR]: {error}\n{line}");
            return null;
        }
    }
}
