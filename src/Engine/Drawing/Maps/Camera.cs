using System.Numerics;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// An orthographic view of a map: a tree of plain objects on a plane with x to the right, z forward and y up. What is seen
/// of it are the <see cref="Billboard"/>s in that tree. Unless the camera clips, the map fills the whole window.
/// </summary>
public sealed class Camera : Node
{
    /// <param name="map">It stands anywhere in the scene, but not below the camera. Switched off, it isn't seen.</param>
    /// <param name="halfHeight">The zoom at the start, at which billboards have their own size.</param>
    /// <param name="tilt">See <see cref="Tilt"/>.</param>
    public Camera(SceneObject map, float halfHeight, float tilt = 1) : base("Camera")
    {
        Map = map;
        HalfHeight = NaturalHalfHeight = halfHeight;
        Tilt = tilt;
        map.Add(new CameraLink(this));
    }

    public SceneObject Map { get; }

    /// <summary>The point of the map in the middle of the view.</summary>
    public Vector3 Focus { get => Follows?.WorldPosition ?? field; set; }

    /// <summary>While there is one, its place is the focus.</summary>
    public SceneObject? Follows { get; set; }

    /// <summary>Map units from the middle of the view to its upper edge: the smaller, the closer.</summary>
    public float HalfHeight { get; set; }

    /// <summary>The zoom at which billboards have their own size.</summary>
    public float NaturalHalfHeight { get; set; }

    /// <summary>What is left of a step forward: 1 from straight above, 0.62 at an angle, 0 from the side.</summary>
    public float Tilt { get; set; }

    public SKColor Background { get; set; }

    /// <summary>Lies over the whole map. Darkening a map this way costs far less than a tint on each of its pictures.</summary>
    public SKColor Veil { get; set; }

    /// <summary>One bit for each <see cref="SceneObject.Layer"/> that is seen.</summary>
    public int VisibleLayers { get; set; } = -1;

    /// <summary>Canvas units a map unit.</summary>
    public float Zoom => (Size.Height > 0 ? Size.Height : Screen.Height) / 2 / HalfHeight;

    /// <summary>How much larger than their own size billboards are shown.</summary>
    public float Magnification => NaturalHalfHeight / HalfHeight;

    /// <summary>What is left of a step upwards.</summary>
    float Rise => MathF.Sqrt(Math.Max(0, 1 - Tilt * Tilt));

    /// <summary>The camera on whose map an object stands.</summary>
    public static Camera? Showing(SceneObject item) => item.GetAbove<CameraLink>()?.Camera;

    /// <summary>Where a point of the map is seen, in units of the screen.</summary>
    public SKPoint ToScreenPoint(Vector3 mapPoint) => ToScreen.MapPoint(Project(mapPoint));

    /// <summary>
    /// The point of the ground under a point of the screen;
    /// seen from the side, that of the upright plane through the focus.
    /// </summary>
    public Vector3 ToMap(SKPoint screenPoint)
    {
        var point = FromScreen(screenPoint) - LocalBox.Middle;
        var focus = Focus;
        var right = point.X / Zoom;
        var up = -point.Y / Zoom;
        return Tilt == 0 ? focus + new Vector3(right, up, 0) : new Vector3(focus.X + right, 0, focus.Z + (up + focus.Y * Rise) / Tilt);
    }

    internal SKPoint Project(Vector3 mapPoint)
    {
        var way = (mapPoint - Focus) * Zoom;
        return LocalBox.Middle + new SKPoint(way.X, -way.Z * Tilt - way.Y * Rise);
    }

    /// <summary>The billboards that reach into a part of the view, from the lowest to the topmost.</summary>
    public List<Billboard> Within(SKRect area)
    {
        var found = new List<(int Order, float Nearness, int Index, Billboard Billboard)>();
        if (Map.ActiveInTree) Collect(Map, Map.WorldPlacement);
        found.Sort((one, other) => (one.Order, one.Nearness, one.Index).CompareTo((other.Order, other.Nearness, other.Index)));
        return found.ConvertAll(entry => entry.Billboard);

        void Collect(SceneObject item, in Matrix4x4 placement)
        {
            if (item is Billboard billboard && (VisibleLayers >> item.Layer & 1) != 0
                && billboard.Reach(this, placement).IntersectsWith(area))
                found.Add((billboard.SortingOrder, -placement.M43, found.Count, billboard));
            for (var i = 0; i < item.Children.Count; i++)
                if (item.Children[i] is { Active: true } child and (Billboard or not Node)) Collect(child, child.Placement * placement);
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Background.Alpha > 0) canvas.DrawColor(Background, SKBlendMode.SrcOver);
        foreach (var billboard in Within(canvas.LocalClipBounds)) billboard.Render(canvas);
        if (Veil.Alpha > 0) canvas.DrawColor(Veil, SKBlendMode.SrcOver);
    }

    protected override bool Covers(SKPoint point) => true;

    private protected override Node? PickOwn(SKPoint point)
    {
        var near = Within(SKRect.Create(point.X - .5f, point.Y - .5f, 1, 1));
        for (var i = near.Count - 1; i >= 0; i--)
            if (near[i].Pick(point) is { } found) return found;
        return base.PickOwn(point);
    }
}

/// <summary>Sits on the root of a map and leads from what stands there to the camera that shows it.</summary>
sealed class CameraLink(Camera camera) : Component
{
    public Camera Camera => camera;
}
