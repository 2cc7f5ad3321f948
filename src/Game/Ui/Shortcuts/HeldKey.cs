using Engine.Scene;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>
/// A shortcut that the window in front has taken over.
/// What others bind to it meanwhile waits until the window gives it back.
/// </summary>
public sealed class HeldKey
{
    readonly ShortcutManager keyboard = ShortcutManager.Instance;
    readonly Signal action;

    /// <param name="alone">All other keys are silent, too, and nobody writes on a field below.</param>
    /// <param name="order">
    /// The canvas order of its window. One that opens beneath a window that is alone, as a duel beneath the bug report, has to wait.
    /// </param>
    public HeldKey(Signal key, Action action, bool alone = false, int? order = null)
    {
        Key = key;
        this.action = new Signal(action);
        Alone = alone;
        Order = order;
        var above = keyboard.Held.FindIndex(held => held.Alone && held.Order > order);
        keyboard.Held.Insert(above < 0 ? keyboard.Held.Count : above, this);
    }

    public Signal Key { get; }
    public bool Alone { get; }
    public int? Order { get; }

    /// <summary>What it works on. While that is switched off, as a page that somebody is explaining, the key is free.</summary>
    public Node? Page { private get; init; }

    internal bool IsListening => Page is not { Interactable: false };

    public void Press() => action.Raise();

    public void GiveBack() => keyboard.Held.Remove(this);
}
