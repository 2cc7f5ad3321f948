/*
 * Keeps files in one flat map from full path to bytes, where a folder exists only as the start of
 * some file's path, so it goes with its last file.
 */
namespace Engine.Storage;

/// <summary>A disk that forgets when the program ends: for games that nobody is going to continue.</summary>
public sealed class MemoryDisk : IDisk
{
    readonly SortedDictionary<string, byte[]> files = new(StringComparer.Ordinal);

    public IEnumerable<string> Paths => files.Keys;

    public bool Exists(string path) =>
        files.ContainsKey(path) || IsFolder(path);

    public bool IsFolder(string path) => files.Keys.Any(file => file.StartsWith(path + "/", StringComparison.Ordinal));

    /// <summary>
    /// With "data/a" and "data/b/c" stored, "data" gives only "a". The list is complete before it
    /// is returned, so MoveFolder can change the map while looping over it.
    /// </summary>
    public IReadOnlyList<string> Files(string folder) =>
        [.. files.Keys.Where(file => file.StartsWith(folder + "/", StringComparison.Ordinal))
            .Select(file => file[(folder.Length + 1)..]).Where(name => !name.Contains('/'))];

    public byte[] Read(string path) => files.TryGetValue(path, out var content) ? content : throw new FileNotFoundException(null, path);

    public void Write(string path, byte[] content) => files[path] = content;

    public void Move(string path, string to)
    {
        // A missing source throws in Read, before the target is replaced.
        files[to] = Read(path);
        files.Remove(path);
    }

    public void MoveFolder(string folder, string to)
    {
        foreach (var name in Files(folder)) Move($"{folder}/{name}", $"{to}/{name}");
    }

    public void Delete(string path) => files.Remove(path);
}
