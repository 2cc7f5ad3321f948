using Engine.Scene;

namespace Engine.Time;

/// <summary>Operations to be called after some seconds of game time. They wait on while their object is switched off.</summary>
sealed class ScheduledCalls : WorldService
{
    readonly record struct Pending(Component Owner, Action Operation, double Due);

    readonly List<Pending> pending = [];

    public void Add(Component owner, Action operation, float seconds) => pending.Add(new(owner, operation, World.Clock.Time + seconds));

    public void Cancel(Component owner, Action operation) => pending.RemoveAll(call => call.Owner == owner && call.Operation == operation);

    public bool IsPending(Component owner, Action operation) => pending.Exists(call => call.Owner == owner && call.Operation == operation);

    public void Step()
    {
        if (pending.Count == 0) return;
        pending.RemoveAll(call => !call.Owner.Alive);
        foreach (var call in pending.Where(call => call.Due <= World.Clock.Time).OrderBy(call => call.Due).ToArray())
        {
            if (!pending.Remove(call) || !call.Owner.Alive) continue;      // an earlier call of this frame cancelled it
            try { call.Operation(); }
            catch (Exception error) { Log.Error($"A call of {call.Owner.GetType().Name} on \"{call.Owner.Owner.Name}\" failed", error); }
        }
    }
}
