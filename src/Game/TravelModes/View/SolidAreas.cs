using System.Collections.Concurrent;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>Remembers what is seen of a picture without its clear margin, which takes a while to find out.</summary>
public static class SolidAreas
{
    static readonly ConcurrentDictionary<Picture, SKRect> measured = new(ReferenceEqualityComparer.Instance);

    public static SKRect Of(Picture picture) => measured.GetOrAdd(picture, unknown => unknown.MeasureSolidArea());

    /// <summary>In the units of the node.</summary>
    public static SKRect Of(PictureNode node)
    {
        var scale = node.Size.Width / node.Picture!.Size.Width;
        return SKMatrix.CreateScale(scale, scale).MapRect(Of(node.Picture));
    }
}
