/*
 * Runs a mission whose ships exist only while it is connected. Connect makes the list of enemies
 * and the mission's targets; CheckStartMission, which runs then and again on Space.OnGenerated,
 * puts the ships on the map if the target planet is in this system. A won space battle takes the
 * beaten ship off the list and the map, and once the list is empty IsOver is set and the closing
 * story told. A ship on the map and its entry in the list are tied by name, which the ship carries
 * as its DestinationID.
 */
using System.Xml.Serialization;
using Engine.Scene;

namespace Orvane.Mission;

/// <summary>Shoot down ships that roam a star system. They are not saved: in a continued game all are back, unless none was left.</summary>
public sealed class InterceptMissionInfo : MissionCreateInfo
{
    const string Template = "EnemyFollowTarget";

    readonly List<InterceptEnemy> enemies = [];
    /// <summary>
    /// The number Connect started with, kept only for the log: after one of three is shot down it
    /// reads 2/3.
    /// </summary>
    int ships;

    [XmlIgnore] public IReadOnlyList<InterceptEnemy> Enemies => enemies;

    /// <summary>The last ship is gone.</summary>
    public bool IsOver { get; set; }

    public override string? ClosingStory =>
        !IsOver ? null : MissionGroup == MissionGroup.MainQuest ? Mission?.NextMission : MissionPrefix + "SHIPSDETROYED";

    static SpaceTravelManager Space => SpaceTravelManager.Instance;

    string TargetPlanet =>
        StoryPrefs.GetString(MissionGroup == MissionGroup.MainQuest
            ? MissionFlags.InterceptPlanetMain
            : MissionFlags.InterceptPlanet) ?? "";

    public bool ContainsTravelEnemy(TravelEnemy enemy) => enemies.Exists(ours => ours.Name == enemy.DestinationID);

    public void RemoveEnemy(string enemyName)
    {
        if (enemies.Find(enemy => enemy.Name == enemyName) is not { } gone) return;
        TakeOffMap(gone);
        enemies.Remove(gone);
        Log.Info($"[InterceptMission] enemies {enemies.Count}/{ships}");
    }

    public void RemoveAllEnemies()
    {
        // Goes through a copy, since RemoveEnemy changes the list and a loop over the list itself
        // would throw.
        foreach (var enemy in enemies.ToArray()) RemoveEnemy(enemy.Name);
    }

    /// <summary>With the last ship gone, the story goes on.</summary>
    public void CheckEndMission()
    {
        Log.Info("[InterceptMission].CheckEndMission: " + (enemies.Count == 0 ? "Mission ended" : "Mission not ended yet"));
        if (enemies.Count > 0) return;
        IsOver = true;
        if (MissionGroup == MissionGroup.MainQuest) MissionManager.Instance.ActiveMission = MissionGroup;
        TellClosingStory();
    }

    public override void OnEnd()
    {
        base.OnEnd();
        Log.Info("[InterceptMission].OnEnd");
    }

    public override void Disconnect()
    {
        Space.OnGenerated.Remove(CheckStartMission);
        Space.OnEndSpaceCombat.Remove(CheckSpaceBattleEndMission);
        // OnStart calls Disconnect before Connect, so a second start does not add a second set of
        // ships under the same names.
        RemoveAllEnemies();
    }

    protected override void Connect()
    {
        // A mission that is over neither listens nor makes ships, so a continued game has only its
        // closing story left.
        if (IsOver || Mission is not { } mission) return;
        Space.OnGenerated.Add(CheckStartMission);
        Space.OnEndSpaceCombat.Add(CheckSpaceBattleEndMission);
        Log.Info("[InterceptMission].Start");
        ships = MissionRules.ShipsToIntercept(TargetPlanet);
        for (var i = 0; i < ships; i++)
            enemies.Add(new($"InterceptEnemy_{i}", World.Current.Dice.Pick([EnemyTypes.RandomMovement, EnemyTypes.FollowSpaceship])));
        mission.TargetLocations = [new(TargetPlanet), .. enemies.Select(enemy => new LocationInfo(enemy.Name))];
        CheckStartMission();
    }

    /// <summary>In the planet's own system the mission leads to the ships; from anywhere else, to the planet.</summary>
    void CheckStartMission()
    {
        if (Mission is not { TargetLocations: { } targets } mission) return;
        if (Space.GetGate(TargetPlanet) == null)
        {
            // Placing the ships drops the planet from the targets; it comes back here, and only
            // once however often space is generated.
            if (!mission.HasLocation(TargetPlanet)) targets.Add(new(TargetPlanet));
        }
        else if (PlaceShips())
        {
            targets.RemoveAll(target => target.LocationName == TargetPlanet);
        }
        else
        {
            Log.Warn($"[InterceptMission] There is no room for {enemies.Count} ships near {TargetPlanet}: the mission is given up.");
            // PlaceShips refuses only a side mission, so the group named here is this mission's
            // own.
            MissionManager.Instance.AbandonMission(MissionGroup.SideQuest);
        }
        if (Space.HexGenerator.CurrentModule != null) Space.UpdateMission();
    }

    /// <summary>Answers whether there was room. The main story has to go on, so it makes do with as many as fit.</summary>
    bool PlaceShips()
    {
        var grid = Space.HexGenerator;
        var free = grid.OpenGateNodes.Where(id => id != Space.ShipAgent.currentNodeID).ToList();
        if (free.Count < enemies.Count && MissionGroup == MissionGroup.SideQuest) return false;
        if (free.Count == 0) free.AddRange(grid.OpenGateNodes);
        // With 5 ships and 3 free nodes the last 2 are dropped. At least one stays even without a
        // free node, as an empty list would leave no ship to beat.
        foreach (var spare in enemies.Skip(Math.Max(1, free.Count)).ToArray()) RemoveEnemy(spare.Name);

        Log.Info($"[InterceptMission] enemies {enemies.Count}/{ships}");
        foreach (var enemy in enemies)
        {
            // Ships of an earlier placement go first, or they would stay in TravelEnemiesList
            // beside the new ones.
            TakeOffMap(enemy);
            enemy.Ship = grid.AddTravelEnemy(grid.FindTemplate(Template)!, free).Get<TravelEnemy>()!;
            enemy.Ship.DestinationID = enemy.Name;
        }
        return true;
    }

    void CheckSpaceBattleEndMission()
    {
        if (ResultManager.Instance.Result != ResultType.Victory) return;
        if (Space.EnemyToBattle is { } beaten) RemoveEnemy(beaten.DestinationID);
        CheckEndMission();
    }

    static void TakeOffMap(InterceptEnemy enemy)
    {
        if (enemy.Ship is not { } ship) return;
        Space.HexGenerator.TravelEnemiesList.Remove(ship);
        if (ship.Alive) ship.Owner.Destroy();
        enemy.Ship = null;
    }
}

/// <summary>One of the ships to be intercepted.</summary>
public sealed class InterceptEnemy(string name, EnemyTypes enemyType)
{
    public string Name => name;
    public EnemyTypes EnemyType => enemyType;

    /// <summary>The ship, once it has been put on a map.</summary>
    public TravelEnemy? Ship { get; set; }
}
