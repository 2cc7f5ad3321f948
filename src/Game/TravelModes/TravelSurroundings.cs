/*
 * Completes the hub's picture of its situation with what the travel managers know. Describe copies
 * the value it is given and replaces only the travel entries, from the current and orbited gates,
 * the planet map and the last active travel. PlaceKey and SpotKey choose the text keys, falling
 * back step by step when a gate has none to give. Nothing is kept between calls.
 */
using Engine.Content;

namespace Orvane.TravelSystem;

/// <summary>What the maps tell the hub: how the party came, what lies below the ship, and what the gate of the place offers.</summary>
sealed class TravelSurroundings : IHubSurroundings
{
    public HubSituation Describe(HubSituation here)
    {
        var (game, planet) = (GameManager.Instance, PlanetaryTravelManager.Instance);
        var place = HUBManager.CurrentGate as ScenaryGate;
        var isOnPlanet = here.City != "" && game.LastActiveTravel == planet;         // its map stays laid after the party has left
        var hasDeposit = isOnPlanet && planet.GetPlanetaryMineralInNodeID(planet.CurrentNodeID) != null;
        // HasShop keeps the incoming value only when the current gate is no ScenaryGate. Enemy
        // data is asked for only once the map is laid, and one entry is enough.
        return here with
        {
            OrbitedPlanet = HUBManager.OrbitedGate?.GateName ?? "",
            OrbitsJumpGate = HUBManager.OrbitedGate is { } orbited
                && LandingRules.IsJumpGate(orbited.GateName, orbited.NextModule != null),
            PlaceKey = here.Kind == HUB.Bridge ? HUBManager.OrbitedGate?.LocalizationID ?? "" : PlaceKey(here.Gate),
            SpotKey = SpotKey(here.City, hasDeposit),
            CameByPlanet = game.LastActiveTravel == planet,
            OverSpace = game.LastActiveTravelManager is SpaceTravelManager,
            PlanetMap = planet.HexGenerator.CurrentModuleID,
            HasEnemies = game.LastActiveTravel is ITravelManager { HexGenerator.IsLaid: true } travel
                && travel.GetGroundEnemyData() is [_, ..],
            HasShop = place?.HasShop ?? here.HasShop,
            HasHiddenWay = place is { HasHiddenTravel: true, NextModule: PlanetaryModuleGenerator },
            HasWayDown = isOnPlanet && place is { IsActive: true, NextModule: DungeonModuleGenerator },
            HasDeposit = hasDeposit,
            HasTalk = isOnPlanet && planet.CurrentModule?.GetNodeTalkData(planet.CurrentNodeID) != null,
        };
    }

    /// <summary>A continued game may not have laid its star map yet.</summary>
    static string PlaceKey(string gate) => SpaceTravelManager.Instance.GetGate(gate)?.LocalizationID ?? (HasName(gate) ? gate : "");

    /// <summary>
    /// The first match wins: an active gate, then a city id that has a text of its own, then the
    /// deposit. A named city therefore hides its deposit here, though HasDeposit still reports it.
    /// </summary>
    static string SpotKey(string city, bool hasDeposit) => city == "" ? ""
        : PlanetaryTravelManager.Instance.GetGate(city) is { IsActive: true } gate ? gate.LocalizationID
        : HasName(city) ? city
        : hasDeposit ? "PLANETARY_MINERALNODE"
        : "PLANETARY_EMPTY";

    static bool HasName(string id) => Texts.Find(id) != null;
}
