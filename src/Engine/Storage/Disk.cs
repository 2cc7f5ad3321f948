namespace Engine.Storage;

/// <summary>The disk of the machine.</summary>
public sealed class Disk : IDisk
{
    /// <summary>Hundreds of times what a long campaign writes. More would only fill the memory.</summary>
    const long LongestFile = 64 << 20;

    /// <summary>Scanners and backups hold a file for a moment. This makes half a second.</summary>
    const int Tries = 26, MillisecondsBetween = 20;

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
        FileStream? opened = null;
        Patiently(path, () => opened = File.OpenRead(path));
        using var file = opened!;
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
        Patiently(path, () => File.Move(path, to, overwrite: true));        // not "to", which may be read in between
    }

    public void MoveFolder(string folder, string to)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
        Patiently(folder, () => Directory.Move(folder, to));        // on Windows one held file in it is enough
    }

    public void Delete(string path)
    {
        if (Directory.Exists(path)) Directory.Delete(path);
        else File.Delete(path);
    }

    /// <summary>Waits for whoever holds a file. What is missing is not waited for.</summary>
    void Patiently(string path, Action work)
    {
        for (var tries = stuck.Contains(path) ? 1 : Tries; ; tries--)
        {
            try
            {
                work();
                stuck.Remove(path);
                return;
            }
            catch (Exception held)
                when (DataFolder.IsDiskTrouble(held) && held is not (FileNotFoundException or DirectoryNotFoundException))
            {
                if (tries == 1)
                {
                    stuck.Add(path);
                    throw;
                }
                Thread.Sleep(MillisecondsBetween);
            }
        }
    }
}
