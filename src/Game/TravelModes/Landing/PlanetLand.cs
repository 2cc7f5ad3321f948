using System.Runtime.InteropServices;
using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>
/// Offers the place at which the ship rests, and enters it: a gate leads to its next map, anywhere else the party stays and
/// the hub opens. It also keeps the saved location up to date.
/// </summary>
/// <param name="noGateLand">What landing does on a node without a gate.</param>
public class PlanetLand(HexAgent spaceshipAgent, Action? noGateLand = null) : Component
{
    const float ShowAfter = 0.25f;

    readonly List<Obstacle> obstacles = [];

    /// <summary>What there is to look at between the places.</summary>
    Billboard[] sights = [];
    bool isOffered;

    /// <summary>The tooltip of the node where the ship rests. It keeps clear of the panel.</summary>
    TooltipParams? tooltipHere;

    /// <summary>The gate at the node where the ship rested last.</summary>
    public ModuleGate? Gate { get => field is { Alive: true } ? field : null; private set; }

    public Signal OnShowInfo { get; } = new();

    /// <summary>What the panel takes of the screen; nothing while it is hidden.</summary>
    public SKRect PanelArea => Panel.Active ? Panel.Area : SKRect.Empty;

    protected HexAgent SpaceshipAgent => spaceshipAgent;
    protected LandingPanel Panel => field ??= Owner.AddChild(new LandingPanel(EnterOnGate));
    protected static GameManager Game => GameManager.Instance;

    public void EnterOnGate() => OnLandOnGate();

    public void CheckLandOnNode(int nodeID)
    {
        Hide();
        var node = spaceshipAgent.HexGenerator!.Nodes[nodeID];
        Gate = node.ModuleGate;
        Panel.Position = node.Owner.Position;
        Panel.AtLeft = node.FreeSide < 0;
        sights = [.. spaceshipAgent.HexGenerator.HexagonDecorators.SelectMany(thing => thing.GetAllBelow<Billboard>())
            .Where(sight => sight.Touchable)];
        if (!DoShowInfo()) return;

        Panel.Title = Gate is { IsActive: true } ? Gate.LocalizationID : "";
        UpdateCurrentCityAndGate();
        CallLater(ShowInfo, ShowAfter);
    }

    protected virtual bool DoShowInfo() => Gate is { IsActive: true };
    protected virtual void UpdateCurrentCityAndGate() { }

    /// <summary>Sets what the button says.</summary>
    protected virtual void ConfigureInfo() { }

    protected virtual void OnLandOnGate()
    {
        if (Gate == null) noGateLand?.Invoke();
        else if (LandingRules.LeadsOn(Gate.GateName, Gate.NextModule != null, Gate is ScenaryGate { HasHiddenTravel: true }))
            TravelOn(Gate);
        else if (Gate is ScenaryGate place) Stay(place);
    }

    /// <summary>Before the manager hears of an arrival, whose hub saves where the party is.</summary>
    protected override void OnCreate()
    {
        var updates = spaceshipAgent.onTravelUpdate;
        updates.Handlers = [OnTravel, .. updates.Handlers];
        Owner.Add(new PlanetLandAudio(this));
    }

    /// <summary>The gates of the map have looked at the story before: they stand earlier in the scene.</summary>
    protected override void OnActivated()
    {
        if (spaceshipAgent is { hasPath: false, currentNodeID: >= 0 }) CheckLandOnNode(spaceshipAgent.currentNodeID);
    }

    protected override void OnDeactivated() => Hide();

    protected override void OnLateFrame()
    {
        Panel.Active = isOffered && SpaceTravelUI.Instance.TakesInput && !spaceshipAgent.isPaused;
        if (!Panel.Active) return;
        FindObstacles();
        Panel.Settle(CollectionsMarshal.AsSpan(obstacles), spaceshipAgent.Owner.GetBelow<ShipModel>()?.RestingArea ?? default);
    }

    /// <summary>Called for every move of the ship, also while the map is put away: stories and the medbay move it then.</summary>
    void OnTravel(int current, int destination, HexAgent.Status status)
    {
        if (status == HexAgent.Status.Start) Hide();
        else if (status != HexAgent.Status.Move && IsActive) CheckLandOnNode(destination);
        else if (status == HexAgent.Status.GoTo) Gate = spaceshipAgent.HexGenerator!.Nodes[destination].ModuleGate;
    }

