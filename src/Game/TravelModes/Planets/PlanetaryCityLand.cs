/*
 * Words the landing panel from the ship's current node and its gate, and records where the party
 * goes down.
 */
namespace Orvane.SpaceTravel;

/// <summary>The landing panel of a planet, where the ship can go down on every node.</summary>
public sealed class PlanetaryCityLand(HexAgent spaceshipAgent, Action noGateLand) : PlanetLand(spaceshipAgent, noGateLand)
{
    Orvane.TravelSystem.Graph.Node Here => SpaceshipAgent.HexGenerator!.Nodes[SpaceshipAgent.currentNodeID];

    protected override bool DoShowInfo() => true;

    protected override void ConfigureInfo()
    {
        Panel.SetButton("PLANETARY_GO_DOWN");
        // A closed gate outranks treasure, and treasure a deposit; an active gate leaves the title
        // alone here.
        if (Gate is { IsActive: false }) Panel.Title = "PLANETARY_CLOSED";
        else if (Gate == null && Here.ShowsTreasure) Panel.Title = "PLANETARY_TREASURE";
        else if (Gate == null) Panel.Title = Here.ShowsDeposit ? "PLANETARY_MINERALNODE" : "PLANETARY_EMPTY";
    }

    protected override void UpdateCurrentCityAndGate()
    {
        // A gate into a planet clears the city; otherwise the gate id stays and the node's name
        // becomes the city.
        if (Gate?.NextModule is PlanetaryModuleGenerator) (Game.CurrentGateId, Game.CurrentCityId) = (Gate.GateName, "");
        else Game.CurrentCityId = Here.NodeName;
    }
}
