using Engine.Content;
using Engine.Flow;
using Engine.Scene;

namespace Tests;

/// <summary>A folder on the real disk that is gone with its test.</summary>
sealed class TemporaryFolder : IDisposable
{
    public string Root { get; } = Directory.CreateTempSubdirectory("drovenar-").FullName;

    /// <summary>What lies there now, as a game would find it.</summary>
    public ContentFolder Content => new(Root);

    public static TemporaryFolder WithShippedContent()
    {
        var folder = new TemporaryFolder();
        foreach (var file in ContentFolder.Shipped.Files)
        {
            using var source = file.Open();
            using var copy = File.Create(folder.Prepare(file.Name));
            source.CopyTo(copy);
        }
        return folder;
    }

    public void Write(string name, string text) => File.WriteAllText(Prepare(name), text);

    /// <summary>Writes a story, and has the running game take its stories from this folder.</summary>
    public void WriteStory(string id, string blocks)
    {
        Write(StoryManager.PathOf(id) + ".xml", $"<Flowchart>{blocks}</Flowchart>");
        World.Current.Get<Flowcharts>().Content = Content;
    }

    public void Dispose() => Directory.Delete(Root, recursive: true);

    string Prepare(string name)
    {
        var place = Path.Combine(Root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        return place;
    }
}
