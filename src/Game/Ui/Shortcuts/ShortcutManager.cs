using Engine.Scene;
using Engine.Ui;

/// <summary>
/// Hands the keyboard to whichever screen is in front. It owns no action itself: screens put theirs in when they open
/// and take them out when they close.
/// </summary>
public sealed class ShortcutManager : Singleton<ShortcutManager>
{
    readonly Signal[] numbers = [.. Enumerable.Range(1, 9).Select(_ => new Signal())];

    /// <summary>A window has used this frame's Enter. It may have closed by it, and what lay below must not get the same press.</summary>
    bool enterSpent;

    public Signal OnPressButtonHelp { get; } = new();
    public Signal OnPressButtonConfirm { get; } = new();

    /// <summary>Escape.</summary>
    public Signal OnPressButtonCancel { get; } = new();

    /// <summary>Escape again, where nobody has a use for it.</summary>
    public Signal OnUnusedCancel { get; } = new();

    public Signal OnPressButtonArrowUp { get; } = new();
    public Signal OnPressButtonArrowDown { get; } = new();
    public Signal OnPressButtonArrowLeft { get; } = new();
    public Signal OnPressButtonArrowRight { get; } = new();

    /// <summary>Set while somebody writes: numbers and arrows then belong to the text.</summary>
    public bool BlockInput { get; set; }

    /// <summary>A window above that canvas order listens to the keys.</summary>
    public bool IsTakenAbove(int order) => BlockInput || Held.Any(held => held.Order is not { } own || own > order);

    /// <summary>What windows have taken for themselves, the one in front last.</summary>
    internal List<HeldKey> Held { get; } = [];

    bool IsEnterHeld => Held.Any(held => held.Key == OnPressButtonConfirm && held.IsListening);

    IEnumerable<Signal> All =>
    [
        OnPressButtonHelp, OnPressButtonConfirm, OnPressButtonCancel, .. numbers,
        OnPressButtonArrowUp, OnPressButtonArrowDown, OnPressButtonArrowLeft, OnPressButtonArrowRight,
    ];

    /// <summary>One of the number keys, from 1 to 9.</summary>
    public Signal OnPressButtonNum(int number) => numbers[number - 1];

    /// <summary>The key went down in this frame, nobody is writing, and no window above that canvas order waits for an answer.</summary>
    public bool WentDown(Key key, int order) => World.Get<Input>() is { Focus: null } input && input.WentDown(key)
        && !BlockInput && !Held.Any(held => held.Order > order && held.IsListening && (held.Alone || held.Key == OnPressButtonConfirm));

    /// <summary>Space, or Enter where no window has a use for it: as good as a click on what only waits to be read.</summary>
    public bool ContinueWentDown(int order) =>
        WentDown(Key.Space, order) || (WentDown(Key.Enter, order) && !enterSpent && !IsEnterHeld);

    /// <summary>Clicks the answer whose number went down, counted from the top.</summary>
    public void PressByNumber(IEnumerable<Node> answers, int order) =>
        answers.OfType<ButtonBase>().Where((_, i) => WentDown(Key.Num1 + i, order)).FirstOrDefault()?.OnPointerClick();

    public void RemoveShortcuts()
    {
        foreach (var key in All) key.RemoveAll();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        World.Get<Input>().IsCovered = IsCovered;
    }

    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        enterSpent = input.WentDown(Key.Enter) && IsEnterHeld;
        if (input.WentDown(Key.Enter)) Press(OnPressButtonConfirm);
        if (input.WentDown(Key.Help)) Press(OnPressButtonHelp);
        if (input.WentDown(Key.Escape)) Press(OnPressButtonCancel);
        if (BlockInput) return;

        for (var number = 1; number <= numbers.Length; number++)
        {
            if (!input.WentDown(Key.Num0 + number)) continue;
            Press(OnPressButtonNum(number));
            break;                                      // at most one number key counts in a frame
        }
        Arrow(Key.Up, Key.Down, OnPressButtonArrowUp);
        Arrow(Key.Down, Key.Up, OnPressButtonArrowDown);
        Arrow(Key.Right, Key.Left, OnPressButtonArrowRight);
        Arrow(Key.Left, Key.Right, OnPressButtonArrowLeft);

        void Arrow(Key key, Key opposite, Signal action)
        {
            if (input.WentDown(key) && !input.IsDown(opposite)) Press(action);
        }
    }

    protected override void OnLateFrame() => enterSpent = false;

    void Press(Signal key)
    {
        if (Held.FindLast(held => (held.Alone || held.Key == key) && held.IsListening) is { } holder)
        {
            if (holder.Key == key) holder.Press();
        }
        else if (key == OnPressButtonCancel && key.Handlers.Length == 0) OnUnusedCancel.Raise();
        else key.Raise();
    }

    /// <summary>A window that takes the whole keyboard lies over the field.</summary>
    bool IsCovered(IKeyboardFocus field) =>
        ((field as SceneObject) ?? (field as Component)?.Owner)?.GetAbove<Canvas>() is { } canvas
        && Held.Any(held => held.Alone && held.Order > canvas.Order);
}
