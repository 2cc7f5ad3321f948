using System.Numerics;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The ghost of what is being dragged: tilted, with a shadow, on a canvas of its own above all windows.</summary>
sealed class InventoryDragItemUI
{
    const float Tilt = 7, ShadowDrop = 7, ReturnSeconds = .15f;

    readonly Canvas dragContainer = new("Drag") { OwnOrder = true, Order = CanvasOrder.ABOVE_ALL_WINDOWS, LetsInputThrough = true };
    readonly Node ghost;

    public InventoryDragItemUI(World world, Node picture)
    {
        ghost = new DrawnNode((canvas, box) => canvas.Shadow(Contour.Button(box), ShadowDrop), picture) { Angle = Tilt };
        world.Add(dragContainer).AddChild(ghost.At(0, 0));
    }

    public void Follow(SKPoint pointer) => ghost.Position = PositionAt(pointer);

    /// <summary>It is gone once it has arrived.</summary>
    public void FlyBack(SKPoint home) => ghost.MoveTo(PositionAt(home), ReturnSeconds).Eased(Eases.OutQuart).Then(Remove);

    public void Remove() => dragContainer.Destroy();

    static Vector3 PositionAt(SKPoint onScreen) => new(onScreen.X - Screen.Width / 2, Screen.Height / 2 - onScreen.Y, 0);
}
