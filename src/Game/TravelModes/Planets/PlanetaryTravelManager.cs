using Orvane.Scenario;
using Orvane.SpaceTravel;
using Orvane.TravelSystem;
using Orvane.TravelSystem.Graph;
using Node = Orvane.TravelSystem.Graph.Node;

/// <summary>Leads the party across a planet. So far it lays the map and moves the party; nothing is drawn on it yet.</summary>
public sealed class PlanetaryTravelManager : TravelManager<PlanetaryTravelManager>, ITravel
{
    readonly TweenAgent agent = new();

    /// <summary>The planet that is shown, if any, and the place on it where the ship stands.</summary>
    public PlanetaryModuleData? CurrentModule { get => field ?? HexGenerator.CurrentModule as PlanetaryModuleData; set; }
    public int CurrentNodeID { get => agent.currentNodeID; set => agent.currentNodeID = value; }

    public override bool ForceLoading => true;

    public override void CloseWindow() => HUBManager.Open(HUB.Bridge);

    public void CheckTreasureNode() { }

    /// <summary>Shows the scenery of the place at a node.</summary>
    public void UpdateScenario(int nodeID)
    {
        if ((HexGenerator.Nodes[nodeID].ModuleGate as ScenaryGate)?.ScenarioId is { Length: > 0 } scenery)
            ScenarioManager.Instance.ChangeScenario(scenery, doAnimatedTransition: false, playSound: false);
    }

    protected override TravelSetup CreateSetup() => new()
    {
        Tilt = .62f,
        NewNode = () => new Node(),
        Agent = agent,
        Ship = new NodeFlavor(),
        TravelSound = "Travel Ship Hops",
        PlanetLand = new PlanetaryCityLand(agent, () => HUBManager.Open(HUB.Land)),
    };

    protected override string GetCloseButtonMessage() => "GENERAL-RETURN_TO_SPACESHIP";

    protected override LoadingParameters? GetLoadingAnimationParameter(SystemModuleData systemModule) =>
        LoadingIndex != -1 ? new(LoadingIndex)
        : SpaceTravelManager.Instance.HexGenerator.CurrentModule is not { } system ? null
        : new(LoadingPlanetaryLand.Index, $"{system.ModuleID}/{systemModule.ModuleID}",
            $"{ModuleLibrary.Shared}/Planet{((PlanetaryModuleData)systemModule).Biome}");

    protected override LoadModuleAnimation CreateLoadingScreen(int index) =>
        index == LoadingPlanetaryLand.Index ? new LoadingPlanetaryLand() : new LoadingFlight();

    protected override void OnModuleStarted()
    {
        AudioManager.Instance.StartPlanetaryTravel(
            CurrentModule!.MusicID, CurrentModule.AmbientMusicID, (CurrentShipGate as ScenaryGate)?.AmbientMusicID);
        OpenTravelHub();
        UpdateScenario(agent.currentNodeID);
    }
}
