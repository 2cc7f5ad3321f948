/*
 * Runs travel on a planet's grid: it lays out the deposits, follows the ship from node to node,
 * and keeps the scenery and the saved data in step with it. OnModuleLoaded fills planetaryMinerals
 * from the grid, and OnModuleStarted then starts the music, opens the hub and checks for a
 * treasure. During a flight OnTravelUpdate switches the scenery, starts rolls for events and saves
 * the node of arrival. The tween agent is shared with the ship and the landing control through
 * CreateSetup, so they all work from the same position.
 */
using Engine.Scene;

/// <summary>Leads the party across a planet. What happens on the way, and the treasure, stand in the other files of this class.</summary>
public sealed partial class PlanetaryTravelManager : TravelManager<PlanetaryTravelManager>, ITravel
{
    const float Tilt = .62f;
    const string Crystals = "Overlays/Deposit";

    readonly TweenAgent agent = new() { Time = PlanetRules.HopSeconds };
    /// <summary>
    /// Deposits by node ID. Mined ones stay in, because NoteChanges reads from here which nodes to
    /// record as mined.
    /// </summary>
    readonly OrderedDictionary<int, PlanetaryNodeMineral> planetaryMinerals = [];

    /// <summary>The planet that lies on the grid, if any.</summary>
    public PlanetaryModuleData? CurrentModule => HexGenerator.CurrentModule as PlanetaryModuleData;

    /// <summary>Where the ship stands, or is heading.</summary>
    public int CurrentNodeID => agent.currentNodeID;

    public Mineral[] CurrentModuleMinerals => CurrentModule?.Minerals ?? [];

    /// <summary>The nodes with a deposit, mined or not.</summary>
    public List<int> MineralNodesID => [.. planetaryMinerals.Keys];

    public override bool ForceLoading => true;

    /// <summary>
    /// Without a planet this logs an error and falls back to the normal biome, so callers need no
    /// null check.
    /// </summary>
    public Biome GetPlanetBiome()
    {
        if (CurrentModule == null) Log.Error("Couldn't find the current planet biome.");
        return CurrentModule?.Biome ?? Biome.Normal;
    }

    /// <summary>A deposit that has been mined, or cannot be found yet, counts as none.</summary>
    public PlanetaryNodeMineral? GetPlanetaryMineralInNodeID(int nodeID) =>
        planetaryMinerals.GetValueOrDefault(nodeID) is { Alive: true, Mined: false } deposit ? deposit : null;

    public override void CloseWindow()
    {
        Game.CurrentGateId = HUBManager.Bridge;     // before the hub opens: it heals only those who stand on the bridge
        HUBManager.Open(HUB.Bridge);
    }

    /// <summary>
    /// CreateSetup hands this to the landing control. The land hub is opened before the treasure
    /// check, so a treasure story starts only after it.
    /// </summary>
    public void NoGateLand()
    {
        ShowDeposit();
        HUBManager.Open(HUB.Land);
        CheckTreasureNode();
    }

    /// <summary>Shows the scenery of the place at a node, or else the open country.</summary>
    public void UpdateScenario(int nodeID)
    {
        var (sceneries, replacement) = (ScenarioManager.Instance, ScenarioManager.OverrideOfHere);
        if (HexGenerator.Nodes[nodeID].ModuleGate is ScenaryGate { IsActive: true, ScenarioId: { Length: > 0 } own })
        {
            // Nothing changes if the gate's own scenery is already up; otherwise an override takes
            // precedence over it.
            if (sceneries.CurrentScenarioId != own) ShowScenery(replacement ?? own);
        }
        else if (replacement == null && sceneries.CurrentScenarioId == CurrentModule!.ScenarioId)
        {
            // The planet's scenery is already showing, so only its variation changes and the
            // scenario itself is left in place.
            sceneries.ChangeScenarioVariation(-1, doAnimatedTransition: false);
        }
        else
        {
            ShowScenery(CurrentModule!.ScenarioId);
        }
        ShowDeposit();
    }

    /// <summary>Whoever lands at a deposit stands among its crystals, until they are mined.</summary>
    public void ShowDeposit() =>
        ScenarioManager.Instance.ShowOverlay(Crystals, GetPlanetaryMineralInNodeID(agent.currentNodeID) != null);

    public override void OnEndManager()
    {
        AbandonRoll();
        base.OnEndManager();
        AudioManager.Instance.StopPlanetaryMusic();
    }

