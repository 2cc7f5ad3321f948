using Engine.Scene;

namespace Engine.Storage;

/// <summary>A file as it is going to be.</summary>
public sealed record NewFile(string Path, byte[] Content);

/// <summary>A file that stayed as it was, and why.</summary>
public sealed record Unsaved(string Path, Exception Reason);

/// <summary>
/// Where a game keeps what must still be there tomorrow. A game whose host gives it no folder keeps everything in
/// memory, so that no test and no tool can ever touch a player's saves.
/// </summary>
public sealed class DataFolder(string root, IDisk disk) : WorldService
{
    public DataFolder() : this("data", new MemoryDisk()) { }

    public DataFolder(string root) : this(root, new Disk()) { }

    public string Root => root;

    public IDisk Disk => disk;

    /// <summary>The player's own folder for a game, unless the environment names another one (GAME_DATA).</summary>
    public static string PlaceOf(string game) =>
        Environment.GetEnvironmentVariable(game.ToUpperInvariant() + "_DATA") is { Length: > 0 } moved
            ? Path.GetFullPath(moved)
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify), game);

    /// <summary>
    /// Replaces files together. All new ones reach the disk before the first old one goes, so that whatever happens
    /// each file is whole, old or new. Answers those that stayed as they were. What already says the same is left
    /// alone, because waiting for the device is what takes the time.
    /// </summary>
    public IReadOnlyList<Unsaved> Save(params IReadOnlyList<NewFile> files)
    {
        files = [.. files.Where(file => !SaysTheSame(file))];
        foreach (var file in files)
        {
            try
            {
                disk.Write(Draft(file), file.Content);
            }
            catch (Exception reason) when (IsDiskTrouble(reason))
            {
                foreach (var draft in files) Try(() => disk.Delete(Draft(draft)));
                return [.. files.Select(unsaved => new Unsaved(unsaved.Path, reason))];
            }
        }
        var failed = new List<Unsaved>();
        foreach (var file in files)
            if (Try(() => disk.Move(Draft(file), file.Path)) is { } reason) failed.Add(new(file.Path, reason));
        return failed;
    }

    /// <summary>Moves a folder away. Where it cannot go in one piece, it is emptied only after all of it was copied.</summary>
    public void MoveFolder(string folder, string to)
    {
        if (Try(() => disk.MoveFolder(folder, to)) == null) return;
        CopyFolder(folder, to);
        foreach (var name in disk.Files(folder)) disk.Delete($"{folder}/{name}");
    }

    public void CopyFolder(string folder, string to)
    {
        foreach (var name in disk.Files(folder)) disk.Write($"{to}/{name}", disk.Read($"{folder}/{name}"));
    }

    /// <summary>The content of a file, or null when it cannot be read.</summary>
    public byte[]? TryRead(string path)
    {
        byte[]? content = null;
        Try(() => content = disk.Read(path));
        return content;
    }

    /// <summary>Whether a folder has a file with this content, among those whose names begin with the prefix.</summary>
    public bool HasCopy(string folder, string prefix, byte[] content)
    {
        IReadOnlyList<string> names = [];
        Try(() => names = disk.Files(folder));
        return names.Any(name => name.StartsWith(prefix, StringComparison.Ordinal) && SaysTheSame(new($"{folder}/{name}", content)));
    }

    /// <summary>Trouble that a player can have with a disk; everything else is ours.</summary>
    public static bool IsDiskTrouble(Exception error) => error is IOException or UnauthorizedAccessException;

    bool SaysTheSame(NewFile file) => disk.Exists(file.Path) && TryRead(file.Path) is { } old && old.SequenceEqual(file.Content);

    static string Draft(NewFile file) => file.Path + "-save";

    static Exception? Try(Action work)
    {
        try
        {
            work();
            return null;
        }
        catch (Exception error) when (IsDiskTrouble(error))
        {
            return error;
        }
    }
}
