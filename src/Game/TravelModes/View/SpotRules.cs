using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>Something on the screen that should stay in sight, and how much it would be missed.</summary>
public readonly record struct Obstacle(SKRect Area, float Weight);

/// <summary>A panel that looks for a spot beside its place, and the part of the screen in which it has to stay.</summary>
/// <param name="Place">The middle of the place.</param>
/// <param name="Away">From there to the panel.</param>
/// <param name="Size">That of the panel.</param>
/// <param name="Free">Where it may lie.</param>
/// <param name="AtLeft">Of two sides that are as good, it takes the left one.</param>
/// <param name="Ship">What hovers beside the place. The panel keeps off it, and its tail doesn't cross it.</param>
public readonly record struct PanelRoom(SKPoint Place, float Away, SKSize Size, SKRect Free, bool AtLeft, SKRect Ship = default);

/// <summary>Where panels and arrows hide least of a map. All lengths are canvas units, with y downwards.</summary>
public static class SpotRules
{
    /// <summary>What a thing gains before it leaves its spot for another; without it, it would flit between two equal ones.</summary>
    const float Inertia = .15f;

    /// <summary>Of two panel spots that hide the same, the earlier one is taken.</summary>
    const float RankCost = .005f;

    /// <summary>Each unit of the tail that leads back to its place costs that much. A long one crosses half the map.</summary>
    const float TailCost = .02f;

    /// <summary>A corner of a place may be hidden; whoever loses more of it looks for it.</summary>
    const float Corner = .1f, LossCost = 2;

    /// <summary>How bad it is to cover the ship, or to draw the tail across it.</summary>
    const float ShipCost = 7, CrossingCost = .3f;

    /// <summary>An arrow tries this many spots to either side along the edge, this far apart; each step costs that much.</summary>
    const int ArrowsASide = 12;
    const float ArrowStep = 6, StepCost = .05f;

    /// <summary>From the middle of an arrow's badge to what it covers, and the same for what it seems to point at.</summary>
    public const float ArrowReach = 13;
    const float AimReach = 8;

    /// <summary>A place that lies in front of an arrow seems to be meant, which is nearly as bad as to hide it.</summary>
    const float AheadShare = .6f;

    /// <summary>The side that the panel prefers is the right one, unless its room says otherwise.</summary>
    enum Side { Preferred, Opposite, Below, Above }

    /// <summary>The sides of its place on which a panel may lie, and how far it moves along each to keep other places free.</summary>
    static readonly (Side Side, float Shift)[] sides =
    [
        .. from shift in (float[])[0, -5, 5, -10, 10, -15, 15, -20, 20, -25, 25, -30, 30, -35, 35, -40, 40, -45, 45, -50, 50, -55, 55]
           from side in (Side[])[Side.Preferred, Side.Opposite]
           select (side, shift),
        .. from shift in (float[])[0, -6, 6, -12, 12, -18, 18, -24, 24, -30, 30, -36, 36, -42, 42, -48, 48, -54, 54, -60, 60, -66, 66]
           from side in (Side[])[Side.Below, Side.Above]
           select (side, shift),
    ];

    /// <summary>How much further away from its place a panel tries all of that again.</summary>
    static readonly float[] steps = [0, 4, 8, 12, 17, 22, 28, 34];

    /// <summary>How far in front of an arrow something still seems to be meant.</summary>
    static readonly float[] ahead = [26, 44];

    /// <summary>The number of the spot at which a panel hides least.</summary>
    /// <param name="taken">Where it is now; it stays there unless another spot is clearly better.</param>
    public static int Panel(PanelRoom room, ReadOnlySpan<Obstacle> obstacles, int? taken)
    {
        Span<float> costs = stackalloc float[steps.Length * sides.Length];
        var least = float.MaxValue;
        for (var spot = 0; spot < costs.Length; spot++)
        {
            var area = PanelArea(room, spot);
            var root = Clamp(room.Place, area);
            var tail = SKPoint.Distance(room.Place, root) - room.Away;
            var cost = spot * RankCost + Math.Max(0, tail) * TailCost + ShipCost * HiddenShare(area, room.Ship);
            if (Crosses(room.Place, root, room.Ship)) cost += CrossingCost;
            foreach (var (place, weight) in obstacles)
            {
                if (cost > least + Inertia) break;      // it will not be taken, and most spots are sorted out here
                var hidden = HiddenShare(area, place);
                cost += weight * hidden + (hidden > Corner ? LossCost : 0);
            }
            costs[spot] = cost;
            least = Math.Min(least, cost);
        }
        return Cheapest(costs, taken);
    }

