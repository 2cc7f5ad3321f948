using System.Numerics;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// Lets the player drag something out of its node. A ghost follows the pointer, and flies back if no
/// <see cref="DropTarget"/> takes it.
/// </summary>
/// <param name="payload">What is dragged; none while there is nothing to drag.</param>
/// <param name="buildGhost">What it looks like on the way.</param>
public sealed class DragSource(Func<object?> payload, Func<Node> buildGhost) : Component, IDrag
{
    const float LeftBehindOpacity = .3f, GhostAngle = 7, ShadowDrop = 7, ReturnSeconds = .15f;

    Node? ghost;

    public Signal Began { get; } = new();

    /// <summary>After the drop, whether or not somebody took it.</summary>
    public Signal Ended { get; } = new();

    Node Source => (Node)Owner;
    DragState Drag => World.Get<DragState>();

    public void OnBeginDrag(PointerData? data)
    {
        if (ghost != null || !Source.InteractableInTree || payload() is not { } dragged) return;
        (Drag.Payload, Drag.WasTaken) = (dragged, false);
        ghost = new DrawnNode((canvas, box) => canvas.Shadow(Contour.Button(box), ShadowDrop), buildGhost()) { Angle = GhostAngle };
        var canvas = new Canvas("Drag") { OwnOrder = true, Order = CanvasOrder.ABOVE_ALL_WINDOWS, LetsInputThrough = true };
        World.Add(canvas).AddChild(ghost.At(0, 0));
        ghost.Position = PositionAt(data?.Position ?? Source.ScreenBox.Middle);
        Source.Opacity = LeftBehindOpacity;
        Began.Raise();
    }

    public void OnDrag(PointerData? data)
    {
        if (data != null) ghost?.Position = PositionAt(data.Position);
    }

    public void OnEndDrag(PointerData? data) => End(flyBack: !Drag.WasTaken);

    /// <summary>Its window was closed or its list filled anew in the middle of a drag.</summary>
    protected override void OnDeactivated() => End(flyBack: false);

    void End(bool flyBack)
    {
        if (ghost == null) return;
        var canvas = ghost.Parent!;
        if (flyBack) ghost.MoveTo(PositionAt(Source.ScreenBox.Middle), ReturnSeconds).Eased(Eases.OutQuart).Then(canvas.Destroy);
        else canvas.Destroy();
        (ghost, Drag.Payload, Source.Opacity) = (null, null, 1);
        Ended.Raise();
    }

    static Vector3 PositionAt(SKPoint onScreen) => new(onScreen.X - Screen.Width / 2, Screen.Height / 2 - onScreen.Y, 0);
}

/// <summary>Hears of whatever is dropped on its node, which must be touchable, or on anything in it.</summary>
/// <param name="take">Gets the payload, and answers whether it took it.</param>
public sealed class DropTarget(Func<object, bool> take) : Component, IDrop
{
    public void OnDrop(PointerData? data)
    {
        var drag = World.Get<DragState>();
        if (drag.Payload is { } payload && ((Node)Owner).InteractableInTree) drag.WasTaken = take(payload);
    }
}

/// <summary>The one drag that can be under way.</summary>
public sealed class DragState : WorldService
{
    /// <summary>What is being dragged, or none.</summary>
    public object? Payload { get; internal set; }

    internal bool WasTaken { get; set; }
}
