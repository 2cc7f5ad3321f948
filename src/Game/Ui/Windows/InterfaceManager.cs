using Engine.Scene;
using Engine.Ui;

namespace Orvane.Core;

/// <summary>Keeps the canvas on which every window lies, and the curtain before it.</summary>
public sealed class InterfaceManager : Singleton<InterfaceManager>
{
    public Canvas CanvasFixed { get; } = new("Canvas Fixed") { Tag = "Canvas Fixed" };

    public FadeController Fade { get; } = new();

    public TooltipManager Tooltip { get; } = new();

    /// <summary>Makes a window and lays it, closed, on the canvas. Its manager does that once, when it is made itself.</summary>
    public T Install<T>(int order) where T : WindowUI, new()
    {
        var window = new T();
        window.Canvas.Order = order;
        return CanvasFixed.AddChild(new Node(typeof(T).Name)).Add(window);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Owner.AddChild(CanvasFixed);
        CanvasFixed.AddChild(new Canvas("Fade") { OwnOrder = true }).Add(Fade);
        Owner.AddChild(new SceneObject("Tooltip")).Add(Tooltip);
        Owner.AddChild(new SceneObject("Cursor")).Add<GameCursor>();
    }
}
