using Engine.Scene;

namespace Engine.Time;

/// <summary>Stopped means ended from outside or by an exception.</summary>
public enum SequenceState { Running, Finished, Stopped }

/// <summary>Steps that are spread over several frames. They belong to a component and end when its object is switched off.</summary>
public sealed class Sequence
{
    readonly Component owner;
    readonly Stack<IEnumerator<Wait>> steps = new();
    readonly List<Sequence> waiters = [];
    bool stepping;

    internal Sequence(Component owner, IEnumerator<Wait> first)
    {
        this.owner = owner;
        steps.Push(first);
    }

    public SequenceState State { get; private set; }
    public bool IsRunning => State == SequenceState.Running;

    internal Wait Waiting { get; private set; }
    internal double Due { get; private set; }
    internal long Since { get; private set; }

    /// <summary>Ends it without further effect. Called from inside, the running step still goes on to its next wait.</summary>
    public void Stop() => End(SequenceState.Stopped);

    /// <summary>Goes on until the next wait that is not over yet.</summary>
    internal void Resume()
    {
        var clock = owner.World.Clock;
        stepping = true;
        while (IsRunning && steps.TryPeek(out var current))
        {
            if (!Advance(current))
            {
                steps.Pop().Dispose();
                continue;
            }
            Waiting = current.Current;
            Since = clock.Frame;
            Due = clock.Time + Waiting.Length;
            if (Waiting.Target is IEnumerator<Wait> inner) steps.Push(inner);
            else if (Waiting.Target is not Sequence other) break;
            else if (other.State == SequenceState.Stopped && Waiting.Kind == Wait.Until.Sequence) Stop();
            else if (other.IsRunning)
            {
                other.waiters.Add(this);
                break;
            }
        }
        stepping = false;
        if (!IsRunning) Clear();
        else if (steps.Count == 0) End(SequenceState.Finished);
    }

    bool Advance(IEnumerator<Wait> current)
    {
        try { return current.MoveNext(); }
        catch (Exception error)
        {
            Report(error);
            Stop();
            return false;
        }
    }

    void End(SequenceState state)
    {
        if (!IsRunning) return;
        State = state;
        owner.Sequences.Remove(this);
        if (!stepping) Clear();
        foreach (var waiter in waiters)
        {
            // Who outlives a stop goes on with the next round of sequences, not in the middle of a tree being switched off.
            if (state == SequenceState.Finished && waiter.IsRunning) waiter.Resume();
            else if (waiter.Waiting.Kind == Wait.Until.Sequence) waiter.Stop();
        }
        waiters.Clear();
    }

    /// <summary>What still stands in a finally block is done, and may fail like every other step.</summary>
    void Clear()
    {
        while (steps.TryPop(out var open))
        {
            try { open.Dispose(); }
            catch (Exception error) { Report(error); }
        }
    }

    void Report(Exception error) => Log.Error($"A sequence of {owner.GetType().Name} on \"{owner.Owner.Name}\" failed", error);
}

/// <summary>All running sequences of a game, in the order in which they were started.</summary>
sealed class Sequences : WorldService
{
    readonly List<Sequence> all = [];

    public Sequence Start(Component owner, IEnumerator<Wait> steps)
    {
        var sequence = new Sequence(owner, steps);
        if (!owner.Alive || !owner.Owner.ActiveInTree)
        {
            Log.Error($"{owner.GetType().Name} can't start a sequence: \"{owner.Owner.Name}\" is not active.");
            sequence.Stop();
            return sequence;
        }
        owner.Sequences.Add(sequence);
        all.Add(sequence);
        sequence.Resume();
        return sequence;
    }

    public void StepFrame()
    {
        all.RemoveAll(sequence => !sequence.IsRunning);
        ResumeWhere(sequence => sequence.Since < World.Clock.Frame && sequence.Waiting.Kind switch
        {
            Wait.Until.Frame => true,
            Wait.Until.Seconds => World.Clock.HasReached(sequence.Due),
            Wait.Until.Condition => IsMet(sequence),
            Wait.Until.Ended => sequence.Waiting.Target is Sequence { IsRunning: false },
            _ => false,
        });
    }

    public void StepEndOfFrame() => ResumeWhere(sequence => sequence.Waiting.Kind == Wait.Until.EndOfFrame);

    public void StepFixed() => ResumeWhere(sequence => sequence.Waiting.Kind == Wait.Until.FixedStep);

    void ResumeWhere(Func<Sequence, bool> isOver)
    {
        var count = all.Count;
        for (var i = 0; i < count; i++)
        {
            var sequence = all[i];
            if (sequence.IsRunning && isOver(sequence)) sequence.Resume();
        }
    }

    static bool IsMet(Sequence sequence)
    {
        try { return ((Func<bool>)sequence.Waiting.Target!)(); }
        catch (Exception error)
        {
            Log.Error("The condition of a waiting sequence failed", error);
            sequence.Stop();
            return false;
        }
    }
}