    /// <summary>What a panel covers at one of its spots.</summary>
    public static SKRect PanelArea(PanelRoom room, int spot)
    {
        var (side, shift) = sides[spot % sides.Length];
        var (size, free) = (room.Size, room.Free);
        var away = room.Away + steps[spot / sides.Length];
        var (beside, below) = (away + size.Width / 2, away + size.Height / 2);
        if (room.AtLeft) beside = -beside;
        var way = side switch
        {
            Side.Preferred => new SKPoint(beside, shift),
            Side.Opposite => new SKPoint(-beside, shift),
            Side.Below => new SKPoint(shift, below),
            _ => new SKPoint(shift, -below),
        };
        var corner = room.Place + way - new SKPoint(size.Width / 2, size.Height / 2);
        return SKRect.Create(Clamp(corner, new(free.Left, free.Top, free.Right - size.Width, free.Bottom - size.Height)), size);
    }

    /// <summary>How far along the frame an arrow stands from the point that is nearest to its place.</summary>
    /// <param name="own">The place itself, which may be half in sight. It may lie ahead, but not below the arrow.</param>
    /// <param name="taken">How far it stands away from there now.</param>
    public static float Arrow(SKRect frame, SKPoint place, Obstacle own, ReadOnlySpan<Obstacle> others, float? taken)
    {
        Span<float> costs = stackalloc float[2 * ArrowsASide + 1];
        for (var spot = 0; spot < costs.Length; spot++)
        {
            var middle = AlongFrame(frame, place, (spot - ArrowsASide) * ArrowStep);
            var badge = Around(middle, ArrowReach);
            var forward = SKPoint.Normalize(place - middle);
            costs[spot] = StepCost * Math.Abs(spot - ArrowsASide) + Cost(badge, others) + Cost(badge, [own]);
            foreach (var way in ahead)
                costs[spot] += AheadShare * Cost(Around(middle + new SKPoint(forward.X * way, forward.Y * way), AimReach), others);
        }
        return (Cheapest(costs, (int?)(taken / ArrowStep) + ArrowsASide) - ArrowsASide) * ArrowStep;
    }

    /// <summary>The point of a frame that is nearest to a place outside of it, moved along the frame; clockwise is positive.</summary>
    public static SKPoint AlongFrame(SKRect frame, SKPoint place, float way)
    {
        var near = Clamp(place, frame) - frame.Location;
        var wide = frame.Width;
        var high = frame.Height;
        var round = 2 * (wide + high);
        var start = place.Y <= frame.Top || place.X >= frame.Right ? near.X + near.Y : round - near.X - near.Y;
        var end = (start + way + round) % round;
        return end <= wide + high
            ? new(frame.Left + Math.Min(end, wide), frame.Top + Math.Max(0, end - wide))
            : new(frame.Left + Math.Max(0, round - end - high), frame.Top + Math.Min(round - end, high));
    }

    public static SKRect Around(SKPoint middle, float reach) => new(middle.X - reach, middle.Y - reach, middle.X + reach, middle.Y + reach);

    /// <summary>Each obstacle costs as much of its weight as the box hides of it.</summary>
    static float Cost(SKRect box, ReadOnlySpan<Obstacle> obstacles)
    {
        var cost = 0f;
        foreach (var (area, weight) in obstacles) cost += weight * HiddenShare(box, area);
        return cost;
    }

    static float HiddenShare(SKRect box, SKRect area) => SKRect.Intersect(box, area) is { Width: > 0, Height: > 0 } hidden
        ? hidden.Width * hidden.Height / (area.Width * area.Height)
        : 0;

    /// <summary>Whether the way from one point to the other leads over a box. It is felt for in a few places.</summary>
    static bool Crosses(SKPoint from, SKPoint to, SKRect box)
    {
        const int Steps = 8;
        for (var step = 1; step < Steps; step++)
            if (box.Contains(from.X + (to.X - from.X) * step / Steps, from.Y + (to.Y - from.Y) * step / Steps)) return true;
        return false;
    }

    static int Cheapest(ReadOnlySpan<float> costs, int? taken)
    {
        var best = 0;
        for (var i = 1; i < costs.Length; i++)
            if (costs[i] < costs[best]) best = i;
        return taken is { } own && costs[own] <= costs[best] + Inertia ? own : best;
    }

    static SKPoint Clamp(SKPoint point, SKRect area) =>
        new(Math.Clamp(point.X, area.Left, area.Right), Math.Clamp(point.Y, area.Top, area.Bottom));
}
