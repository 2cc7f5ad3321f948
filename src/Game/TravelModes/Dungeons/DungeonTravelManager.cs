using Engine.Scene;
using Engine.Time;

namespace Orvane.DungeonTravel;

/// <summary>Leads the party from room to room. Each new room holds a question or a line, and one of the last ones the boss.</summary>
public sealed class DungeonTravelManager : TravelManager<DungeonTravelManager>
{
    const float SecondsBeforeRoomEvent = .5f, SecondsAfterRoll = 1.5f;

    /// <summary>How dark it is round the rooms: the place itself is seen faintly behind them.</summary>
    const byte Night = 0xc0;

    /// <summary>A share of the rooms that is never reached.</summary>
    const float NoBoss = 2;

    readonly HashSet<int> destinationActiveNodes = [];

    TravelGameDice travelGameDice = null!;
    MapTemplate? bossTemplate;
    float distanceFromBoss = NoBoss;

    /// <summary>Runs from the arrival in a new room until its event has been handed over.</summary>
    Sequence? arrival;

    /// <summary>The rooms that the party has seen.</summary>
    public IEnumerable<DungeonNode> KnownRooms => destinationActiveNodes.Select(id => (DungeonNode)HexGenerator.Nodes[id]);

    /// <summary>The rooms in which the party has been.</summary>
    public HashSet<int> VisitedNodes { get; } = [];

    public MapTemplate? NodeVisualDecoratorTemplate { get; private set; }
    public MapTemplate? ConnectionVisualDecoratorTemplate { get; private set; }

    /// <summary>The figure of the boss, once it has taken a room.</summary>
    public SceneObject? Boss { get; private set; }

    public Signal<DungeonNode> OnNodeDestinationActiveCallback { get; } = new();

    public TravelGameDice Dice => travelGameDice;

    static SpaceEventManager Questions => SpaceEventManager.Instance;

    public override void CloseWindow() => MessageBoxManager.Instance.NewMessage(
        new MessageData("DUNGEON-LEAVE-TITLE", default,
            new OptionData("DUNGEON-LEAVE-CANCEL-OPTION", null, ButtonKind.No),
            new OptionData("DUNGEON-LEAVE-OK-OPTION", OnCloseDungeon, ButtonKind.Yes))
        {
            Subtitle = "DUNGEON-LEAVE-SUBTITLE",
        });

    /// <summary>Back to the map from which the party came.</summary>
    public void OnCloseDungeon() => (Game.LastActiveTravel as ITravelManager ?? PlanetaryTravelManager.Instance).Open();

    public override void OnEndManager()
    {
        if (arrival != null && ShipAgent.isPaused) ShipAgent.Resume();
        arrival?.Stop();
        arrival = null;
        base.OnEndManager();
    }

    public override void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        base.OnTravelUpdate(currentNodeID, destinationNodeID, status);
        if (VisitedNodes.Contains(destinationNodeID)) return;
        var roomEvent = HexGenerator.Nodes[destinationNodeID].Owner.GetBelow<DungeonNodeEvent>();
        if (status is HexAgent.Status.Start or HexAgent.Status.Move)
        {
            if (EventsEnabled && roomEvent == null) travelGameDice.StartDiceLoop();
            return;
        }

