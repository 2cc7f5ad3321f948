using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

/// <summary>
/// Tells whoever wants to know what the pointer is on, wherever that is.
/// The mouse counts like a finger that never leaves the screen.
/// </summary>
public sealed class GlobalPointerEvent : Singleton<GlobalPointerEvent>
{
    Node? currentObject;

    /// <summary>The pointer came to another thing.</summary>
    public Signal<Node> OnPointerEnter { get; } = new();

    /// <summary>Raised in every frame in which the pointer is on something.</summary>
    public Signal<Node> OnPointerStay { get; } = new();

    public Signal OnPointerExit { get; } = new();

    /// <summary>Where the pointer was last, in units of the canvas.</summary>
    public SKPoint PointerPosition { get; private set; }

    protected override void OnFrame()
    {
        PointerPosition = World.Get<Input>().Pointer ?? PointerPosition;
        var over = World.Get<Pointer>().Over;
        if (over != currentObject)
        {
            if (currentObject != null) OnPointerExit.Raise();
            currentObject = over;
            if (over != null) OnPointerEnter.Raise(over);
        }
        if (over != null) OnPointerStay.Raise(over);
    }
}
