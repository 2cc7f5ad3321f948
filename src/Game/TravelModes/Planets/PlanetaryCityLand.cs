using Orvane.TravelSystem;

namespace Orvane.SpaceTravel;

/// <summary>The landing panel of a planet, where the ship can go down on every node.</summary>
public sealed class PlanetaryCityLand(HexAgent spaceshipAgent, Action noGateLand) : PlanetLand(spaceshipAgent, noGateLand)
{
    protected override bool DoShowInfo() => true;

    protected override void ConfigureInfo() => Panel.SetButton("");

    protected override void UpdateCurrentCityAndGate()
    {
        if (Gate?.NextModule is PlanetaryModuleGenerator) (Game.CurrentGateId, Game.CurrentCityId) = (Gate.GateName, "");
        else Game.CurrentCityId = SpaceshipAgent.HexGenerator!.Nodes[SpaceshipAgent.currentNodeID].NodeName;
    }
}
