/// <summary>The actions that lead from the hub onto the maps, and back aboard.</summary>
public sealed partial class HUBManager
{
    /// <summary>The gate of the place where the party is, on the map over which it has come.</summary>
    public static ModuleGate? CurrentGate => Game.LastActiveTravelManager is SpaceTravelManager space
        ? space.GetGate(Game.CurrentGateId)
        : PlanetaryTravelManager.Instance.GetGate(Game.CurrentCityId);

    /// <summary>The open place of the star map at which the ship waits.</summary>
    public static ModuleGate? OrbitedGate => Space.PlanetLand is { Owner.Active: true, Gate: { IsActive: true } gate } ? gate : null;

    static SpaceTravelManager Space => SpaceTravelManager.Instance;

    public void OnStartPlanetLand()
    {
        if (OrbitedGate is not { } gate) return;
        if (Space.ShipAgent.hasPath) Space.MoveShipToGate(gate.GateName);           // it was called off in mid-flight
        Game.CurrentGateId = gate.GateName;
        Game.CurrentCityId = "";
        Game.LastActiveTravel = Space;
        Game.LastActiveTravelManager = Space;
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.IdleTravel);
        Space.PlanetLand!.EnterOnGate();
    }

    /// <summary>The way to the bridge leads over the star map, which has to be loaded for the ship to be anywhere.</summary>
    public void OnStartSpaceshipBoard()
    {
        Space.SetForceLoading(CurrentGate?.NextModule != null && Game.LastActiveTravelManager is PlanetaryTravelManager);
        Space.DontPlayMusic = true;
        Game.CurrentCityId = "";
        Space.Reopen(Space.CloseWindow);
    }

    /// <summary>Into what lies below this place: the underside of a planet, or a dungeon.</summary>
    public void OnOpenHiddenPlanetaryTravel()
    {
        if (CurrentGate is not { } gate) return;
        if (gate.NextModule is DungeonModuleGenerator) DungeonTravelManager.Instance.Open(gate.NextModule, gate.NextGateName);
        else PlanetaryTravelManager.Instance.Open(gate.NextModule, gate.NextGateName);
    }

    /// <summary>
    /// It leads back to the map of a planet or a dungeon, and from the star map to the bridge: when it is closed, and after the talk
    /// with which a mission begins.
    /// </summary>
    public void OnStarMissionCreate()
    {
        var map = Game.ActiveManager;
        MissionCreateManager.Open(wayBack: map switch
        {
            DungeonTravelManager => OnStartDungeonTravel,
            PlanetaryTravelManager => OnStartPlanetaryTravel,
            _ => null,
        });
        if (CurrentHUB == HUB.Travel && map is SpaceTravelManager) CurrentHUB = HUB.Bridge;
    }
}
