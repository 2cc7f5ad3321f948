using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>
/// What the three travel modes have in common: a grid with a map on it, the party on that map, and a camera. This file
/// starts and ends the mode and moves the party; loading, missions and enemies have files of their own.
/// </summary>
public abstract partial class TravelManager<T> : Singleton<T>, ITravelManager, IChairClickHandler where T : TravelManager<T>, new()
{
    protected const string WaypointSound = "Space Waypoint";

    TravelSetup setup = null!;
    string nextGateName = "";

    /// <summary>The root of everything on the map; it is switched on while the mode runs.</summary>
    public SceneObject Scene { get; } = new("Scene") { Active = false };

    public HexGenerator HexGenerator { get; private set; } = null!;
    public Camera Camera { get; private set; } = null!;
    public Follower Follower { get; private set; } = null!;
    public MoveGesture MoveGesture { get; private set; } = null!;
    public HexAgent ShipAgent => setup.Agent;
    public Component Ship => setup.Ship;
    public PlanetLand? PlanetLand => setup.PlanetLand;

    /// <summary>The gates of the current map, in the order of its decorators.</summary>
    public ModuleGate[] Gates { get; private set; } = [];

    /// <summary>The gate at which the ship stands, if any.</summary>
    public ModuleGate? CurrentShipGate =>
        ShipAgent.currentNodeID < 0 || HexGenerator.CurrentModule == null ? null : HexGenerator.Nodes[ShipAgent.currentNodeID].ModuleGate;

    /// <summary>Whether the travel die is rolled on the way.</summary>
    public bool EventsEnabled { get; set; } = true;
    public bool DoAnimationInScenarioChange { get; set; }

    /// <summary>A story that waits to break into the next stretch of the way; it is told what to call when it is over.</summary>
    public Action<Action>? NextMidStory { get; set; }

    /// <summary>A map is ready to be played. For one that lies there already this is raised inside the start.</summary>
    public Signal OnLoaded { get; } = new();
    public Signal OnGenerated { get; } = new();
    public Signal EventEnded { get; } = new();
    public TravelSignal OnShipAgentUpdate { get; } = new();

    public SpaceTravelUI UI => SpaceTravelUI.Instance;
    public bool IsRunning => Game.ActiveManager == this;

    public virtual SystemModuleGenerator? DefaultModule => SystemModuleGenerator.Load(setup.DefaultModule);

    protected static GameManager Game => GameManager.Instance;

    public void Open() => Game.StartManager(this, []);

    /// <summary>Shows a map, with the ship at a gate or else at its entry.</summary>
    public void Open(SystemModuleGenerator? module, string gateName = "", int loadingIndex = -1, bool forceGeneration = false) =>
        Game.StartManager(this, [module!, gateName, loadingIndex, forceGeneration]);

    /// <summary>Shows a map and calls back once when it is ready, which may be inside this call.</summary>
    public void Open(SystemModuleGenerator? module, string gateName, int loadingIndex, Action then)
    {
        OnceLoaded(then);
        Open(module, gateName, loadingIndex);
    }

    public void OnceLoaded(Action then)
    {
        OnLoaded.Add(Once);

        void Once()
        {
            OnLoaded.Remove(Once);
            then();
        }
    }

    /// <summary>The arguments are a generator or a map, a gate's name, a loading screen, and whether to generate anew.</summary>
    public virtual void OnStartManager(object[] list)
    {
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Cutscene, 0.5f);
        UI.Open(Camera, CloseWindow, GetCloseButtonMessage(), ShipAgent);
        EnableShip(true);
        CharacterUI.Instance.HideMainCharactesMonitors(visible: false);
        ShipAgent.onTravelUpdate.Add(OnTravelUpdate);

