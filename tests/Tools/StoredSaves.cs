using Engine.Storage;

namespace Tests;

/// <summary>The data folders in tests/saves, each named after the version that wrote it.</summary>
static class StoredSaves
{
    /// <summary>The first evening: three heroes and one map.</summary>
    public const string Early = "1.0.7";

    /// <summary>After the credits and all class missions, in a town of the last planet, with a hunt running.</summary>
    public const string Late = "1.0.7-late";

    public static MemoryDisk Disk(string name)
    {
        var (disk, folder) = (new MemoryDisk(), Path.Combine(AppContext.BaseDirectory, "saves", name));
        foreach (var file in Directory.GetFiles(folder, "*.pp", SearchOption.AllDirectories))
            disk.Write($"{HeadlessGame.Folder}/{Path.GetRelativePath(folder, file).Replace('\\', '/')}", File.ReadAllBytes(file));
        return disk;
    }

    /// <summary>The ids of the maps in the first slot.</summary>
    public static string[] Maps(MemoryDisk disk) =>
        [.. disk.Files("data/Slot1").Where(name => name.StartsWith("Module-"))
            .Select(name => name["Module-".Length..^".pp".Length]).Order()];
}
