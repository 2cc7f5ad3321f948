using Engine.Scene;

namespace Orvane.UI;

/// <summary>
/// A shortcut that the window in front has taken over.
/// What others bind to it meanwhile waits until the window gives it back.
/// </summary>
public sealed class HeldKey
{
    readonly ShortcutManager keyboard = ShortcutManager.Instance;
    readonly Signal action;

    /// <param name="alone">All other keys are silent, too.</param>
    public HeldKey(Signal key, Action action, bool alone = false)
    {
        (Key, this.action, Alone) = (key, new Signal(action), alone);
        keyboard.Held.Add(this);
    }

    public Signal Key { get; }
    public bool Alone { get; }

    public void Press() => action.Raise();

    public void GiveBack() => keyboard.Held.Remove(this);
}
