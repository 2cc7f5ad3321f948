using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// Everything that lies on a canvas. Its parent lays it out; its position, angle and scale are movements on top of
/// that, so that an animation never fights the layout. A plain node stacks its children: each fills it, unless it has
/// a <see cref="Spot"/> of its own.
/// </summary>
public class Node(string name = "") : SceneObject(name)
{
    /// <summary>Where the parent put it, in the parent's units.</summary>
    public Box Box { get; private set; }
    public Size Size => Box.Size;

    /// <summary>The node itself in its own units, which begin at its top left corner.</summary>
    public Box LocalBox => new(0, 0, Box.Width, Box.Height);

    /// <summary>Overrides the natural size, unless it is NaN.</summary>
    public float Width { get; set => SetLayoutValue(out field, value); } = float.NaN;
    public float Height { get; set => SetLayoutValue(out field, value); } = float.NaN;

    /// <summary>Its share of the room that is left over in a row or column.</summary>
    public float Growth { get; set => SetLayoutValue(out field, value); }

    public Spot? Spot { get; set => SetLayoutValue(out field, value); }

    /// <summary>The point it turns and grows around, from 0 to 1 of its size.</summary>
    public SKPoint Pivot { get; set; } = new(0.5f, 0.5f);

    /// <summary>Dims the node with everything in it; reads back exactly as it was written.</summary>
    public float Opacity { get; set; } = 1;

    /// <summary>A look that lies over the node with everything in it.</summary>
    public Material? Material { get; set; }

    /// <summary>Cuts off what reaches over the edge.</summary>
    public bool Clips { get; set; }

    /// <summary>How far children may stand over the edge, as a heading does on a panel.</summary>
    public virtual float Overhang => 0;

    /// <summary>Takes the pointer; what is not touchable lets it through to whatever lies below.</summary>
    public bool Touchable { get; set; }

    /// <summary>The pointer passes this node and everything in it.</summary>
    public bool LetsInputThrough { get; set; }

    /// <summary>Switched off, nothing in it can be pressed, though it still takes the pointer.</summary>
    public bool Interactable { get; set; } = true;

    public bool InteractableInTree => Interactable && (Host?.InteractableInTree ?? true);

    /// <summary>Among its siblings a higher one is drawn above and takes the pointer first; equal ones follow the tree.</summary>
    public int SortingOrder { get; set; }

    /// <summary>The node in whose units it is drawn: its parent, or on a map the camera.</summary>
    public virtual Node? Host => Parent as Node;

    /// <summary>The node that lays it out.</summary>
    internal virtual Node? LayoutParent => Parent as Node;

    /// <summary>Drawn and picked by the screen or by a camera, not by its parent.</summary>
    internal virtual bool DrawnApart => false;

    public IEnumerable<Node> Nodes => Children.OfType<Node>();

    /// <summary>The nearest canvas it lies on.</summary>
    public Canvas? Canvas => this as Canvas ?? Host?.Canvas;

    // ---------------------------------------------------------------- layout

    /// <summary>The size the node would like in that much room.</summary>
    public Size Measure(Size room)
    {
        var given = Complete(Width, Height, room);
        if (!float.IsNaN(Width) && !float.IsNaN(Height)) return given;
        return Complete(Width, Height, MeasureContent(given));
    }

    public void Arrange(Box box)
    {
        Box = box;
        ArrangeContent(box.Size);
    }

    protected virtual Size MeasureContent(Size room)
    {
        var size = new Size();
        foreach (var child in ActiveChildren())
        {
            var wanted = child.Spot is { } place ? Wanted(child, place, room) : child.Measure(room);
            size = new Size(Math.Max(size.Width, wanted.Width), Math.Max(size.Height, wanted.Height));
        }
        return size;
    }

    protected virtual void ArrangeContent(Size size)
    {
        foreach (var child in ActiveChildren())
        {
            if (child.Spot is not { } place)
            {
                child.Arrange(new Box(0, 0, size.Width, size.Height));
                continue;
            }
            var wanted = Wanted(child, place, size);
            child.Arrange(new Box(size.Width / 2 + place.X - wanted.Width / 2,
                size.Height / 2 - place.Y - wanted.Height / 2, wanted.Width, wanted.Height));
        }
    }

    static Size Wanted(Node child, Spot place, Size room)
    {
        if (!float.IsNaN(place.Width) && !float.IsNaN(place.Height)) return new Size(place.Width, place.Height);
        var natural = child.Measure(Complete(place.Width, place.Height, room));
        return Complete(place.Width, place.Height, natural);
    }

    /// <summary>A size of which either side may be NaN, and is then that of the other size.</summary>
    static Size Complete(float width, float height, Size other) =>
        new(float.IsNaN(width) ? other.Width : width, float.IsNaN(height) ? other.Height : height);

    /// <summary>The children that take part in the layout: those that are switched on.</summary>
    protected IEnumerable<Node> ActiveChildren()
    {
        foreach (var child in Children)
            if (child is Node { Active: true } node && node.LayoutParent == this) yield return node;
    }

    /// <summary>Asks for a new layout before the next picture; call it when something changed that decides about sizes.</summary>
    public void Relayout()
    {
        for (Node? node = this; node != null; node = node.LayoutParent)
            if (node is LayoutRoot root) root.NeedsLayout = true;
    }

    protected override void OnChildrenChanged() => Relayout();

    void SetLayoutValue<T>(out T target, T value)
    {
        target = value;
        Relayout();
    }

    // ---------------------------------------------------------------- drawing

    /// <summary>Draws the node below its children, in units, from its top left corner.</summary>
    protected virtual void Draw(SKCanvas canvas) { }

    /// <summary>Draws what lies above the children.</summary>
    protected virtual void DrawOver(SKCanvas canvas) { }

