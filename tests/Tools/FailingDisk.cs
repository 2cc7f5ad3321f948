using Engine.Storage;

namespace Tests;

/// <summary>A disk that loses its power in the middle of a save, has no room left, or is used by others, too.</summary>
sealed class FailingDisk(IDisk disk) : IDisk
{
    public sealed class PowerCut : Exception;

    /// <summary>How many more steps the power lasts: a file begun, half written, flushed, swapped.</summary>
    public int StepsLeft { get; set; } = int.MaxValue;

    public bool Full { get; set; }

    /// <summary>A folder that may neither be read nor changed.</summary>
    public string? Locked { get; set; }

    /// <summary>A folder that can only be read.</summary>
    public string? Sealed { get; set; }

    /// <summary>A file that another program is reading: nothing can take its place.</summary>
    public string? Held { get; set; }

    /// <summary>A file that another program keeps to itself.</summary>
    public string? Shut { get; set; }

    public bool Exists(string path) => !path.StartsWith(Locked + "/") && disk.Exists(path);

    public bool IsFolder(string path) => disk.IsFolder(path);

    public IReadOnlyList<string> Files(string folder) => folder == Locked ? throw new UnauthorizedAccessException() : disk.Files(folder);

    public byte[] Read(string path) => path == Shut ? throw new IOException("It is being used by another process.") : disk.Read(path);

    public void Write(string path, byte[] content)
    {
        if (path.StartsWith(Sealed + "/")) throw new UnauthorizedAccessException("Access to the path is denied.");
        Step(() => disk.Write(path, []));
        Step(() => disk.Write(path, content[..(content.Length / 2)]));
        if (Full) throw new IOException("No space left on device");
        Step(() => disk.Write(path, content));
    }

    public void Move(string path, string to) =>
        Step(() => disk.Move(path, to == Held ? throw new UnauthorizedAccessException("Access to the path is denied.") : to));

    public void MoveFolder(string folder, string to) => Step(() => disk.MoveFolder(folder, to));

    public void Delete(string path) => Step(() => disk.Delete(path));

    void Step(Action work)
    {
        if (StepsLeft-- <= 0) throw new PowerCut();
        work();
    }
}
