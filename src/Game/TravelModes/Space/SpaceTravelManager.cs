using Engine.Audio;
using Engine.Scene;
using SkiaSharp;
using Spaceship = Orvane.SpaceTravel.Spaceship;

/// <summary>Flies the ship through a star system. What can happen on the way stands in the other file of this class.</summary>
public sealed partial class SpaceTravelManager : TravelManager<SpaceTravelManager>, ITravel
{
    public const string FirstSystem = "ALPHA_SYSTEM";
    const string Hem = "OUTER_RIM";
    const float Tilt = .88f;

    readonly FreeAgent agent = new() { maxSpeed = SpaceTravelRules.ShipSpeed };
    bool forceLoading, playsMusic;

    /// <summary>The window of all three travel modes.</summary>
    public SpaceTravelUI TravelWindow { get; private set; } = null!;

    /// <summary>A system has been laid, and is not yet shown.</summary>
    public Signal OnModuleLoadedCallback { get; } = new();

    /// <summary>The next start is only a way through, and leaves the music as it is.</summary>
    public bool DontPlayMusic { get; set; }

    public override bool ForceLoading => forceLoading;
    public override SystemModuleGenerator? DefaultModule =>
        SystemModuleGenerator.Load(Game.CurrentSpaceModuleD) as SpaceModuleGenerator ?? base.DefaultModule;

    /// <summary>For the next start only.</summary>
    public void SetForceLoading(bool force) => forceLoading = force;

    /// <summary>Shows the system that is loaded, or else the one that the party is in, and goes on once when it is ready.</summary>
    public void Reopen(Action then)
    {
        OnceLoaded(then);
        Game.StartManager(this, [HexGenerator.CurrentModule!]);
    }

    public override void OnStartManager(object[] list)
    {
        playsMusic = !DontPlayMusic;
        DontPlayMusic = false;
        base.OnStartManager(list);
        forceLoading = false;
    }

    public override void OnNodeClicked(int id)
    {
        if (HexGenerator.Nodes.ElementAtOrDefault(id) is not { } node) return;
        World.Get<Sounds>().Play(WaypointSound);
        var isWorthIt = node.ModuleGate is { IsActive: true } || TravelEnemy.At(id) != null;
        if (isWorthIt && Ship.Enabled && !MoveGesture.Moved && !agent.hasPath && agent.currentNodeID != id) SendShip(id);
    }

    public override void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        base.OnTravelUpdate(currentNodeID, destinationNodeID, status);
        if (EventsEnabled && status is HexAgent.Status.Start or HexAgent.Status.Move) StartRoll();
        if (status == HexAgent.Status.Finish) ForceSpaceBattleOnEvent = null;       // or it would stop the next flight, far from its place
    }

    public override void OnEndManager()
    {
        base.OnEndManager();
        AudioManager.Instance.StopSpaceMusic();
    }

    public override void CloseWindow()
    {
        Game.CurrentGateId = HUBManager.Bridge;
        Game.IsOnBridge = true;
        HUBManager.Open(HUB.Bridge);
    }

    /// <summary>Colours the lanes along a row of nodes.</summary>
    public void HighlightConnections(int[] path, SKColor color)
    {
        foreach (var (from, to) in path.Zip(path.Skip(1)))
        {
            var node = HexGenerator.Nodes[from];
            var lane = node.Connections.FirstOrDefault(way => way.GetOtherNode(node)?.ID == to);
            (lane as SpaceNodeConnection)?.AnimateColor(color);
        }
    }

    protected override TravelSetup CreateSetup() => new()
    {
        Tilt = Tilt,
        KeepsPlaces = true,
        NewNode = () => new SpaceNode(),
        NewConnection = () => new SpaceNodeConnection(),
        Agent = agent,
        Ship = new Spaceship(agent),
        TravelSound = "Travel Ship Flies",
        PlanetLand = new SpacePlanetLand(agent),
        DefaultModule = FirstSystem,
    };

    protected override void OnCreate()
    {
        base.OnCreate();
        TravelWindow = InterfaceManager.Instance.Install<SpaceTravelUI>(SpaceTravelUI.MapOrder);
        agent.Owner.Add(new CrazySpaceship(agent));
        agent.onTravelUpdate.Add(RememberPlace);
        PrepareEncounters();
    }

    protected override string GetCloseButtonMessage() => "GENERAL-BACK_TO_BRIDGE";

    protected override string[] GetLocationName(MissionGroup missionGroup) =>
        [.. MissionManager.Instance.GetMissionFromGroup(missionGroup)?.GetTargetLocationNames() ?? []];

    protected override LoadingParameters GetLoadingAnimationParameter(SystemModuleData systemModule)
    {
        if (LoadingIndex != -1) return new(LoadingIndex);
        if (HexGenerator.CurrentModule is not { } loaded) return new(LoadingFlight.Index);
        if (Game.LastActiveTravelManager is PlanetaryTravelManager { HexGenerator.CurrentModule: PlanetaryModuleData planet })
            return new(LoadingTakeOff.Index, $"{loaded.ModuleID}/{planet.ModuleID}", $"{ModuleLibrary.Shared}/Planet{planet.Biome}");
        return new(systemModule.ModuleID == Hem || loaded.ModuleID == Hem ? LoadingJump.HemIndex : LoadingJump.Index);
    }

    protected override LoadModuleAnimation CreateLoadingScreen(int index) => index switch
    {
        LoadingJump.Index or LoadingJump.HemIndex => new LoadingJump(alongThread: index == LoadingJump.HemIndex),
        LoadingTakeOff.Index => new LoadingTakeOff(),
        LoadingFall.Index => new LoadingFall(ontoPlanet: false),
        _ => new LoadingFlight(),
    };

    protected override void OnModuleGenerated() => OnModuleLoadedCallback.Raise();

    protected override void OnModuleLoaded() => Game.CurrentSpaceModuleD = HexGenerator.CurrentModuleID;

    protected override void OnModuleStarted()
    {
        DoAnimationInScenarioChange = true;
        if (playsMusic) AudioManager.Instance.StartSpaceTravel();
        if (StoryPrefs.GetBool(TravelFlags.DontOpenSpaceHub)) StoryPrefs.SetBool(TravelFlags.DontOpenSpaceHub, false);
        else OpenTravelHub();
        MoveGesture.ForceDoubleClick();
    }

    /// <summary>Wherever the ship comes to rest, also where a story puts it down, it is found the next time.</summary>
    void RememberPlace(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        if (status is not (HexAgent.Status.Finish or HexAgent.Status.GoTo) || IsLoadingModule) return;
        if (status == HexAgent.Status.Finish) Log.Info("The ship has arrived at node " + destinationNodeID);
        HexGenerator.CurrentModule!.EnterNodeID = destinationNodeID;
        HexGenerator.SaveSystemModuleData();
    }
}
