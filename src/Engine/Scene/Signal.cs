namespace Engine.Scene;

/// <summary>
/// A list of handlers that run in the order in which they were added. A handler may be in twice, and changing the
/// list inside a handler does not touch the call that is running. The permanent handler is the one a widget was built
/// with: it survives <see cref="RemoveAll"/>, or a button would be dead after its window was closed once.
/// </summary>
public abstract class HandlerList<T>(T? permanent) where T : Delegate
{
    /// <summary>The handlers that were added later. They can be kept, put back and combined like any array.</summary>
    public T[] Handlers { get; set; } = [];

    /// <summary>Handlers of destroyed objects go at this occasion, or whoever lives long would keep them all in memory.</summary>
    public void Add(T handler) => Handlers = [.. Handlers.Where(known => known.HasLivingOwner()), handler];

    /// <summary>Adds a handler for somebody who may ask again: one that is in already only moves to the end.</summary>
    public void AddOnce(T handler)
    {
        Remove(handler);
        Add(handler);
    }

    public void Remove(T handler)
    {
        var place = Array.IndexOf(Handlers, handler);
        if (place >= 0) Handlers = [.. Handlers[..place], .. Handlers[(place + 1)..]];
    }

    public void RemoveAll() => Handlers = [];

    protected void Each(Action<T> call) => Each(Handlers, call);

    protected void Each(T[] handlers, Action<T> call)
    {
        if (permanent != null) Try(permanent, call);
        foreach (var handler in handlers) Try(handler, call);
    }

    static void Try(T handler, Action<T> call)
    {
        if (!handler.HasLivingOwner()) return;
        try { call(handler); }
        catch (Exception error) { Log.Error($"A listener failed ({handler.Method.DeclaringType?.Name}.{handler.Method.Name})", error); }
    }
}

/// <summary>Tells its listeners that something happened.</summary>
public sealed class Signal(Action? permanent = null) : HandlerList<Action>(permanent)
{
    public void Raise() => Each(handler => handler());

    /// <summary>Raises it and forgets the listeners. Those added meanwhile are kept for the next time.</summary>
    public void RaiseOnce()
    {
        var listeners = Handlers;
        RemoveAll();
        Each(listeners, handler => handler());
    }
}

/// <summary>Tells its listeners that something happened, and what.</summary>
public sealed class Signal<T>(Action<T>? permanent = null) : HandlerList<Action<T>>(permanent)
{
    public void Raise(T value) => Each(handler => handler(value));
}

/// <summary>Asks all its listeners, also after one of them has said no.</summary>
public sealed class Vote<T>() : HandlerList<Func<T, bool>>(null)
{
    public bool AllAgree(T about)
    {
        var agreed = true;
        Each(handler => agreed &= handler(about));
        return agreed;
    }
}
