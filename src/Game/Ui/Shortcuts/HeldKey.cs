using Engine.Scene;

/// <summary>A key that a dialog has taken for itself. Given back, it is as if the dialog had never been there.</summary>
public sealed class HeldKey
{
    readonly Signal key;
    readonly Action action;
    readonly Action[] owners;

    public HeldKey(Signal key, Action action)
    {
        (this.key, this.action, owners) = (key, action, key.Handlers);
        key.Handlers = [action];
    }

    public void GiveBack()
    {
        if (!key.Handlers.Contains(action)) return;         // somebody has cleared all keys and wants them clear
        key.Remove(action);
        key.Handlers = [.. owners, .. key.Handlers];
    }
}
