using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>How all of a map is seen beside the hub. All lengths are canvas units, with y downwards.</summary>
public static class MapViewRules
{
    /// <summary>How much smaller than usual a map is shown. A small one is not made larger.</summary>
    public static float Scale(SKSize map, SKSize free) => Math.Min(1, Math.Min(free.Width / map.Width, free.Height / map.Height));

    /// <summary>From the ship to the middle of the view, for the map to lie in the middle of the free part.</summary>
    /// <param name="map">Seen from the ship.</param>
    /// <param name="free">Seen from the middle of the view.</param>
    public static SKPoint Lean(SKRect map, SKRect free) => new(map.MidX - free.MidX, map.MidY - free.MidY);
}
