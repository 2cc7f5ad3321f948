namespace Engine.Storage;

/// <summary>What a game does with files. Tests bring disks that are full, or stop in the middle.</summary>
public interface IDisk
{
    /// <summary>Whether there is a file or a folder.</summary>
    bool Exists(string path);

    bool IsFolder(string path);

    /// <summary>The names of the files that lie directly in a folder.</summary>
    IReadOnlyList<string> Files(string folder);

    byte[] Read(string path);

    /// <summary>Comes back only when the content has reached the device, so that not even a power cut can take it.</summary>
    void Write(string path, byte[] content);

    /// <summary>Gives a file its new name in one indivisible step, also when another one has that name until then.</summary>
    void Move(string path, string to);

    void MoveFolder(string folder, string to);

    void Delete(string path);
}
