namespace Orvane.Mission;

/// <summary>Which missions count where the party is.</summary>
public static class MissionRules
{
    const string Bridge = "Bridge";

    /// <summary>Whether the party stands where the mission leads.</summary>
    public static bool IsHere(MissionInfo mission, HUB hub, string gate, string city)
    {
        if (hub == HUB.Bridge && mission.HasLocation(Bridge)) return true;
        if (!mission.HasLocation(gate)) return false;
        return city == "" ? mission.TargetLocations![0].SubLocationNames.Count == 0 : mission.HasSubLocationOnLocation(city, gate);
    }

    /// <summary>Whether it is at least the right planet.</summary>
    public static bool IsOnPlanet(MissionInfo mission, HUB hub, string gate) =>
        (hub == HUB.Bridge && mission.HasLocation(Bridge)) || mission.HasLocation(gate);
}
