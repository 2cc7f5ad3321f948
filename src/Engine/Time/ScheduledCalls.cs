using Engine.Scene;

namespace Engine.Time;

/// <summary>Operations to be called after some seconds of game time. They wait on while their object is switched off.</summary>
sealed class ScheduledCalls : WorldService
{
    readonly record struct Pending(Component Owner, Action Operation, double Due);

    /// <summary>The next one first.</summary>
    readonly List<Pending> pending = [];

    public void Add(Component owner, Action operation, float seconds)
    {
        var due = World.Clock.Time + seconds;
        pending.Insert(pending.FindLastIndex(call => call.Due <= due) + 1, new(owner, operation, due));
    }

    public void Cancel(Component owner, Action operation) => pending.RemoveAll(call => call.Owner == owner && call.Operation == operation);

    public void Step()
    {
        if (pending.Count == 0 || !World.Clock.HasReached(pending[0].Due)) return;
        foreach (var call in pending.TakeWhile(call => World.Clock.HasReached(call.Due)).ToArray())
        {
            if (!pending.Remove(call) || !call.Owner.Alive) continue;      // an earlier call of this frame cancelled it
            try { call.Operation(); }
            catch (Exception error) { Log.Error($"A call of {call.Owner.GetType().Name} on \"{call.Owner.Owner.Name}\" failed", error); }
        }
    }
}
