namespace Orvane.Hub;

/// <summary>Where the party is and what it has there: all that decides which actions a hub offers.</summary>
public sealed record HubSituation
{
    public HUB Kind { get; init; }

    /// <summary>The place, and the spot on it; both may be empty.</summary>
    public string Gate { get; init; } = "";
    public string City { get; init; } = "";

    /// <summary>The keys of their names, or empty. Aboard, the place is the one at which the ship waits.</summary>
    public string PlaceKey { get; init; } = "";
    public string SpotKey { get; init; } = "";

    /// <summary>The planet below the ship, or the gate to another system in front of it, if there is one.</summary>
    public string OrbitedPlanet { get; init; } = "";
    public bool OrbitsJumpGate { get; init; }

    /// <summary>What the story remembers: a flag that was never set is false.</summary>
    public Func<string, bool> Flag { get; init; } = _ => false;
    public int Episode { get; init; }
    public string HuntLair { get; init; } = "";

    /// <summary>Side, class and main mission, in that order; only those that lead somewhere.</summary>
    public IReadOnlyList<MissionInfo> Missions { get; init; } = [];

    /// <summary>The main mission, else that of a class, else a side mission; also one that leads nowhere.</summary>
    public MissionInfo? PriorityMission { get; init; }

    /// <summary>The next chapter waits to be begun.</summary>
    public bool NextChapterWaits { get; init; }

    /// <summary>The main mission goes on with a story for which somebody should sit on every chair.</summary>
    public bool NextChapterNeedsFullTable { get; init; }

    public bool HasDecorations { get; init; }

    /// <summary>The party came across the planet, or the ship flies among the stars.</summary>
    public bool CameByPlanet { get; init; }
    public bool OverSpace { get; init; }

    /// <summary>The map of the planet, whose port has the same name.</summary>
    public string PlanetMap { get; init; } = "";

    public bool HasEnemies { get; init; }
    public bool HasShop { get; init; }
    public bool HasTalk { get; init; }
    public bool HasHiddenWay { get; init; }

    /// <summary>The party stands at the mouth of a dungeon, as after a game that was left inside.</summary>
    public bool HasWayDown { get; init; }

    public bool HasWeaponMaster { get; init; }
    public bool HasScanMaster { get; init; }

    /// <summary>Minerals lie here that have not been taken yet.</summary>
    public bool HasDeposit { get; init; }
}
