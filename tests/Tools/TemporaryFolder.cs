using Engine.Content;

namespace Tests;

/// <summary>A folder on the real disk that is gone with its test.</summary>
sealed class TemporaryFolder : IDisposable
{
    public string Root { get; } = Directory.CreateTempSubdirectory("drovenar-").FullName;

    /// <summary>What lies there now, as a game would find it.</summary>
    public ContentFolder Content => new(Root);

    public void Write(string name, string text)
    {
        var place = Path.Combine(Root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        File.WriteAllText(place, text);
    }

    public void Dispose() => Directory.Delete(Root, recursive: true);
}
