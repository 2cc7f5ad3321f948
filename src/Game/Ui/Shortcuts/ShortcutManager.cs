using Engine.Scene;
using Engine.Ui;
using Orvane.Core;

/// <summary>
/// Hands the keyboard to whichever screen is in front. It owns no action itself: screens put theirs in when they open
/// and take them out when they close.
/// </summary>
public sealed class ShortcutManager : Singleton<ShortcutManager>
{
    readonly Signal[] numbers = [.. Enumerable.Range(1, 9).Select(_ => new Signal())];

    public Signal OnPressButtonHelp { get; } = new();
    public Signal OnPressButtonConfirm { get; } = new();

    /// <summary>Escape.</summary>
    public Signal OnPressButtonCancel { get; } = new();

    public Signal OnPressButtonArrowUp { get; } = new();
    public Signal OnPressButtonArrowDown { get; } = new();
    public Signal OnPressButtonArrowLeft { get; } = new();
    public Signal OnPressButtonArrowRight { get; } = new();

    /// <summary>Set while somebody writes: numbers and arrows then belong to the text.</summary>
    public bool BlockInput { get; set; }

    IEnumerable<Signal> All =>
    [
        OnPressButtonHelp, OnPressButtonConfirm, OnPressButtonCancel, .. numbers,
        OnPressButtonArrowUp, OnPressButtonArrowDown, OnPressButtonArrowLeft, OnPressButtonArrowRight,
    ];

    /// <summary>One of the number keys, from 1 to 9.</summary>
    public Signal OnPressButtonNum(int number) => numbers[number - 1];

    public void RemoveShortcuts()
    {
        foreach (var key in All) key.RemoveAll();
    }

    /// <summary>Remembers what every key does now. A window that clears them all puts it back when it has closed.</summary>
    public KeptShortcuts Keep() => new([.. All.Select(key => (key, key.Handlers))]);

    protected override void OnFrame()
    {
        var input = World.Get<Input>();
        if (input.WentDown(Key.Enter)) OnPressButtonConfirm.Raise();
        if (input.WentDown(Key.Help)) OnPressButtonHelp.Raise();
        if (input.WentDown(Key.Escape)) OnPressButtonCancel.Raise();
        if (BlockInput) return;

        for (var number = 1; number <= numbers.Length; number++)
        {
            if (!input.WentDown(Key.Num0 + number)) continue;
            OnPressButtonNum(number).Raise();
            break;                                      // two keys at once are one order
        }
        Arrow(Key.Up, Key.Down, OnPressButtonArrowUp);
        Arrow(Key.Down, Key.Up, OnPressButtonArrowDown);
        Arrow(Key.Right, Key.Left, OnPressButtonArrowRight);
        Arrow(Key.Left, Key.Right, OnPressButtonArrowLeft);

        void Arrow(Key key, Key opposite, Signal action)
        {
            if (input.WentDown(key) && !input.IsDown(opposite)) action.Raise();
        }
    }
}

/// <summary>What the keys did before a window took them all.</summary>
public sealed class KeptShortcuts(IReadOnlyList<(Signal Key, Action[] Actions)> kept)
{
    /// <summary>Keys that somebody has taken in the meantime are left to them.</summary>
    public void PutBack()
    {
        foreach (var (key, actions) in kept)
            if (key.Handlers.Length == 0) key.Handlers = actions;
    }
}
