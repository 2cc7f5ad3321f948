using Engine.Time;

namespace Engine.Scene;

/// <summary>One ability of a scene object. Its hooks are called by the running game, in the order described there.</summary>
public abstract class Component
{
    bool creating;

    public SceneObject Owner { get; private set; } = null!;

    public World World => Owner.World;

    /// <summary>False from the moment of destruction; plain values can still be read then.</summary>
    public bool Alive { get; private set; } = true;

    /// <summary>A disabled component gets no frames, but its sequences and scheduled calls go on.</summary>
    public bool Enabled
    {
        get;
        set
        {
            field = value;
            if (Owner != null) Refresh();
        }
    } = true;

    /// <summary>Enabled, and its object active in the tree.</summary>
    public bool IsActive { get; private set; }

    /// <summary>One of its sequences has not ended yet.</summary>
    public bool IsBusy => Sequences.Count > 0;

    internal bool IsCreated { get; private set; }
    internal bool HasBegun { get; private set; }
    internal List<Sequence> Sequences { get; } = [];

    /// <summary>Runs once, inside the call that first brings the component to life.</summary>
    protected virtual void OnCreate() { }
    protected virtual void OnActivated() { }
    /// <summary>Runs once, just before the first frame, so that a creator can hand values over first.</summary>
    protected virtual void OnBegin() { }
    protected internal virtual void OnFrame() { }
    /// <summary>Called after all sequences, tweens and animations of the frame.</summary>
    protected internal virtual void OnLateFrame() { }
    /// <summary>Fifty times a second of game time.</summary>
    protected internal virtual void OnFixedStep() { }
    protected virtual void OnDeactivated() { }
    protected virtual void OnDestroyed() { }
    protected internal virtual void OnPaused(bool paused) { }
    protected internal virtual void OnQuit() { }

    /// <summary>Starts a sequence that ends with this object; its first steps run inside the call.</summary>
    public Sequence Run(IEnumerator<Wait> steps) => World.Sequences.Start(this, steps);

    public void StopSequences()
    {
        foreach (var sequence in Sequences.ToArray()) sequence.Stop();
    }

    /// <summary>Calls an operation later, also when the object is switched off by then; not when it is destroyed.</summary>
    public void CallLater(Action operation, float seconds) => World.Calls.Add(this, operation, seconds);

    public void CancelCall(Action operation) => World.Calls.Cancel(this, operation);

    /// <summary>Takes this one ability away; the object itself stays.</summary>
    public void Destroy()
    {
        Owner.RemoveComponent(this);
        MarkDestroyed();
    }

    internal void Attach(SceneObject owner)
    {
        if (Owner != null) throw new InvalidOperationException($"{GetType().Name} already belongs to \"{Owner.Name}\".");
        Owner = owner;
        if (owner.ActiveInTree) Refresh();
    }

    /// <summary>Brings the component's state in line with its object's, calling the hooks on the way.</summary>
    internal void Refresh()
    {
        if (creating || !Alive) return;
        if (!IsCreated)
        {
            if (!Owner.ActiveInTree) return;
            IsCreated = creating = true;
            World.Register(this);
            Guard(OnCreate);
            creating = false;
        }
        var active = Alive && Enabled && Owner.ActiveInTree;
        if (active == IsActive) return;
        IsActive = active;
        if (active && !HasBegun) World.AwaitBegin(this);
        Guard(active ? OnActivated : OnDeactivated);
    }

    internal void Begin()
    {
        HasBegun = true;
        Guard(OnBegin);
    }

    /// <summary>From here on the component can't be found; its last two hooks come at the end of the frame.</summary>
    internal void MarkDestroyed()
    {
        if (!Alive) return;
        Alive = false;
        StopSequences();
        if (IsCreated) World.PendingDestroy.Add(this);
    }

    internal void RunDestroyHooks()
    {
        if (IsActive)
        {
            IsActive = false;
            Guard(OnDeactivated);
        }
        Guard(OnDestroyed);
    }

    void Guard(Action hook)
    {
        try { hook(); }
        catch (Exception error) { Log.Error($"{GetType().Name}.{hook.Method.Name} of \"{Owner.Name}\" failed", error); }
    }
}
