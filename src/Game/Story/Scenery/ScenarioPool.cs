namespace Orvane.Scenario;

/// <summary>The sceneries that are built once and kept: the players' room, the bridge, the cryo chambers and the dark.</summary>
sealed record ScenarioPool(
    ScenarioController ScenarioRoom, ScenarioController ScenarioSpaceship, ScenarioController ScenarioSpaceshipCryoChamber,
    ScenarioController ScenarioBlack)
{
    public void HideAll()
    {
        foreach (var scenery in (ScenarioController[])[ScenarioRoom, ScenarioSpaceship, ScenarioSpaceshipCryoChamber, ScenarioBlack])
            scenery.Owner.Active = false;
    }
}
