using Engine.Scene;
using Engine.Time;

namespace Engine.Ui;

/// <summary>
/// Everything that can be clicked: knows whether the pointer is on it, holds it, and whether it was chosen. How it
/// looks is for others to say.
/// </summary>
public abstract class ButtonBase : Node, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick
{
    const float DoubleClickSeconds = .3f, SingleClickSeconds = .175f;

    double lastClick = double.NegativeInfinity;
    Tween? singleClick;
    bool hovered;

    /// <param name="pressed">What a click does; it stays when all listeners are removed.</param>
    protected ButtonBase(Action? pressed = null)
    {
        OnClick = new Signal(pressed);
        Touchable = true;
    }

    public Signal OnClick { get; }

    /// <summary>Raised by a double click, but only while <see cref="DoubleClick"/> is set.</summary>
    public Signal OnDoubleClick { get; } = new();

    /// <summary>The pointer came or left while it could be pressed. Whoever heard it come also hears it leave.</summary>
    public Signal OnHover { get; } = new();
    public Signal OnHoverEnd { get; } = new();

    /// <summary>A click waits a moment for a second one, and the two together are a double click and nothing else.</summary>
    public bool DoubleClick { get; set; }

    public bool Selected { get; set; }

    /// <summary>The pointer is on it.</summary>
    public bool IsPointed { get; private set; }

    /// <summary>It went down and did not come up yet.</summary>
    public bool IsHeld { get; private set; }

    /// <summary>A click by the pointer, or by code without one. Switched off, it does nothing.</summary>
    public void OnPointerClick(PointerData? data = null)
    {
        if (!InteractableInTree) return;
        BeforeClick();
        var isSecond = World.Clock.UnscaledTime - lastClick < DoubleClickSeconds;
        lastClick = World.Clock.UnscaledTime;
        Press(isSecond ? 2 : 1);
    }

    /// <summary>What follows from the first or the second of two quick clicks.</summary>
    public void Press(int clickCount)
    {
        if (!InteractableInTree) return;
        if (!DoubleClick)
        {
            OnClick.Raise();
            return;
        }
        singleClick?.Stop();
        if (clickCount > 1) OnDoubleClick.Raise();
        else singleClick = Tweens.Delay(this, "single click", SingleClickSeconds).Then(RaiseSingleClick);
    }

    public void OnPointerEnter(PointerData? data = null)
    {
        Change(true, IsHeld);
        if (hovered || !InteractableInTree) return;
        hovered = true;
        OnHover.Raise();
    }

    public void OnPointerExit(PointerData? data = null)
    {
        Change(false, false);
        if (!hovered) return;
        hovered = false;
        OnHoverEnd.Raise();
    }

    public void OnPointerDown(PointerData? data = null) => Change(IsPointed, InteractableInTree);
    public void OnPointerUp(PointerData? data = null) => Change(IsPointed, false);

    /// <summary>Before the listeners hear of it: they may well close the window.</summary>
    protected virtual void BeforeClick() { }

    /// <summary>The pointer came, left, pressed or let go.</summary>
    protected virtual void OnTouchChanged() { }

    void RaiseSingleClick()
    {
        if (ActiveInTree && InteractableInTree) OnClick.Raise();
    }

    void Change(bool pointed, bool held)
    {
        if ((pointed, held) == (IsPointed, IsHeld)) return;
        (IsPointed, IsHeld) = (pointed, held);
        OnTouchChanged();
    }
}