        nextGateName = list.ElementAtOrDefault(1) as string ?? "";
        LoadingIndex = list.ElementAtOrDefault(2) as int? ?? -1;
        var force = list.ElementAtOrDefault(3) is true;
        switch (list.FirstOrDefault())
        {
            case SystemModuleGenerator generator:
                LoadModule(generator.GetSystemModuleData(HexGenerator, force), force);
                break;
            case SystemModuleData map:
                LoadModule(map, force);
                break;
            default:
                ResumeModule();
                break;
        }
    }

    /// <summary>The map stays on the grid, so that a start without arguments finds it as it was.</summary>
    public virtual void OnEndManager()
    {
        StopLoading();
        EnableShip(false);
        Scene.Active = false;
        UI.CloseWindow();
        ShipAgent.onTravelUpdate.Remove(OnTravelUpdate);
        TopTooltipManager.Instance.ResetTooltip();
        OnModuleEnded();
    }

    public void EnableShip(bool enable) => Ship.Enabled = enable;
    public void AddOnLoadCallback(Action callback) => OnLoaded.Add(callback);
    public void RemoveOnLoadCallback(Action callback) => OnLoaded.Remove(callback);
    public ModuleGate? GetGate(string gateName) => Array.Find(Gates, gate => gate.Alive && gate.GateName == gateName);
    public void UpdateModuleGates() => Gates = [.. HexGenerator.NodeDecorators.Select(item => item.Get<ModuleGate>()).OfType<ModuleGate>()];

    /// <summary>Puts the ship down at a gate at once. Answers whether the map has one of that name.</summary>
    public bool MoveShipToGate(string gateName)
    {
        if (GetGate(gateName)?.GetNode() is not { } node) return false;
        ShipAgent.GoToNode(node.ID);
        return true;
    }

    /// <summary>Lets the ship go on after something that held it up.</summary>
    public void ReleaseShip()
    {
        EnableShip(true);
        if (ShipAgent.isPaused) ShipAgent.Resume();
    }

    /// <summary>Nobody sits down under way: the next stop would close the window over a half-written name.</summary>
    public bool OnChairClick(ChairTable chair)
    {
        if (!ShipAgent.hasPath || CharacterManager.Instance.HasCharacterInChair(chair)) return false;
        World.Get<UiSounds>().Play(UiSounds.Cancel);
        return true;
    }

    public virtual void OnNodeClicked(int id)
    {
        if (!Ship.Enabled || MoveGesture.Moved) return;
        World.Get<Sounds>().Play(WaypointSound);
        SendShip(id);
    }

    public virtual void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        if (status == HexAgent.Status.Start) HUBManager.Instance.CloseCurrentHUB();
        if (status == HexAgent.Status.Finish)
        {
            MoveGesture.CanPan = true;
            OpenTravelHub();        // first: a story that an enemy starts closes it again
        }
        if (status != HexAgent.Status.GoTo) UpdateEnemiesPosition(currentNodeID, destinationNodeID, status);
        OnShipAgentUpdate.Raise(currentNodeID, destinationNodeID, status);
    }

    public void UpdateEnemiesPosition(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        foreach (var enemy in TravelEnemy.EnabledEnemies) enemy.TargetMoved(currentNodeID, destinationNodeID, status);
    }

    /// <summary>What the way out does.</summary>
    public abstract void CloseWindow();

    protected abstract TravelSetup CreateSetup();

    /// <summary>Sits on what the camera looks at, and decides how much of the map is seen beside the hub.</summary>
    protected virtual Component CreateView() => new ViewLean(Camera, Follower, HexGenerator, setup.KeepsPlaces);

    /// <summary>The key of the words beside the way out.</summary>
    protected abstract string GetCloseButtonMessage();

    protected virtual void OnModuleEnded() { }

    protected void SendShip(int nodeID)
    {
        MoveGesture.ForceDoubleClick();
        ShipAgent.SetDestination(nodeID);
    }

    /// <summary>Opens the hub, but not while the ship is under way, and not for a story that has only come by.</summary>
    protected void OpenTravelHub()
    {
        if (!IsRunning || ShipAgent.hasPath) return;
        HUBManager.OpenBeside(HUB.Travel);
        if (StoryManager.Instance.HoldsTheTable) HUBManager.Instance.CloseCurrentHUB();
    }

    /// <summary>The map that lies here belongs to every save, unless another is about to take its place.</summary>
    protected virtual void NoteChanges()
    {
        if (!IsLoadingModule) HexGenerator.NoteVisits();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SaveManager.Instance.SavingMaps.Add(NoteChanges);
        setup = CreateSetup();
        Owner.AddChild(Scene);
        Camera = new Camera(Scene, Follower.MaxZoom, setup.Tilt) { Touchable = true };
        HexGenerator = Owner.Add(new HexGenerator(Scene, setup.NewNode, setup.NewConnection));

        var party = Scene.AddChild(new SceneObject("Ship"));
        party.Add(setup.Agent);
        party.Add(setup.Ship);
        party.Add(new HexAgentAudio(setup.TravelSound));
        if (setup.PlanetLand != null) Scene.AddChild(new SceneObject("Landing panel")).Add(setup.PlanetLand);

        Follower = Scene.AddChild(new SceneObject("Follower")).Add(new Follower(Camera, party));
        MoveGesture = Follower.Owner.AddChild(new SceneObject("View")).Add(new MoveGesture(Camera, Follower, HexGenerator));
        Camera.Follows = MoveGesture.Owner.AddChild(new SceneObject("Lean"));
        Camera.Follows.Add(CreateView());
        Camera.Follows.Add(new MapNames(Camera, HexGenerator));
    }
}
