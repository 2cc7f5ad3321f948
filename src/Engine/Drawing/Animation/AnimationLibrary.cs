using System.Collections.Concurrent;
using System.Xml.Linq;
using Engine.Content;

namespace Engine.Drawing;

/// <summary>
/// Every animation by its path below "animations/". One that says like="..." moves through the same states as the
/// other, with clips of its own in place of those of the same name.
/// </summary>
public sealed class AnimationLibrary(ContentFolder content)
{
    static readonly Lazy<AnimationLibrary> shipped = new(() => new(ContentFolder.Shipped));

    readonly ConcurrentDictionary<string, Animation?> animations = new();

    /// <summary>The animations that come with the game.</summary>
    public static AnimationLibrary Shipped => shipped.Value;

    /// <summary>The animation at exactly this path, or none.</summary>
    /// <exception cref="ContentException">The file is there, but not as an animation must be.</exception>
    public Animation? Find(string path) => animations.GetOrAdd(path, _ =>
    {
        if (Root(path) is not { } root) return null;
        var files = new List<XElement> { root };
        while (files[0].Text("like") is { Length: > 0 } like)
        {
            var other = Root(like) ?? throw files[0].Fault($"there is no animation \"{like}\"");
            if (files.Exists(file => file.BaseUri == other.BaseUri)) throw files[0].Fault($"\"{like}\" is like itself");
            files.Insert(0, other);
        }
        return new AnimationReader([.. files]).Read(path);
    });

    XElement? Root(string path) => content.Find("animations/" + path)?.ReadXml();
}
