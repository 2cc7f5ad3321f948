using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>How all of a map is seen beside the hub. All lengths are canvas units, with y downwards.</summary>
public static class MapViewRules
{
    /// <summary>How much smaller than usual the ways of a map are shown. A small map is not made larger.</summary>
    /// <param name="ways">From the first place to the last, at the usual size.</param>
    /// <param name="place">What stands round each of them.</param>
    /// <param name="free">The room for all of that.</param>
    /// <param name="keepsPlaces">See <see cref="PlaceScale"/>.</param>
    public static float Scale(SKSize ways, SKSize place, SKSize free, bool keepsPlaces)
    {
        return Math.Min(1, Math.Min(Along(ways.Width, place.Width, free.Width), Along(ways.Height, place.Height, free.Height)));

        // With places: ways * scale + place * √scale = free.
        float Along(float way, float around, float room) => keepsPlaces
            ? MathF.Pow(2 * room / (around + MathF.Sqrt(around * around + 4 * way * room)), 2)
            : room / (way + around);
    }

    /// <summary>A place that need not fit the ground shrinks less than the ways: at 0.64 of these it still has 0.8 of its size.</summary>
    public static float PlaceScale(float scale, bool keepsPlaces) => keepsPlaces ? MathF.Sqrt(scale) : scale;

    /// <summary>The way from the ship to the middle of the view, for the map to lie in the middle of the free part.</summary>
    /// <param name="map">Seen from the ship.</param>
    /// <param name="free">Seen from the middle of the view.</param>
    public static SKPoint Lean(SKRect map, SKRect free) => new(map.MidX - free.MidX, map.MidY - free.MidY);

    /// <summary>
    /// The same for a map of which not all is known. One that is larger than the free part is seen from the ship to all sides, but
    /// not further than the known part goes.
    /// </summary>
    public static SKPoint LeanWithin(SKRect known, SKRect free)
    {
        return new(Along(known.Left - free.Left, known.Right - free.Right, free.MidX),
            Along(known.Top - free.Top, known.Bottom - free.Bottom, free.MidY));

        static float Along(float least, float most, float middle) => least > most ? (least + most) / 2 : Math.Clamp(-middle, least, most);
    }

    /// <summary>Corrects a lean of the view, so that the ship stays inside the free part, however large the zoom makes it.</summary>
    public static SKPoint KeepInside(SKPoint lean, SKRect place, SKRect free)
    {
        return new(
            Along(lean.X, place.Right - free.Right, place.Left - free.Left),
            Along(lean.Y, place.Bottom - free.Bottom, place.Top - free.Top));

        static float Along(float way, float least, float most) => Math.Max(least, Math.Min(way, most));
    }
}
