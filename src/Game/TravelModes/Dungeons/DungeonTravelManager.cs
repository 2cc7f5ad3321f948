using Orvane.SpaceTravel;
using Orvane.TravelSystem;
using Orvane.TravelSystem.Graph;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.DungeonTravel;

/// <summary>Leads the party from room to room, in the dark. So far there are no dungeons to lead it through.</summary>
public sealed class DungeonTravelManager : TravelManager<DungeonTravelManager>
{
    public HashSet<int> VisitedNodes { get; } = [];

    public override void CloseWindow() => (Game.LastActiveTravel as ITravelManager ?? PlanetaryTravelManager.Instance).Open();

    protected override string LocationKey => "";

    protected override TravelSetup CreateSetup() => new()
    {
        Tilt = 1,
        NewNode = () => new Node(),
        Agent = new DungeonAgent(VisitedNodes),
        Ship = new NodeFlavor(),
        TravelSound = "Travel Party Walks",
        AlwaysCreateModule = true,
    };

    protected override string GetCloseButtonMessage() => "GENERAL-ABANDON_DUNGEON";
    protected override LoadingParameters GetLoadingAnimationParameter(SystemModuleData systemModule) => new(LoadingDescent.Index);
    protected override LoadModuleAnimation CreateLoadingScreen(int index) => new LoadingDescent();
}