    public override void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        base.OnTravelUpdate(currentNodeID, destinationNodeID, status);
        if (status == HexAgent.Status.Finish)
        {
            shipMovementFinished = true;
            // While the manager is not running the scenery is left alone; OnModuleStarted catches
            // up once the ship has no path.
            if (IsRunning) UpdateScenario(destinationNodeID);
            // Must be set before the save below, or the stored planet would still name the
            // previous node as the point of entry.
            CurrentModule!.EnterNodeID = destinationNodeID;
            HexGenerator.SaveSystemModuleData();
        }
        // Whatever place the ship leaves, the flight shows the planet's own scenery until the
        // arrival picks anew.
        if (status == HexAgent.Status.Start) ShowScenery(CurrentModule!.ScenarioId);
        if (EventsEnabled && status is HexAgent.Status.Start or HexAgent.Status.Move) StartRoll();
    }

    protected override void NoteChanges()
    {
        // The list is rebuilt from the deposits instead of being added to, so repeated calls make
        // no duplicates. It waits for a laid grid, since the planet is read without a null check.
        if (HexGenerator.IsLaid) CurrentModule!.MinedNodeIDs = [.. planetaryMinerals.Where(one => one.Value.Mined).Select(one => one.Key)];
        base.NoteChanges();
    }

    protected override TravelSetup CreateSetup() => new()
    {
        Tilt = Tilt,
        NewNode = () => new PlanetaryNode(),
        NewConnection = () => new PlanetaryNodeConnection(),
        Agent = agent,
        Ship = new Planetaryship(agent),
        TravelSound = "Travel Ship Hops",
        PlanetLand = new PlanetaryCityLand(agent, NoGateLand),
        MarkerOffset = new(0, 28),
    };

    protected override void OnCreate()
    {
        base.OnCreate();
        travelGameDice = TravelGameDice.Create(Scene);
        travelGameDice.SetFast(true);
        travelGameDice.SetShine(true);
    }

    protected override string GetCloseButtonMessage() => "GENERAL-RETURN_TO_SPACESHIP";

    /// <summary>
    /// Falls back to the base key when the module cannot be loaded or has no localization ID.
    /// </summary>
    protected override string LocationKey => SystemModuleGenerator.Load(HexGenerator.CurrentModuleID)?.LocalizationID ?? base.LocationKey;

    /// <summary>A mission sends the party to the crystals of this planet.</summary>
    public bool SeeksMinerals => MissionManager.Instance.GetAllMissions()
        .Any(mission => mission.Type == MissionType.CollectMaterial && mission.HasLocation(HexGenerator.CurrentModuleID));

    protected override string[] GetLocationName(MissionGroup missionGroup)
    {
        var mission = MissionManager.Instance.GetMissionFromGroup(missionGroup);
        var planet = HexGenerator.CurrentModuleID;
        // A collecting mission points at one deposit at a time. Once none is left to scan,
        // NearestDeposit gives null and the ordinary targets are used.
        return mission is { Type: MissionType.CollectMaterial } && mission.HasLocation(planet) && NearestDeposit() is { } deposit
            ? [deposit]
            : PlanetRules.Targets(mission, planet);
    }

    /// <summary>The nearest node that can still be scanned.</summary>
    string? NearestDeposit()
    {
        // If the ship is at no valid node, distances are measured from the origin.
        var here = HexGenerator.Nodes.ElementAtOrDefault(ShipAgent.currentNodeID)?.Owner.Position ?? default;
        // Squared lengths sort the same way as lengths. With no deposit left, MinBy yields null,
        // and so does the method.
        return MineralNodesID.Where(id => GetPlanetaryMineralInNodeID(id) != null).Select(id => HexGenerator.Nodes[id])
            .MinBy(node => (node.Owner.Position - here).LengthSquared())?.NodeName;
    }

    protected override LoadingParameters? GetLoadingAnimationParameter(SystemModuleData systemModule)
    {
        // A LoadingIndex of -1 means that no screen was chosen. Without a current system there are
        // no pictures to name, so the result is then null; with one, the planetary landing is the
        // default.
        var isChosen = LoadingIndex != -1;
        if (SpaceTravelManager.Instance.HexGenerator.CurrentModule is not { } system) return isChosen ? new(LoadingIndex) : null;
        var biome = ((PlanetaryModuleData)systemModule).Biome;
        return new(isChosen ? LoadingIndex : LoadingPlanetaryLand.Index,
            $"{system.ModuleID}/{systemModule.ModuleID}", $"{ModuleLibrary.Shared}/Planet{biome}");
    }

    protected override LoadModuleAnimation CreateLoadingScreen(int index) => index switch
    {
        LoadingPlanetaryLand.Index => new LoadingPlanetaryLand(),
        LoadingFall.Index => new LoadingFall(ontoPlanet: true),
        _ => new LoadingFlight(),
    };

    protected override void OnModuleLoaded()
    {
        var planet = CurrentModule!;
        foreach (var id in planet.ConnectionsID) HexGenerator.Connections[id].SetVisibility(true);
        foreach (var id in planet.NodesID) HexGenerator.Nodes[id].destinationActive = true;
        // Zip stops at the shorter list, so cells without a stored angle keep the rotation they
        // have.
        foreach (var (cell, degrees) in HexGenerator.HexagonDecorators.Zip(planet.HexagonRotation))
            cell.Rotation = cell.Rotation with { Y = degrees };

        // The dictionary outlives a single planet; without this, deposits of the last one would
        // remain under their old node IDs.
        planetaryMinerals.Clear();
        foreach (var decorator in HexGenerator.NodeDecorators)
        {
            if (decorator.Get<PlanetaryNodeMineral>() is not { } deposit) continue;
            // The count before insertion serves as index, so the first deposit gets 0 and the
            // third gets 2.
            deposit.SetIndex(planetaryMinerals.Count);
            planetaryMinerals[HexGenerator.GetNodeForDecorator(decorator)!.ID] = deposit;
        }
    }

    protected override void OnModuleStarted()
    {
        AudioManager.Instance.StartPlanetaryTravel(
            CurrentModule!.MusicID, CurrentModule.AmbientMusicID, (CurrentShipGate as ScenaryGate)?.AmbientMusicID);
        if (StoryManager.Instance.HoldsTheTable) Run(FlyOnAfterStory());
        else FlyOn();       // whatever held the ship up may not have come back to it
        OpenTravelHub();
        // A ship with a path still to fly gets its scenery from OnTravelUpdate when it arrives.
        if (!agent.hasPath) UpdateScenario(agent.currentNodeID);
        ProcessTreasureIcon();
    }

    /// <summary>
    /// A null or empty ID leaves the present scenery standing.
    /// </summary>
    static void ShowScenery(string? id)
    {
        if (!string.IsNullOrEmpty(id)) ScenarioManager.Instance.ChangeScenario(id, doAnimatedTransition: false, playSound: false);
    }
}
