using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>What a handler is told about the pointer. Code may raise an event without it.</summary>
public sealed record PointerData(SKPoint Position, SKPoint Moved, Node? Pressed);

public interface IPointerEnter { void OnPointerEnter(PointerData? data); }
public interface IPointerExit { void OnPointerExit(PointerData? data); }
public interface IPointerDown { void OnPointerDown(PointerData? data); }
public interface IPointerUp { void OnPointerUp(PointerData? data); }
public interface IPointerClick { void OnPointerClick(PointerData? data); }

public interface IDrag
{
    void OnBeginDrag(PointerData? data);
    void OnDrag(PointerData? data);
    void OnEndDrag(PointerData? data);
}

public interface IDrop { void OnDrop(PointerData? data); }

/// <summary>
/// Finds out what the pointer is on and tells it. The topmost touchable node takes the pointer; an event goes to the
/// nearest one above it in the tree that has a handler, be it the object itself or one of its components. From the root of a
/// map the way leads on to its camera.
/// </summary>
public sealed class Pointer : WorldService
{
    const float DragDistance = 2;

    readonly List<SceneObject> entered = [];
    Node? pressed;
    SceneObject? held, clickable, dragged;
    SKPoint pressedAt, last;

    /// <summary>The topmost touchable node under the pointer.</summary>
    public Node? Over { get; private set; }

    /// <summary>What the last press went to, whatever came of it since.</summary>
    public Node? Pressed { get; private set; }

    /// <summary>The pointer is on this node or on something in it.</summary>
    public bool IsOver(SceneObject node) => IsAbove(node, Over);

    internal void Update()
    {
        var input = World.Get<Input>();
        Over = input.Pointer is { } place ? World.Get<Screen>().Pick(place) : null;
        EnterAndExit();
        if (input.Pointer is not { } now) return;
        if (pressed != null && dragged == null && SKPoint.Distance(now, pressedAt) > DragDistance && Nearest<IDrag>(pressed) is { } source)
        {
            dragged = source;
            if (held != source) ReleaseHeld();      // a button in a list that is being scrolled
            Dispatch<IDrag>(source, drag => drag.OnBeginDrag(Data(now)));
        }
        if (dragged != null && now != last) Dispatch<IDrag>(dragged, drag => drag.OnDrag(Data(now)));
        last = now;
    }

    internal void Press()
    {
        Update();       // an event of this very frame may have opened or closed something
        var input = World.Get<Input>();
        var typing = input.Focus;
        pressed = Pressed = Over;
        pressedAt = last = input.Pointer ?? default;
        clickable = Nearest<IPointerClick>(pressed);
        held = Nearest<IPointerDown>(pressed);
        Dispatch<IPointerDown>(held, down => down.OnPointerDown(Data(last)));
        if (typing is not (null or TextField { KeepsFocus: true }) && input.Focus == typing && !Contains(typing, pressed))
            input.Focus = null;
    }

    internal void Release()
    {
        Update();
        ReleaseHeld();
        if (dragged != null)
        {
            if (dragged.Alive) Dispatch<IDrop>(Nearest<IDrop>(Over), drop => drop.OnDrop(Data(last)));
            Dispatch<IDrag>(dragged, drag => drag.OnEndDrag(Data(last)), inactiveToo: true);     // the drop may have switched it off
        }
        else if (clickable != null && Nearest<IPointerClick>(Over) == clickable)
        {
            Dispatch<IPointerClick>(clickable, click => click.OnPointerClick(Data(last)));
        }
        clickable = dragged = pressed = null;
    }

    void ReleaseHeld()
    {
        Dispatch<IPointerUp>(held, up => up.OnPointerUp(Data(last)), inactiveToo: true);
        held = null;
    }

    void EnterAndExit()
    {
        for (var i = entered.Count - 1; i >= 0; i--)
        {
            var node = entered[i];
            if (node.Alive && node.ActiveInTree && IsAbove(node, Over)) continue;
            entered.RemoveAt(i);
            Dispatch<IPointerExit>(node, exit => exit.OnPointerExit(Data(last)), inactiveToo: true);
        }
        for (SceneObject? node = Over; node != null; node = Above(node))
        {
            if (entered.Contains(node)) continue;
            entered.Add(node);
            Dispatch<IPointerEnter>(node, enter => enter.OnPointerEnter(Data(last)));
        }
    }

    PointerData Data(SKPoint now) => new(now, now - last, pressed);

    static SceneObject? Above(SceneObject item) => item.Get<CameraLink>()?.Camera ?? item.Parent;

    static bool IsAbove(SceneObject node, SceneObject? below)
    {
        for (; below != null; below = Above(below))
            if (below == node) return true;
        return false;
    }

    static bool Contains(IKeyboardFocus typing, Node? place) =>
        typing is Node field ? IsAbove(field, place) : typing is Component { Owner: Node owner } && IsAbove(owner, place);

    static SceneObject? Nearest<T>(SceneObject? node) where T : class
    {
        for (; node != null; node = Above(node))
            if (node is T || node.Components.Any(component => component is T && component.IsActive)) return node;
        return null;
    }

    static void Dispatch<T>(SceneObject? node, Action<T> call, bool inactiveToo = false) where T : class
    {
        if (node is not { Alive: true }) return;
        if (node is T self) Try(self, call);
        foreach (var component in node.Components)
            if (component is T handler && component.Alive && (component.IsActive || inactiveToo)) Try(handler, call);
    }

    static void Try<T>(T handler, Action<T> call) where T : class
    {
        try { call(handler); }
        catch (Exception error) { Log.Error($"{handler.GetType().Name} failed to answer the pointer", error); }
    }
}