    /// <summary>Draws all that lies in the node. Whoever overrides it may show parts of that elsewhere.</summary>
    protected virtual void DrawChildren(SKCanvas canvas)
    {
        var children = SortedChildren();
        var raised = false;
        foreach (var child in children)
        {
            if (child is not Node { DrawnApart: false } node) continue;
            if (node.Raised) raised = true;
            else node.Render(canvas);
        }
        if (!raised) return;
        foreach (var child in children)
            if (child is Node { Raised: true, DrawnApart: false } node) node.Render(canvas);
    }

    /// <summary>Cuts off what reaches over the edge of a node that clips.</summary>
    protected virtual void Clip(SKCanvas canvas) => canvas.ClipRect(LocalBox);

    /// <summary>Its opacity, and less in states that are shown paler.</summary>
    protected virtual float Visibility => Opacity;

    /// <summary>Shown above its neighbours, as what the pointer is on: rings reach over the edge.</summary>
    protected virtual bool Raised => false;

    /// <summary>
    /// How much larger than laid out it is shown, besides its scale:
    /// so whatever answers the pointer stays out of the way of animations.
    /// </summary>
    protected virtual float HoverScale => 1;

    internal void Render(SKCanvas canvas)
    {
        if (!Active || Visibility <= 0) return;
        var before = canvas.Save();
        try { RenderAll(canvas); }
        catch (Exception error) { Log.Error($"{this} can't be drawn", error); }
        canvas.RestoreToCount(before);
    }

    void RenderAll(SKCanvas canvas)
    {
        canvas.Concat(ToParent);
        if (Visibility < 1) Fading.Draw(canvas, Visibility, RenderWithMaterial);
        else RenderWithMaterial(canvas);
    }

    void RenderWithMaterial(SKCanvas canvas)
    {
        if (Material is { HasEffect: true } && TextRecorder.Current == null)
            Material.Apply(canvas, Around(10), World.Clock.Time, RenderContent);
        else RenderContent(canvas);
    }

    void RenderContent(SKCanvas canvas)
    {
        if (Clips) Clip(canvas);
        TextRecorder.Current?.SetNode(this);
        Draw(canvas);
        DrawChildren(canvas);
        TextRecorder.Current?.SetNode(this);
        DrawOver(canvas);
    }

    /// <summary>How much of it is left after all that it lies in.</summary>
    internal float VisibilityInTree => Visibility * (Host?.VisibilityInTree ?? 1);

    /// <summary>The children from the lowest to the topmost.</summary>
    IReadOnlyList<SceneObject> SortedChildren()
    {
        for (var i = 0; i < Children.Count; i++)
            if (Children[i] is Node { SortingOrder: not 0 }) return [.. Nodes.OrderBy(child => child.SortingOrder)];
        return Children;
    }

    SKRect Around(float overhang) => new(-overhang, -overhang, Box.Width + overhang, Box.Height + overhang);

    /// <summary>Leads from the node's own units to its parent's, movements included.</summary>
    internal virtual SKMatrix ToParent
    {
        get
        {
            var x = Box.X + Position.X;
            var y = Box.Y - Position.Y;
            if (Angle == 0 && Scale.X == 1 && Scale.Y == 1 && HoverScale == 1) return SKMatrix.CreateTranslation(x, y);
            var (px, py) = (Pivot.X * Box.Width, Pivot.Y * Box.Height);
            return SKMatrix.CreateTranslation(-px, -py)
                .PostConcat(SKMatrix.CreateScale(Scale.X * HoverScale, Scale.Y * HoverScale))
                .PostConcat(SKMatrix.CreateRotationDegrees(-Angle))
                .PostConcat(SKMatrix.CreateTranslation(x + px, y + py));
        }
    }

    /// <summary>Leads from the node's own units to those of the screen.</summary>
    public SKMatrix ToScreen => Host is { } host ? host.ToScreen.PreConcat(ToParent) : ToParent;

    /// <summary>A point of the screen in the node's own units.</summary>
    public SKPoint FromScreen(SKPoint point) => ToScreen.TryInvert(out var inwards) ? inwards.MapPoint(point) : point;

    /// <summary>What the node covers on the canvas of 480 x 270 units.</summary>
    public Box ScreenBox
    {
        get
        {
            var rect = ToScreen.MapRect(LocalBox);
            return new Box(rect.Left, rect.Top, rect.Width, rect.Height);
        }
    }

    // ---------------------------------------------------------------- pointer

    /// <summary>Whether a point in the node's own units lies on it.</summary>
    protected virtual bool Covers(SKPoint point) => LocalBox.Contains(point);

    /// <summary>The topmost touchable node under a point in the parent's units.</summary>
    internal Node? Pick(SKPoint inParent)
    {
        if (!Active || LetsInputThrough || !ToParent.TryInvert(out var inwards)) return null;
        var point = inwards.MapPoint(inParent);
        if (Clips && !LocalBox.Contains(point)) return null;
        var children = SortedChildren();
        for (var i = children.Count - 1; i >= 0; i--)
            if (children[i] is Node { DrawnApart: false } child && child.Pick(point) is { } found) return found;
        return PickOwn(point);
    }

    /// <summary>What takes the pointer where none of its children does.</summary>
    private protected virtual Node? PickOwn(SKPoint point) => Touchable && Covers(point) ? this : null;
}

/// <summary>Movements that only what lies on a canvas can make.</summary>
public static class NodeTweens
{
    public static Tween FadeTo(this Node node, float opacity, float seconds) =>
        Tweens.Change(node, "opacity", () => node.Opacity, value => node.Opacity = Math.Clamp(value, 0, 1), opacity, seconds);
}
