using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Physics;

/// <summary>
/// The shape with which a node touches others on the screen: its box, unless it is made a circle or a polygon. The whole way
/// since the last frame counts, so a fast shot can't jump over a thin target.
/// </summary>
public sealed class Collider : Component
{
    readonly HashSet<Collider> touched = [];
    SKPoint[]? outline;
    float radius;
    SKPoint[] corners = [];
    SKPoint? centre;
    SKPoint moved;
    float reach;

    /// <summary>A circle round the node's middle.</summary>
    public static Collider Circle(float radius) => new() { outline = [default], radius = radius };

    /// <summary>A convex polygon, counted from the node's middle with y upwards.</summary>
    public static Collider Polygon(params SKPoint[] corners) => new() { outline = corners };

    /// <summary>One bit for each <see cref="SceneObject.Layer"/> that it wants to hear of.</summary>
    public int Mask { get; set; } = -1;

    /// <summary>It has begun to touch another. Of several in one frame the one it came to first is told first.</summary>
    public Signal<Collider> Entered { get; } = new();

    /// <summary>Raised in each further frame in which it touches another.</summary>
    public Signal<Collider> Stayed { get; } = new();

    internal bool Listens => Entered.Handlers.Length + Stayed.Handlers.Length > 0;

    /// <summary>It was put somewhere else, and has touched nothing on the way there.</summary>
    public void Teleported() => centre = null;

    protected override void OnActivated() => World.Get<Collisions>().Add(this);

    protected override void OnDeactivated()
    {
        World.Get<Collisions>().Remove(this);
        touched.Clear();
        Teleported();
    }

    internal void Locate()
    {
        var node = (Node)Owner;
        var toScreen = node.ToScreen;
        var middle = node.LocalBox.Middle;
        var shape = outline ?? [new(-middle.X, middle.Y), middle, new(middle.X, -middle.Y), new(-middle.X, -middle.Y)];
        corners = Array.ConvertAll(shape, corner => toScreen.MapPoint(middle.X + corner.X, middle.Y - corner.Y));
        reach = toScreen.MapVector(radius, 0).Length;
        var now = toScreen.MapPoint(middle);
        moved = now - (centre ?? now);
        centre = now;
    }

    internal void Report(IEnumerable<Collider> all)
    {
        var start = (centre ?? default) - moved;
        var hits = all.Where(other => other.Owner != Owner && (Mask >> other.Owner.Layer & 1) != 0 && Touches(other))
            .OrderBy(other => SKPoint.Distance(start, other.centre ?? start)).ToList();
        touched.IntersectWith(hits);
        foreach (var other in hits)
            if (Alive && IsActive && other is { Alive: true, IsActive: true }) (touched.Add(other) ? Entered : Stayed).Raise(other);
    }

    /// <summary>Two convex shapes touch where the set of all differences between their points holds the zero point.</summary>
    bool Touches(Collider other)
    {
        var way = moved - other.moved;
        var gap = reach + other.reach;
        SKPoint[] swept = [.. corners, .. corners.Select(corner => corner - way)];
        return SKRect.Inflate(Geometry.Bounds(swept), gap, gap).IntersectsWithInclusive(Geometry.Bounds(other.corners))
            && Geometry.DistanceToHull(swept.SelectMany(_ => other.corners, (mine, theirs) => mine - theirs)) <= gap;
    }
}

/// <summary>Tests all colliders once a frame, when everything has moved and was laid out.</summary>
sealed class Collisions : WorldService
{
    readonly List<Collider> active = [];

    public void Add(Collider collider) => active.Add(collider);
    public void Remove(Collider collider) => active.Remove(collider);

    protected override void OnJoined()
    {
        World.Get<Screen>();        // first, so that its layout comes before the test
        World.At(Stage.Layout, Test);
    }

    void Test()
    {
        if (active.Count == 0) return;
        var all = active.FindAll(collider => collider.Alive);
        foreach (var collider in all) collider.Locate();
        foreach (var collider in all)
            if (collider.Listens) collider.Report(all);
    }
}
