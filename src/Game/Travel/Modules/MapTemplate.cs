using System.Collections.Concurrent;
using System.Xml.Linq;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.TravelSystem;

/// <summary>
/// Something that can be put on a map, as an &lt;Object&gt; describes it: pictures, further objects, and components by the
/// names of their classes.
/// </summary>
public sealed class MapTemplate(XElement element)
{
    /// <summary>A picture without a word on it stands on the first of these anchors that it has, or else on its middle.</summary>
    static readonly string[] usualAnchors = ["foot", "heart", "middle"];

    public string Name { get; } = element.Need("name");
    public XElement Element => element;

    /// <summary>A copy for reading its values. It never comes to life.</summary>
    public SceneObject Sample => field ??= Build();

    /// <summary>A new copy that is not in the scene yet.</summary>
    public SceneObject Build() => Fill(new SceneObject(), element);

    static T Fill<T>(T item, XElement element) where T : SceneObject
    {
        item.Name = element.Text("name");
        item.Position = new(element.Float("x"), element.Float("y"), element.Float("z"));
        item.Active = !element.Flag("hidden");
        foreach (var child in element.Elements())
        {
            if (child.Name == "Object") item.AddChild(Fill(new SceneObject(), child));
            else if (child.Name == "Picture") item.AddChild(Fill(ReadPicture(child), child));
            else if (!(child.Name == "Colour" && item is Billboard) && !AuthoredComponents.TryAdd(item, child))
                throw child.Fault($"a map object has no <{child.Name}>");
        }
        return item;
    }

    static Billboard ReadPicture(XElement element)
    {
        var picture = MapPictures.Find(element);
        var scale = element.Float("scale", 1);
        var anchor = element.Text("anchor", Array.Find(usualAnchors, picture.Anchors.ContainsKey) ?? "");
        if (anchor != "" && !picture.Anchors.ContainsKey(anchor)) throw element.Fault($"the picture has no anchor \"{anchor}\"");

        var billboard = element.Flag("ship")
            ? new ShipModel((picture, scale))
            : Billboard.Of(picture, scale, anchor == "" ? null : anchor, element.Float("ink"));
        billboard.SortingOrder = (int)element.Choice("layer", billboard is ShipModel ? MapLayer.Ships : MapLayer.Things);
        billboard.Flat = element.Flag("flat");
        billboard.KeepsSize = element.Flag("keepsSize");
        billboard.Angle = element.Float("turn");
        billboard.Touchable = element.Flag("touchable");
        billboard.Margin = Gap.Huge;

        var node = billboard.GetBelow<PictureNode>()!;
        node.Mirrored = element.Flag("mirrored");
        if (element.Text("animation") is { Length: > 0 } name)
        {
            var animation = AnimationLibrary.Shipped.Find(name) ?? throw element.Fault($"there is no animation \"{name}\"");
            billboard.Add(new Animator { View = node.View, Animation = animation });
        }
        return billboard;
    }

    /// <summary>Textures hang on the picture, so that a hundred tiles in the same colours have to be the same picture.</summary>
    static class MapPictures
    {
        static readonly ConcurrentDictionary<string, Picture> recoloured = new();

        public static Picture Find(XElement element)
        {
            var path = element.Need("path");
            var picture = PictureLibrary.Shipped.Find(path) ?? throw element.Fault($"there is no picture \"{path}\"");
            var colours = element.Elements("Colour").Select(colour => (Name: colour.Need("name"), Value: Read(colour))).ToArray();
            return colours.Length == 0 ? picture : recoloured.GetOrAdd(path + string.Concat(colours),
                _ => colours.Aggregate(picture, (painted, colour) => painted.With(colour.Name, colour.Value)));

            SKColor Read(XElement colour)
            {
                var name = colour.Need("name");
                if (!picture.Palette.Has(name)) throw colour.Fault($"the picture names no colour \"{name}\"");
                return SKColor.TryParse(colour.Need("value"), out var value) ? value : throw colour.Fault("its value is no colour");
            }
        }
    }
}
