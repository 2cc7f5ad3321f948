using Engine.Time;

namespace Engine.Scene;

/// <summary>Moments of a frame at which services do their work; the rest of the order is fixed in <see cref="World.Step"/>.</summary>
public enum Stage
{
    /// <summary>Keyboard and pointer, before any object gets its frame.</summary>
    Input,
    /// <summary>After the sequences: flowcharts.</summary>
    Flow,
    /// <summary>After tweens: animators, particles, sound.</summary>
    Animation,
    /// <summary>After everybody's late frame: boxes find their places.</summary>
    Layout,
    /// <summary>The host shows the picture.</summary>
    Drawing,
}

/// <summary>
/// One running game: its objects, its services and the order inside a frame. Nothing about a game is kept outside
/// of it, so that many games can run side by side, each on its own thread.
/// </summary>
public sealed class World
{
    public const float FixedStep = 1 / 50f;

    [ThreadStatic] static World? running;

    readonly Dictionary<Type, WorldService> services = [];
    readonly Action[][] stages = [.. Enum.GetValues<Stage>().Select(_ => Array.Empty<Action>())];
    readonly List<Component> members = [], framed = [], lateFramed = [], stepped = [], awaitingBegin = [];
    float unstepped;

    public World(ulong seed = 1)
    {
        running = this;
        LogBuffer = new LogBuffer(() => Clock.Time);
        Dice = new Chance(seed);
        Sparkle = new Chance(seed ^ 0x5eed);
        Persistent = SceneObject.CreateRoot("Lasting");
        Sequences = Get<Sequences>();
        Calls = Get<ScheduledCalls>();
        Tweens = Get<TweenRunner>();
        Scenes = Get<Scenes>();
    }

    /// <summary>The game that runs on this thread.</summary>
    public static World Current => running ?? throw new InvalidOperationException("No game runs on this thread.");
    public static World? Running => running;

    public Clock Clock { get; } = new();
    public LogBuffer LogBuffer { get; }

    /// <summary>Decides: whoever replays a game with the same seed gets the same rolls.</summary>
    public Chance Dice { get; }
    /// <summary>Decorates: particles, blinking eyes, which click sound. Never anything that counts.</summary>
    public Chance Sparkle { get; }

    public Scenes Scenes { get; }

    /// <summary>The parent of everything that survives a change of scene.</summary>
    public SceneObject Persistent { get; }

    /// <summary>Set by whoever wants the program to end; the host looks at it after each frame.</summary>
    public bool QuitRequested { get; private set; }

    internal Sequences Sequences { get; }
    internal ScheduledCalls Calls { get; }
    internal TweenRunner Tweens { get; }
    internal List<Component> PendingDestroy { get; } = [];

    /// <summary>One frame. The order is what every object of the game relies on.</summary>
    public void Step(double seconds)
    {
        Enter();
        Clock.Advance(seconds);
        RunStage(Stage.Input);

        FixedSteps();
        RunHook(framed, component => component.OnFrame());

        Sequences.StepFrame();
        RunStage(Stage.Flow);
        Calls.Step();
        Tweens.Step();
        RunStage(Stage.Animation);

        RunHook(lateFramed, component => component.OnLateFrame());
        BeginNewComponents();       // so that nothing is drawn before it has begun
        RunStage(Stage.Layout);
        RunStage(Stage.Drawing);

        Sequences.StepEndOfFrame();
        RemoveDestroyed();
        Scenes.ChangeIfRequested();
    }

    /// <summary>Makes this the game of the calling thread, for hosts that hold several.</summary>
    public void Enter() => running = this;

    // ---------------------------------------------------------------- services

    /// <summary>The game's one service of that kind, made when it is first asked for.</summary>
    public T Get<T>() where T : WorldService, new() => services.TryGetValue(typeof(T), out var found) ? (T)found : Provide(new T());

    /// <summary>Hands over a service that is made by the host, before anybody asks for it.</summary>
    public T Provide<T>(T service) where T : WorldService
    {
        services.Add(typeof(T), service);
        service.Join(this);
        return service;
    }

    /// <summary>Does this at a moment of every frame; asked for at that very moment, from the next frame on.</summary>
    public void At(Stage stage, Action work) => stages[(int)stage] = [.. stages[(int)stage], work];

    void RunStage(Stage stage)
    {
        foreach (var work in stages[(int)stage])
        {
            try { work(); }
            catch (Exception error) { Log.Error($"{stage} failed", error); }
        }
    }

    // ---------------------------------------------------------------- objects

    /// <summary>Puts an object at the top of the current scene and brings it to life.</summary>
    public T Add<T>(T item) where T : SceneObject => Scenes.Root.AddChild(item);

    /// <summary>A new empty object at the top of the current scene.</summary>
    public SceneObject Add(string name) => Add(new SceneObject(name));

    /// <summary>The first active one of that kind in the scene.</summary>
    public T? Find<T>() where T : class => FindAll<T>().FirstOrDefault();

    public IEnumerable<T> FindAll<T>() where T : class => Persistent.GetAllBelow<T>().Concat(Scenes.Root.GetAllBelow<T>());

    public void Pause(bool paused) => CallEach(members, component => component.OnPaused(paused));

    public void RequestQuit() => QuitRequested = true;

    /// <summary>Calls every component's quit hook, before the host closes.</summary>
    public void Quit() => CallEach(members, component => component.OnQuit());

    internal void Register(Component component)
    {
        members.Add(component);
        var hooks = FrameHooks.Of(component);
        if (hooks.Frame) framed.Add(component);
        if (hooks.LateFrame) lateFramed.Add(component);
        if (hooks.FixedStep) stepped.Add(component);
    }

    internal void AwaitBegin(Component component) => awaitingBegin.Add(component);

    void BeginNewComponents()
    {
        if (awaitingBegin.Count == 0) return;
        for (var i = 0; i < awaitingBegin.Count; i++)       // whoever appears meanwhile begins in the same round
            if (awaitingBegin[i] is { IsActive: true, HasBegun: false, Alive: true } component) component.Begin();
        awaitingBegin.Clear();      // a component that was deactivated is queued again when activated
    }

    void FixedSteps()
    {
        unstepped += Clock.FrameTime;
        while (unstepped >= FixedStep)
        {
            unstepped -= FixedStep;
            RunHook(stepped, component => component.OnFixedStep());
            Sequences.StepFixed();
        }
    }

    /// <summary>Calls one hook of every component; new components begin first.</summary>
    void RunHook(List<Component> components, Action<Component> hook)
    {
        BeginNewComponents();
        CallEach(components, hook);
    }

    static void CallEach(List<Component> components, Action<Component> hook)
    {
        var count = components.Count;       // whoever joins during the round waits for the next one
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (!component.IsActive || !component.HasBegun || !component.Alive) continue;
            try { hook(component); }
            catch (Exception error) { Log.Error($"{component.GetType().Name} of \"{component.Owner.Name}\" failed in its frame", error); }
        }
    }

    internal void RemoveDestroyed()
    {
        if (PendingDestroy.Count == 0) return;
        for (var i = 0; i < PendingDestroy.Count; i++) PendingDestroy[i].RunDestroyHooks();      // a last hook may destroy more
        PendingDestroy.Clear();
        foreach (var list in (List<Component>[])[members, framed, lateFramed, stepped]) list.RemoveAll(component => !component.Alive);
    }
}