        MarkRoomAsVisited(destinationNodeID);
        if (status == HexAgent.Status.GoTo || (roomEvent == null && !EventsEnabled)) return;
        HUBManager.Instance.CloseCurrentHUB();
        EnableShip(false);
        arrival = Run(roomEvent != null ? DoDungeonEvent(roomEvent) : RoolEventDice());
    }

    public void MarkRoomAsVisited(int nodeID) => VisitedNodes.Add(nodeID);

    /// <summary>A room has come into sight.</summary>
    public void OnNodeDestinationActive(DungeonNode dungeonNode)
    {
        destinationActiveNodes.Add(dungeonNode.ID);
        if (distanceFromBoss <= GetDungeonPercentageComplete())
        {
            distanceFromBoss = NoBoss;
            PlaceBoss();
        }
        OnNodeDestinationActiveCallback.Raise(dungeonNode);
    }

    public float GetDungeonPercentageComplete() =>
        DungeonRules.RevealedShare(destinationActiveNodes.Count, HexGenerator.ActiveNodes.Length, HexGenerator.NodeDecorators.Count);

    /// <summary>
    /// In a room that nobody has seen, or else in one that nobody has entered; an empty one if there is any. From then on a pin
    /// leads there.
    /// </summary>
    public void PlaceBoss()
    {
        var rooms = HexGenerator.ActiveNodes.Except(VisitedNodes).Select(id => (DungeonNode)HexGenerator.Nodes[id])
            .GroupBy(room => (IsSeen: destinationActiveNodes.Contains(room.ID), IsTaken: room.DungeonDecorator != null))
            .MinBy(alike => alike.Key);     // false comes first
        if (rooms == null || bossTemplate == null)
        {
            Log.Error($"{HexGenerator.CurrentModuleID} has no room left for its boss.");
            return;
        }
        var room = World.Dice.Pick([.. rooms]);
        Boss = bossTemplate.Build();
        room.OnAddDecorator(Boss);      // first: a hidden boss must not begin
        room.Owner.AddChild(Boss);
        UpdateMission();
        Log.Info("Boss Placed");
    }

    protected override string LocationKey => "";

    /// <summary>The boss belongs to the mission that comes first, and its pin shows through the dark.</summary>
    protected override string[] GetLocationName(MissionGroup missionGroup) =>
        MissionManager.Instance.GetMissionByPriority()?.Group == missionGroup && Boss?.GetAbove<DungeonNode>() is { } room
            ? [room.NodeName] : [];

    protected override TravelSetup CreateSetup()
    {
        var agent = new DungeonAgent(VisitedNodes);
        return new()
        {
            Tilt = 1,
            NewNode = () => new DungeonNode(),
            NewConnection = () => new DungeonConnection(),
            Agent = agent,
            Ship = new Dungeonship(agent),
            TravelSound = "Travel Party Walks",
            AlwaysCreateModule = true,
            MarkerOffset = new(0, 30),
        };
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        travelGameDice = TravelGameDice.Create(Scene);
    }

    protected override Component CreateView() => new KnownRoomsView(Camera, Follower, this);

    protected override string GetCloseButtonMessage() => "GENERAL-ABANDON_DUNGEON";
    protected override LoadingParameters GetLoadingAnimationParameter(SystemModuleData systemModule) =>
        new(LoadingDescent.Index) { Scenery = systemModule.ScenarioId ?? "" };

    protected override LoadModuleAnimation CreateLoadingScreen(int index) => new LoadingDescent();

    protected override void OnModuleGenerated()
    {
        var dungeon = (DungeonModuleData)HexGenerator.CurrentModule!;
        NodeVisualDecoratorTemplate = HexGenerator.FindTemplate(dungeon.NodeVisualPrefab);
        ConnectionVisualDecoratorTemplate = HexGenerator.FindTemplate(dungeon.ConnectionVisualPrefab);
        Boss?.Destroy();
        Boss = null;
        bossTemplate = HexGenerator.FindTemplate(dungeon.BossPrefab);
        distanceFromBoss = bossTemplate == null ? NoBoss : dungeon.BossDistance;
        Camera.Background = dungeon.CameraColor.ToColour().WithAlpha(Night);
    }

    protected override void OnModuleLoaded()
    {
        VisitedNodes.Clear();
        destinationActiveNodes.Clear();
    }

    /// <summary>Whatever held the party up may not have come back to it, as a fight from which it has fled.</summary>
    protected override void OnModuleStarted()
    {
        // A dungeon has the music of the planet above it.
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.IdleTravel, 1);
        WalkOn();
    }

    IEnumerator<Wait> DoDungeonEvent(DungeonNodeEvent dungeonNodeEvent)
    {
        ShipAgent.Stop();
        yield return Wait.Seconds(SecondsBeforeRoomEvent);
        arrival = null;
        EnableShip(true);
        dungeonNodeEvent.OnStartEvent();
    }

    IEnumerator<Wait> RoolEventDice()
    {
        ShipAgent.Pause();
        var (face, question) = DungeonRules.Roll(World.Dice);
        travelGameDice.StopDiceLoop(face, showIcon: false);
        yield return Wait.Seconds(SecondsAfterRoll);
        arrival = null;
        UI.ShowsScenery = question != null;
        if (question is { } type) Ask(Questions.SpaceEvent.GetDungeonEventIDs(type));
        else DoEmptyEvent();
    }

    void DoEmptyEvent() => Ask(Questions.SpaceEvent.GetDungeonEmptyEventIDs());

    void Ask(string[] candidates)
    {
        if (candidates.Length == 0) WalkOn();
        else Questions.StartBeside(World.Dice.Pick(candidates), EndEvent);
    }

    void EndEvent()
    {
        if (!Questions.battle)
        {
            WalkOn();
            return;
        }
        GroundCombatManager.Instance.OnEndBattle.Add(OnEndGroundCombat);
        GroundCombatManager.Start(DrawRecipe());
    }

    void OnEndGroundCombat()
    {
        GroundCombatManager.Instance.OnEndBattle.Remove(OnEndGroundCombat);
        Open();
    }

    void WalkOn()
    {
        UI.ShowsScenery = false;
        travelGameDice.Hide();
        ReleaseShip();
        OpenTravelHub();
    }
}
