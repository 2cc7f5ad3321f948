using System.Collections.Frozen;
using System.Collections.Immutable;
using System.Xml.Linq;
using Engine.Content;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Reads the files in which pictures are drawn, from the back to the front.</summary>
/// <remarks><code>
/// Colour  name value                          a colour that whoever shows the picture may replace; fills call it "$name"
/// Part    d fill [line] [depth] [under="0"]   a solid thing; under="0" keeps the light of the table away from it
/// Mass    d fill [depth]                      a solid thing of the scenery, without ink
/// Haze    d fill [opacity]                    a colour that thins out towards its rim
/// Flat    d fill [opacity] [line]             one plain area
/// Line    d fill [width] [opacity]            a stroke
/// Glow    d fill [blur]                       a light
/// Group   [name] [x] [y] [scale] [turn]       shapes that move together; with scale="0" they wait to be shown
/// Use     picture [x] [y] [scale] [colour]    another picture, with colours of its own replaced: skin="#d99a6c"
/// Anchor  name x y                            a point by which other pieces find their place
/// </code></remarks>
/// <param name="other">Answers the other pictures that a picture is put together from.</param>
public sealed class PictureReader(Func<string, Picture?> other)
{
    Palette palette = Palette.Empty;

    public Picture Read(XElement root)
    {
        foreach (var colour in root.Elements("Colour"))
            palette = palette.With(colour.Need("name"), ReadFill(colour, "value").First(palette));
        var anchors = root.Descendants("Anchor").ToFrozenDictionary(anchor => anchor.Need("name"), ReadPlace);
        return new(new(root.Float("width"), root.Float("height")), ReadShapes(root), palette, anchors)
        {
            SideMargin = root.Float("sides", Picture.Margin),
        };
    }

    ImmutableArray<Shape> ReadShapes(XElement parent) =>
        [.. parent.Elements().Where(element => element.Name.LocalName is not ("Colour" or "Anchor")).Select(ReadShape)];

    Shape ReadShape(XElement shape) => shape.Name.LocalName switch
    {
        "Part" => new Part(ReadOutline(shape), ReadFill(shape), shape.Float("line", 3.4f),
            shape.Float("depth", 7), shape.Text("under") != "0"),
        "Mass" => new Mass(ReadOutline(shape), ReadFill(shape), shape.Float("depth", 10)),
        "Haze" => new Haze(ReadOutline(shape), ReadFill(shape), shape.Float("opacity", 1)),
        "Flat" => new Flat(ReadOutline(shape), ReadFill(shape), shape.Float("opacity", 1), shape.Float("line")),
        "Line" => new Stroke(ReadOutline(shape), ReadFill(shape), shape.Float("width", 3), shape.Float("opacity", 1)),
        "Glow" => new Glow(ReadOutline(shape), ReadFill(shape), shape.Float("blur", 5)),
        "Group" => new Group(ReadShapes(shape), ReadPlace(shape), shape.Float("scale", 1),
            shape.Float("turn"), shape.Text("name") is { Length: > 0 } group ? group : null),
        "Use" => new Group([ReadInset(shape)], ReadPlace(shape), shape.Float("scale", 1)),
        var name => throw shape.Fault($"a picture has no <{name}>"),
    };

    Inset ReadInset(XElement use)
    {
        var name = use.Need("picture");
        var colours = use.AttributeNames().Except(["picture", "x", "y", "scale"]);
        return new(other(name) ?? throw use.Fault($"there is no picture \"{name}\""),
            colours.ToImmutableDictionary(colour => colour, colour => ReadFill(use, colour)));
    }

    Fill ReadFill(XElement shape, string attribute = "fill")
    {
        try
        {
            var fill = Fill.Parse(shape.Need(attribute));
            return fill.Names.FirstOrDefault(name => !palette.Has(name)) is { } unknown
                ? throw shape.Fault($"the picture names no colour \"{unknown}\"")
                : fill;
        }
        catch (FormatException fault)
        {
            throw shape.Fault(fault.Message);
        }
    }

    static Outline ReadOutline(XElement shape) => new(shape.Need("d"));

    static SKPoint ReadPlace(XElement shape) => new(shape.Float("x"), shape.Float("y"));
}
