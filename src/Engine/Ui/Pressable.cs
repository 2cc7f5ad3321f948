using Engine.Scene;

namespace Engine.Ui;

/// <summary>
/// Everything that can be clicked: knows whether the pointer is on it, holds it, and whether it was chosen. How it
/// looks is for others to say.
/// </summary>
public abstract class Pressable : Node, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    /// <param name="pressed">What a click does; it stays when all listeners are removed.</param>
    protected Pressable(Action? pressed = null)
    {
        Clicked = new Signal(pressed);
        Touchable = true;
    }

    public Signal Clicked { get; }

    public bool Selected { get; set; }

    /// <summary>The pointer is on it.</summary>
    public bool IsPointed { get; private set; }

    /// <summary>It went down and did not come up yet.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>A click by the pointer, or by code without one. Switched off, it does nothing.</summary>
    public void OnPointerClick(PointerData? data = null)
    {
        if (!InteractableInTree) return;
        OnClick();
        Clicked.Raise();
    }

    public void OnPointerEnter(PointerData? data = null) => Change(true, IsHeld);
    public void OnPointerExit(PointerData? data = null) => Change(false, false);
    public void OnPointerDown(PointerData? data = null) => Change(IsPointed, InteractableInTree);
    public void OnPointerUp(PointerData? data = null) => Change(IsPointed, false);

    /// <summary>Before the listeners hear of it: they may well close the window.</summary>
    protected virtual void OnClick() { }

    /// <summary>The pointer came, left, pressed or let go.</summary>
    protected virtual void OnTouchChanged() { }

    void Change(bool pointed, bool held)
    {
        if ((pointed, held) == (IsPointed, IsHeld)) return;
        (IsPointed, IsHeld) = (pointed, held);
        OnTouchChanged();
    }
}
