using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>
/// Lets the player drag something out of its node. A ghost follows the pointer, and flies back if no
/// <see cref="DropTarget"/> takes it.
/// </summary>
/// <param name="payload">What is dragged; none while there is nothing to drag.</param>
/// <param name="buildGhost">What it looks like on the way.</param>
public sealed class DragSource(Func<object?> payload, Func<Node> buildGhost) : Component, IDrag
{
    const float LeftBehindOpacity = .3f;

    InventoryDragItemUI? dragItem;

    public Signal OnBeginDragAction { get; } = new();

    /// <summary>Raised after the drop, whether or not somebody took it.</summary>
    public Signal OnEndDragAction { get; } = new();

    Node Source => (Node)Owner;
    DragState Drag => World.Get<DragState>();

    public void OnBeginDrag(PointerData? data)
    {
        if (dragItem != null || !Source.InteractableInTree || payload() is not { } dragged) return;
        Drag.Payload = dragged;
        Drag.WasTaken = false;
        dragItem = new(World, buildGhost());
        dragItem.Follow(data?.Position ?? Source.ScreenBox.Middle);
        Source.Opacity = LeftBehindOpacity;
        OnBeginDragAction.Raise();
    }

    public void OnDrag(PointerData? data)
    {
        if (data != null) dragItem?.Follow(data.Position);
    }

    public void OnEndDrag(PointerData? data) => End(flyBack: !Drag.WasTaken);

    /// <summary>Its window was closed or its list filled anew in the middle of a drag.</summary>
    protected override void OnDeactivated() => End(flyBack: false);

    void End(bool flyBack)
    {
        if (dragItem == null) return;
        if (flyBack) dragItem.FlyBack(Source.ScreenBox.Middle);
        else dragItem.Remove();
        (dragItem, Drag.Payload, Source.Opacity) = (null, null, 1);
        OnEndDragAction.Raise();
    }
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
