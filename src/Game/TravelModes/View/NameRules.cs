using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>
/// Where the name of a place hides least of a map and still seems to be its own: below it if there is room, else beside it, and
/// only then above. All lengths are canvas units, with y downwards.
/// </summary>
public static class NameRules
{
    /// <summary>From one spot to the next, and how far they reach. To the sides it is that much more than half the name's width.</summary>
    const float Step = 2, Up = 60, Down = 16, Aside = 20;

    /// <summary>What each unit away from the usual spot costs, and each unit between the name and its place.</summary>
    const float AsideCost = .002f, DownCost = .002f, UpCost = .006f, GapCost = .02f;

    /// <summary>What a name gains before it leaves its spot for another; without it, it would flit between two equal ones.</summary>
    const float Inertia = .03f;

    /// <summary>No name is longer.</summary>
    const float Widest = 84;

    /// <summary>The ways from the usual spot to all others, with the nearest first.</summary>
    static readonly SKPoint[] spots =
    [
        .. from x in Spots(-Widest / 2 - Aside, Widest / 2 + Aside)
           from y in Spots(-Up, Down)
           let spot = new SKPoint(x, y)
           orderby WayCost(spot)
           select spot,
    ];

    /// <summary>The way from the usual spot of a name to its best one.</summary>
    /// <param name="letters">What it takes at the usual spot, in the middle below its place.</param>
    /// <param name="place">What its place takes. The part beside and below the usual spot doesn't count.</param>
    /// <param name="obstacles">Each costs as much of its weight as it takes of the name.</param>
    /// <param name="taken">Where it is now; it stays there unless another spot is clearly better.</param>
    public static SKPoint Spot(SKRect letters, SKRect place, ReadOnlySpan<Obstacle> obstacles, SKPoint? taken)
    {
        place.Bottom = letters.Top;
        var aside = letters.Width / 2 + Aside;
        var reach = new SKRect(letters.Left - aside, letters.Top - Up, letters.Right + aside, letters.Bottom + Down);
        Span<Obstacle> near = stackalloc Obstacle[obstacles.Length];
        var count = 0;
        foreach (var obstacle in obstacles)
            if (obstacle.Area.IntersectsWith(reach)) near[count++] = obstacle;
        near = near[..count];

        var best = SKPoint.Empty;
        var least = float.MaxValue;
        if (taken is { } own && Math.Abs(own.X) <= aside) (best, least) = (own, Cost(own, letters, place, near) - Inertia);
        foreach (var spot in spots)
        {
            if (WayCost(spot) >= least) break;
            if (Math.Abs(spot.X) > aside) continue;
            var cost = Cost(spot, letters, place, near);
            if (cost < least) (best, least) = (spot, cost);
        }
        return best;
    }

    static float Cost(SKPoint spot, SKRect letters, SKRect place, ReadOnlySpan<Obstacle> obstacles)
    {
        letters.Offset(spot);
        var gap = new SKPoint(
            Math.Max(0, Math.Max(place.Left - letters.Right, letters.Left - place.Right)),
            Math.Max(0, Math.Max(place.Top - letters.Bottom, letters.Top - place.Bottom)));
        var cost = WayCost(spot) + gap.Length * GapCost;
        foreach (var (area, weight) in obstacles)
            if (SKRect.Intersect(letters, area) is { Width: > 0, Height: > 0 } hidden)
                cost += weight * hidden.Width * hidden.Height / (letters.Width * letters.Height);
        return cost;
    }

    static float WayCost(SKPoint spot) => Math.Abs(spot.X) * AsideCost + Math.Max(spot.Y * DownCost, -spot.Y * UpCost);

    static IEnumerable<float> Spots(float from, float to)
    {
        for (var at = MathF.Ceiling(from / Step) * Step; at <= to; at += Step) yield return at;
    }
}
