/*
 * Boxes points and joins them into paths for the line drawing, and measures how far the zero point
 * is from a convex hull. That distance rests on the order of the corners: Hull keeps only turns
 * with a positive Cross, so DistanceToHull can tell inside from outside by the same sign.
 */
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Calculations on points of a plane.</summary>
static class Geometry
{
    public static SKRect Bounds(ReadOnlySpan<SKPoint> points)
    {
        if (points.IsEmpty) return SKRect.Empty;
        // Starts at a real point, since an empty rectangle would pull the zero point into the box.
        var bounds = SKRect.Create(points[0], SKSize.Empty);
        foreach (var point in points)
            bounds = new(Math.Min(bounds.Left, point.X), Math.Min(bounds.Top, point.Y),
                Math.Max(bounds.Right, point.X), Math.Max(bounds.Bottom, point.Y));
        return bounds;
    }

    /// <summary>
    /// The caller owns the path and disposes it.
    /// </summary>
    public static SKPath Path(SKPoint[] points, bool closed)
    {
        using var path = new SKPathBuilder();
        path.AddPoly(points, closed);
        return path.Detach();
    }

    /// <summary>How far the zero point is from the convex hull of some points; 0 when it lies inside.</summary>
    public static float DistanceToHull(IEnumerable<SKPoint> points)
    {
        var hull = Hull(points);
        // Two corners enclose nothing: for (1,0) and (2,0) both products are 0 and would pass as
        // inside. Without points the result is float.MaxValue.
        var inside = hull.Count > 2;
        var nearest = float.MaxValue;
        for (var i = 0; i < hull.Count; i++)
        {
            var from = hull[i];
            var edge = hull[(i + 1) % hull.Count] - hull[i];
            inside &= Cross(from, edge) >= 0;
            // The nearest spot as a share of the edge: from (1,-1) to (1,3) it is 4/16, which
            // gives (1,0).
            var part = edge.LengthSquared == 0 ? 0 : Math.Clamp(-(from.X * edge.X + from.Y * edge.Y) / edge.LengthSquared, 0, 1);
            nearest = Math.Min(nearest, new SKPoint(from.X + edge.X * part, from.Y + edge.Y * part).Length);
        }
        return inside ? 0 : nearest;
    }

    /// <summary>Andrew's monotone chain: one half from left to right, the other on the way back.</summary>
    static List<SKPoint> Hull(IEnumerable<SKPoint> points)
    {
        var sorted = points.Distinct().OrderBy(point => point.X).ThenBy(point => point.Y).ToList();
        return sorted.Count < 3 ? sorted : [.. Half(sorted), .. Half(Enumerable.Reverse(sorted))];

        static List<SKPoint> Half(IEnumerable<SKPoint> points)
        {
            var chain = new List<SKPoint>();
            foreach (var point in points)
            {
                while (chain.Count > 1 && Cross(chain[^1] - chain[^2], point - chain[^2]) <= 0) chain.RemoveAt(chain.Count - 1);
                chain.Add(point);
            }
            // The other half begins with this last point.
            return chain[..^1];
        }
    }

    static float Cross(SKPoint one, SKPoint other) => one.X * other.Y - one.Y * other.X;
}
