using Engine.Scene;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>The keys that the game knows; all others count as "any key" only.</summary>
public enum Key
{
    Other, Enter, Escape, Help, Tab, Space, Backspace, Delete, Home, End, Left, Right, Up, Down,
    Num0, Num1, Num2, Num3, Num4, Num5, Num6, Num7, Num8, Num9,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Shift, SelectAll, Copy, Cut, Paste,
}

/// <summary>Takes what is typed while it has the focus.</summary>
public interface IKeyboardFocus
{
    void OnTyped(string text);
    void OnKey(Key key, bool selecting);
    void OnFocusLost();
}

/// <summary>
/// What keyboard, mouse and touch did. The host reports between the frames; the game asks during a frame, and a key that
/// went down and up in between still counts. Resting the mouse is no touch: only a press is.
/// </summary>
public sealed class Input : WorldService
{
    readonly Queue<Action> reports = new();
    readonly HashSet<Key> down = [], wentDown = [];
    IKeyboardFocus? focus;

    /// <summary>Where the pointer is, in units; none while it is outside of the window.</summary>
    public SKPoint? Pointer { get; private set; }
    public bool IsPointerDown { get; private set; }
    public bool PointerWentDown { get; private set; }
    public bool PointerWentUp { get; private set; }

    /// <summary>What the pointer looks like, with its tip in the top left corner; none for the system's own arrow.</summary>
    public SKImage? PointerPicture { get; set; }

    /// <summary>Steps of the wheel in this frame, upwards positive.</summary>
    public float Wheel { get; private set; }

    /// <summary>Any key or touch went down in this frame.</summary>
    public bool AnythingWentDown { get; private set; }

    /// <summary>
    /// Whoever takes what is typed.
    /// While it does, letters, digits and arrows are kept from everybody else. Hidden or covered, it takes nothing.
    /// </summary>
    public IKeyboardFocus? Focus
    {
        get => IsHidden || (focus != null && IsCovered(focus)) ? null : focus;
        set
        {
            if (focus == value) return;
            var former = IsHidden ? null : focus;
            focus = value;
            former?.OnFocusLost();
        }
    }

    /// <summary>Something lies over a field that has the focus. It keeps it, and can be written on again when that is gone.</summary>
    public Func<IKeyboardFocus, bool> IsCovered { private get; set; } = _ => false;

    /// <summary>The system's clipboard, where the host has one.</summary>
    public Func<string> ReadClipboard { get; set; } = () => "";
    public Action<string> WriteClipboard { get; set; } = _ => { };

    public bool WentDown(Key key) => wentDown.Contains(key) && !IsTakenByFocus(key);
    public bool IsDown(Key key) => down.Contains(key) && !IsTakenByFocus(key);

    /// <summary>-1, 0 or 1 from the arrow keys.</summary>
    public int Horizontal => (IsDown(Key.Right) ? 1 : 0) - (IsDown(Key.Left) ? 1 : 0);
    public int Vertical => (IsDown(Key.Up) ? 1 : 0) - (IsDown(Key.Down) ? 1 : 0);

    bool IsHidden => focus is SceneObject { ActiveInTree: false } or Component { IsActive: false };

    bool IsTakenByFocus(Key key) => key is (>= Key.Num0 and <= Key.Z) or (>= Key.Left and <= Key.Down) && Focus != null;

    // ---------------------------------------------------------------- reports of the host, in pixels of the window

    public void ReportPointer(float x, float y) => reports.Enqueue(() => MovePointer(World.Get<Screen>().ToUnits(x, y)));
    public void ReportPointerGone() => reports.Enqueue(() => MovePointer(null));
    public void ReportPress() => reports.Enqueue(() =>
    {
        IsPointerDown = PointerWentDown = AnythingWentDown = true;
        World.Get<Pointer>().Press();
    });
    public void ReportRelease() => reports.Enqueue(() =>
    {
        (IsPointerDown, PointerWentUp) = (false, true);
        World.Get<Pointer>().Release();
    });
    public void ReportWheel(float steps) => reports.Enqueue(() => Wheel += steps);

    /// <summary>A held key repeats for whoever is typing; for the game it went down once.</summary>
    public void ReportKey(Key key, bool repeated = false, bool selecting = false) => reports.Enqueue(() =>
    {
        if (!repeated)
        {
            AnythingWentDown = true;
            down.Add(key);
            wentDown.Add(key);
        }
        Focus?.OnKey(key, selecting);
    });
    public void ReportKeyUp(Key key) => reports.Enqueue(() => down.Remove(key));
    public void ReportText(string text) => reports.Enqueue(() => Focus?.OnTyped(text));

    protected override void OnJoined() => World.At(Stage.Input, ApplyReports);

    void ApplyReports()
    {
        wentDown.Clear();
        PointerWentDown = PointerWentUp = AnythingWentDown = false;
        Wheel = 0;
        if (IsHidden) focus = null;        // a field that was hidden does not regain the focus when shown
        while (reports.TryDequeue(out var report)) report();
        World.Get<Pointer>().Update();
    }

    void MovePointer(SKPoint? to)
    {
        Pointer = to;
        World.Get<Pointer>().Update();
    }
}
