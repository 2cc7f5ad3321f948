using System.Text;
using System.Xml;
using System.Xml.Linq;
using Engine.Content;
using Engine.Scene;

namespace Engine.Storage;

/// <summary>
/// Small things that a program remembers about its player, text by key. Each change is kept at once. They are read before
/// the first picture, which should not wait for a serializer.
/// </summary>
public sealed class Preferences : WorldService
{
    static readonly XmlWriterSettings writerSettings =
        new() { CheckCharacters = false, NewLineHandling = NewLineHandling.Entitize, OmitXmlDeclaration = true };

    readonly SortedDictionary<string, string> entries = new(StringComparer.Ordinal);

    DataFolder Folder => World.Get<DataFolder>();

    string Place => Folder.Root + "/Preferences.xml";

    /// <summary>The text under a key, or none; setting none forgets the key.</summary>
    public string? this[string key]
    {
        get => entries.GetValueOrDefault(key);
        set
        {
            if (value == this[key]) return;
            if (value == null) entries.Remove(key);
            else entries[key] = value;
            Save();
        }
    }

    protected override void OnJoined()
    {
        if (!Folder.Disk.Exists(Place)) return;
        try
        {
            var text = Encoding.UTF8.GetString(Folder.Disk.Read(Place));
            foreach (var entry in XmlReading.ReadXml(text, Place).Elements("Entries").Elements("Preference"))
                entries[entry.Element("Key")?.Value ?? ""] = entry.Element("Value")?.Value ?? "";
        }
        catch (Exception error) when (error is ContentException || DataFolder.IsDiskTrouble(error))
        {
            Log.Warn($"The preferences start anew, because {error.Message}");
            SetAside();
        }
    }

    /// <summary>The next change would write over what could not be read.</summary>
    void SetAside()
    {
        try
        {
            Folder.Disk.Move(Place, Folder.Root + "/Backup/Preferences.xml");
        }
        catch (Exception error) when (DataFolder.IsDiskTrouble(error))
        {
            Log.Warn($"The old preferences could not go to the backup folder: {error.Message}");
        }
    }

    void Save()
    {
        var file = new XElement("PreferenceFile", new XElement("Entries", entries.Select(entry =>
            new XElement("Preference", new XElement("Key", entry.Key), new XElement("Value", entry.Value)))));
        var text = new StringWriter();
        using (var writer = XmlWriter.Create(text, writerSettings)) file.WriteTo(writer);
        foreach (var unsaved in Folder.Save(new NewFile(Place, Encoding.UTF8.GetBytes(text.ToString()))))
            Log.Warn($"The preferences could not be kept: {unsaved.Reason.Message}");
    }
}
