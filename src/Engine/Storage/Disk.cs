namespace Engine.Storage;

/// <summary>The disk of the machine.</summary>
public sealed class Disk : IDisk
{
    /// <summary>Hundreds of times what a long campaign writes. More would only fill the memory.</summary>
    const long LongestFile = 64 << 20;

    /// <summary>Scanners and backups hold a file for a moment. This makes half a second.</summary>
    const int TriesToMove = 26, MillisecondsBetween = 20;

    /// <summary>Files that were waited for in vain. Nobody waits for them again, because the game stands still meanwhile.</summary>
    readonly HashSet<string> stuck = [];

    public bool Exists(string path) => Path.Exists(path);

    public bool IsFolder(string path) => Directory.Exists(path);

    public IReadOnlyList<string> Files(string folder) =>
        Directory.Exists(folder)
            ? [.. Directory.EnumerateFiles(folder).Select(path => Path.GetFileName(path)!).Order(StringComparer.Ordinal)]
            : [];

    public byte[] Read(string path)
    {
        using var file = File.OpenRead(path);
        if (file.Length > LongestFile) throw new IOException($"{path} is too long to be read.");
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    public void Write(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.Delete(path);      // a link that came with somebody's save would lead to another file
        using var file = File.Create(path);
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    public void Move(string path, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        for (var tries = stuck.Add(to) ? TriesToMove : 1; stuck.Contains(to); tries--)
        {
            try
            {
                File.Move(path, to, overwrite: true);
                stuck.Remove(to);
            }
            catch (Exception held) when (tries > 1 && DataFolder.IsDiskTrouble(held))
            {
                Thread.Sleep(MillisecondsBetween);
            }
        }
    }

    public void MoveFolder(string folder, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        Directory.Move(folder, to);
    }

    public void Delete(string path)
    {
        if (Directory.Exists(path)) Directory.Delete(path);
        else File.Delete(path);
    }
}
