using System.Text;
using Engine.Content;
using Engine.Scene;

namespace Engine.Storage;

/// <summary>Small things that a program remembers about its player, text by key. Each change is kept at once.</summary>
public sealed class Preferences : WorldService
{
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
            foreach (var entry in RecordXml.Read<PreferenceFile>(text, Place).Entries) entries[entry.Key] = entry.Value;
        }
        catch (Exception error) when (error is ContentException || DataFolder.IsDiskTrouble(error))
        {
            Log.Warn($"The preferences start anew, because {error.Message}");
        }
    }

    void Save()
    {
        var file = new PreferenceFile { Entries = [.. entries.Select(entry => new Preference { Key = entry.Key, Value = entry.Value })] };
        foreach (var unsaved in Folder.Save(new NewFile(Place, Encoding.UTF8.GetBytes(RecordXml.Write(file)))))
            Log.Warn($"The preferences could not be kept: {unsaved.Reason.Message}");
    }

    sealed class PreferenceFile
    {
        public List<Preference> Entries { get; set; } = [];
    }

    sealed class Preference
    {
        public string Key { get; set; } = "";
        public string Value { get; set; } = "";
    }
}