    void Hide()
    {
        CancelCall(ShowInfo);
        Panel.Active = isOffered = false;
        tooltipHere?.Above = null;
    }

    void ShowInfo()
    {
        if (!DoShowInfo()) return;
        ConfigureInfo();
        tooltipHere = spaceshipAgent.HexGenerator!.Nodes[spaceshipAgent.currentNodeID].Tooltip;
        tooltipHere.Above = Panel;
        Panel.ForgetSpot();
        isOffered = true;
        Panel.CanLand = Gate is null or { IsActive: true };
        OnShowInfo.Raise();
    }

    static void TravelOn(ModuleGate gate)
    {
        var next = gate.NextModule!;
        switch (next.Type)
        {
            case SystemType.Space:
                AnalyticsManager.SendAnalytics("systemEntered", new() { ["module"] = gate.NextGateName }, sendPlaytime: true);
                SpaceTravelManager.Instance.Open(next, gate.NextGateName);
                break;
            case SystemType.Planetary:
                PlanetaryTravelManager.Instance.Open(next, gate.NextGateName);
                break;
            case SystemType.Dungeon:
                DungeonTravelManager.Instance.Open(next, gate.NextGateName);
                break;
        }
    }

    static void Stay(ScenaryGate place)
    {
        var audio = AudioManager.Instance;
        audio.TransitionToSnapshot(AudioMixerSnapshotName.IdleTravel);
        if (place.HasMusic) audio.PlayMusicOnChannel(AudioMixerChannelName.IdleTravel, place.MusicID);
        else if (place is SpaceGate) audio.StopPlaylistOnChannel(AudioMixerChannelName.IdleTravel, 0, stop: false);
        audio.CustomMusic |= place.HasMusic || place is SpaceGate;
        if (place.AmbientMusicID != "") audio.PlayAmbientSound(place.AmbientMusicID);

        if ((ScenarioManager.OverrideOfHere ?? place.ScenarioId) is { Length: > 0 } scenery)
            ScenarioManager.Instance.ChangeScenario(scenery, doAnimatedTransition: false, playSound: false);
        Game.Landing = true;
        HUBManager.Open(HUB.Land);
        if (place is not SpaceGate) PlanetaryTravelManager.Instance.CheckTreasureNode();
    }

    /// <summary>
    /// What could be clicked next. Worst to hide is the ship's own place, then one with a mission's pin, then one with a name.
    /// </summary>
    void FindObstacles()
    {
        const float Own = 100, Pinned = 12, Named = 9, Neighbour = 8, Other = 6, Name = 1, Sight = 2;
        obstacles.Clear();
        var grid = spaceshipAgent.HexGenerator!;
        var pins = Owner.GetAbove<ITravelManager>()!.QuestIcons;
        var here = grid.Nodes[spaceshipAgent.currentNodeID];
        foreach (var id in grid.ActiveNodes)
        {
            var node = grid.Nodes[id];
            var name = node.Owner.Get<PlaceName>();
            var weight = node == here ? Own
                : name is { IsShown: true } ? Named
                : here.HasConnection(node) ? Neighbour
                : Other;
            obstacles.Add(new(node.ScreenArea, weight));
            obstacles.Add(new(name?.ScreenArea ?? default, Name));
        }
        foreach (var sight in sights)
            if (sight.Alive) obstacles.Add(new(MapNames.SeenArea(sight), Sight));
        obstacles.Add(new(spaceshipAgent.Owner.GetBelow<Contact>()?.Area ?? default, Own));
        foreach (var pin in pins)
        {
            if (pin is not { IsSeen: true, Target.Alive: true }) continue;
            obstacles.Add(new(pin.Area, Pinned));
            if (pin.Target.GetAbove<Node>() is { } node && node != here) obstacles.Add(new(node.ScreenArea, Pinned));
        }
    }
}

/// <summary>Lets the landing panel be heard when it shows.</summary>
public sealed class PlanetLandAudio(PlanetLand planetLand, string showInfoAudio = "Space Land") : Component
{
    protected override void OnCreate() => planetLand.OnShowInfo.Add(() => World.Get<Sounds>().Play(showInfoAudio));
}
