using System.Collections.Concurrent;
using System.Collections.Frozen;
using System.Collections.Immutable;
using Engine.Content;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Every picture by its path below "pictures/", such as "heads/Human-Buddy".
/// Each is read once and shared by all who show it.
/// </summary>
public sealed class PictureLibrary(ContentFolder content)
{
    const string Folder = "pictures/";

    static readonly Lazy<PictureLibrary> shipped = new(() => new(ContentFolder.Shipped));

    readonly ConcurrentDictionary<string, Picture?> pictures = new();

    /// <summary>The pictures that come with the game.</summary>
    public static PictureLibrary Shipped => shipped.Value;

    /// <summary>The picture at exactly this path, or none.</summary>
    /// <exception cref="ContentException">The file is there, but not as a picture must be.</exception>
    public Picture? Find(string path) => Find(path, users: []);

    /// <summary>A picture without which there is nothing to show.</summary>
    public Picture Need(string path) => Find(path) ?? throw new ArgumentException($"There is no picture \"{path}\".");

    /// <summary>The paths of all drawings in a folder and the folders below it.</summary>
    public IEnumerable<string> Paths(string folder = "") => content.All(Folder + folder).Select(file => file.Path[Folder.Length..]);

    /// <param name="users">The pictures that are being read and wait for this one.</param>
    Picture? Find(string path, ImmutableList<string> users) => pictures.GetOrAdd(path, Read, users);

    Picture? Read(string path, ImmutableList<string> users)
    {
        if (content.Find(Folder + path) is { } drawing)
        {
            var root = drawing.ReadXml();
            if (users.Contains(path)) throw root.Fault($"\"{path}\" uses itself");
            return new PictureReader(other => Find(other, users.Add(path))).Read(root);
        }
        if (content.Find(Folder + path, ".png") is not { } file)
            return null;
        using var stream = file.Open();
        var image = SKImage.FromEncodedData(stream) ?? throw new ContentException(file.Name, 1, "this is no PNG picture");
        return new(image.Info.Size, [new BitmapShape(image)], Palette.Empty, FrozenDictionary<string, SKPoint>.Empty);
    }
}
