using System.Text;
using System.Xml.Linq;
using Engine.Scene;
using Engine.Storage;

namespace Tests;

/// <summary>The data folders in tests/saves, each named after the version that wrote it.</summary>
static class StoredSaves
{
    /// <summary>The first evening: three heroes and one map.</summary>
    public const string Early = "1.0.7";

    /// <summary>After the credits and all class missions, in a town of the last planet, with a hunt running.</summary>
    public const string Late = "1.0.7-late";

    /// <summary>Left at the first "Mission completed!", when the game still saved in the middle of a story.</summary>
    public const string Paying = "1.0.7-paying";

    public static MemoryDisk Disk(string name)
    {
        var disk = new MemoryDisk();
        CopyTo(disk, name);
        return disk;
    }

    public static void CopyTo(IDisk disk, string name) =>
        ChapterSaves.Restore(Path.Combine(AppContext.BaseDirectory, "saves", name), new(HeadlessGame.Folder, disk));

    /// <summary>The ids of the maps in the first slot.</summary>
    public static string[] Maps(MemoryDisk disk) =>
        [.. disk.Files("data/Slot1").Where(name => name.StartsWith("Module-"))
            .Select(name => name["Module-".Length..^".pp".Length]).Order()];

    /// <summary>Changes a record's XML, and leaves it unencrypted, as an editor would.</summary>
    public static void Edit(MemoryDisk disk, string path, Action<XElement> change)
    {
        _ = new World();        // the cipher asks a game for its key
        var record = XElement.Parse(StringHelper.Decrypt(Encoding.UTF8.GetString(disk.Read(path)[3..])));
        change(record);
        disk.Write(path, Encoding.UTF8.GetBytes(record.ToString()));
    }
}
