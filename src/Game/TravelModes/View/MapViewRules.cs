using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>Something on the screen that should stay in sight, and how much it would be missed.</summary>
public readonly record struct Obstacle(SKRect Area, float Weight);

/// <summary>Where the view leans, and where panels and arrows find room on a map. All lengths are canvas units, with y downwards.</summary>
public static class MapViewRules
{
    /// <summary>The share of the way from the ship to the middle of the map by which the view leans.</summary>
    const float LeanShare = .7f;

    /// <summary>The hub covers the left of the screen, so a map is in the middle when it lies this far to the right.</summary>
    const float BesideHub = 30;

    /// <summary>At any lean the ship's neighbours stay in sight, the panel has room, and the pin clears the title.</summary>
    static readonly SKRect leanLimits = new(-100, -34, 20, 20);

    /// <summary>Between these, counted from the middle of the screen, a place is clear of the hub and of the right edge.</summary>
    const float FirstClear = -130, LastClear = 210;

    /// <summary>What a thing gains before it leaves its spot for another; without it, it would flit between two equal ones.</summary>
    const float Inertia = .15f;

    /// <summary>From the ship to the middle of the view. At the rim of a map, half of the screen would otherwise be empty.</summary>
    /// <remarks>A map that fits beside the hub is kept there whole, however far that is.</remarks>
    public static SKPoint Lean(SKPoint toMiddleOfMap, float halfWidthOfMap)
    {
        var lean = Clamp(new(LeanShare * toMiddleOfMap.X - BesideHub, LeanShare * toMiddleOfMap.Y), leanLimits);
        var (least, most) = (toMiddleOfMap.X + halfWidthOfMap - LastClear, toMiddleOfMap.X - halfWidthOfMap - FirstClear);
        return least <= most ? new(Math.Clamp(lean.X, least, most), lean.Y) : lean;
    }

    /// <summary>Each obstacle that the box touches costs half of its weight, and the other half by the share that is hidden.</summary>
    public static float Cost(SKRect box, IEnumerable<Obstacle> obstacles) => obstacles.Sum(obstacle =>
        SKRect.Intersect(box, obstacle.Area) is { Width: > 0, Height: > 0 } hidden
            ? obstacle.Weight * (1 + hidden.Width * hidden.Height / (obstacle.Area.Width * obstacle.Area.Height)) / 2
            : 0);

    /// <summary>The number of the cheapest spot; the one that is taken stays unless another is clearly better.</summary>
    public static int Cheapest(float[] costs, int? taken) =>
        taken is { } own && costs[own] <= costs.Min() + Inertia ? own : Array.IndexOf(costs, costs.Min());

    /// <summary>The point of a frame that is nearest to a place outside of it, moved along the frame; clockwise is positive.</summary>
    public static SKPoint AlongFrame(SKRect frame, SKPoint place, float way)
    {
        var (near, wide, high) = (Clamp(place, frame) - frame.Location, frame.Width, frame.Height);
        var round = 2 * (wide + high);
        var start = place.Y <= frame.Top || place.X >= frame.Right ? near.X + near.Y : round - near.X - near.Y;
        var end = (start + way + round) % round;
        return end <= wide + high
            ? new(frame.Left + Math.Min(end, wide), frame.Top + Math.Max(0, end - wide))
            : new(frame.Left + Math.Max(0, round - end - high), frame.Top + Math.Min(round - end, high));
    }

    public static SKRect Around(SKPoint middle, float reach) => new(middle.X - reach, middle.Y - reach, middle.X + reach, middle.Y + reach);

    static SKPoint Clamp(SKPoint point, SKRect area) =>
        new(Math.Clamp(point.X, area.Left, area.Right), Math.Clamp(point.Y, area.Top, area.Bottom));
}
