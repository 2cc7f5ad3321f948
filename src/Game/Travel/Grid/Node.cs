using System.Globalization;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.TravelSystem.Graph;

/// <summary>One corner of the grid: a place to which the party can travel, with whatever the map has put there.</summary>
public class Node : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    /// <summary>A place without a gate is called by this and its number.</summary>
    public const string NamePrefix = "node_";

    readonly List<NodeConnection> connections = [];
    SceneObject? model;

    public int ID { get; internal set; }

    /// <summary>All that touch it on the grid, whether they belong to the map or not.</summary>
    public IReadOnlyList<NodeConnection> Connections => connections;

    /// <summary>The other ends of those connections that belong to the map.</summary>
    public IEnumerable<Node> Neighbours => connections.Where(way => way.Enabled).Select(way => way.GetOtherNode(this)!);

    /// <summary>1 if no way of the grid leads from here straight to the right, or else -1: there it is the left side.</summary>
    public int FreeSide =>
        connections.Exists(way => way.Owner.Position - Owner.Position is { X: > 0, Z: > -1 and < 1 }) ? -1 : 1;

    public SceneObject? Decorator { get; private set; }
    public NodeDecorator? NodeDecorator { get; private set; }
    public ModuleGate? ModuleGate { get; private set; }

    /// <summary>What takes the pointer for it.</summary>
    public Billboard Collider => field ??= Owner.AddChild(new Billboard { Width = HitSize.Width, Height = HitSize.Height });

    public TooltipParams Tooltip => Collider.Get<TooltipParams>() ?? Collider.Add(new TooltipParams { AtSide = true, StaysOnClick = true });

    public string NodeName => ModuleGate?.GateName ?? NamePrefix + ID.ToString(CultureInfo.InvariantCulture);
    public bool isBorder => !Neighbours.Any();
    public bool isVisible => destinationActive;

    /// <summary>It can be clicked and travelled to.</summary>
    public bool destinationActive
    {
        get;
        set
        {
            var isNew = value && !field;
            Collider.Touchable = field = value;
            Tooltip.StaysOnClick = !value;
            if (isNew) OnDestinationActive();
        }
    }

    /// <summary>The first visit teaches every hero a little.</summary>
    public bool Visited
    {
        get;
        set
        {
            var isFirst = value && !field;
            field = value;
            if (!isFirst) return;
            OnVisited();
            if (!StoryPrefs.GetBool(TravelFlags.LoadingNodes)) RewardVisit();
        }
    }

    /// <summary>What stands here can be seen.</summary>
    public virtual bool IsKnown => Visited;

    /// <summary>Minerals lie here that can be scanned.</summary>
    public virtual bool ShowsDeposit => false;
    public virtual bool ShowsTreasure => false;

    /// <summary>How large the area is that takes clicks, in canvas units at the widest zoom.</summary>
    protected virtual Size HitSize => new(40, 40);

    /// <summary>What is seen of it and its name, from its point, in the same units.</summary>
    protected virtual SKRect Footprint => SKRect.Empty;

    /// <summary>What panels and arrows keep clear of.</summary>
    public SKRect ScreenArea
    {
        get
        {
            if (!Owner.ActiveInTree || Collider.Camera is not { } camera) return SKRect.Empty;
            var point = camera.ToScreenPoint(Owner.WorldPosition);
            var scale = camera.Magnification;
            return SKMatrix.CreateScaleTranslation(scale, scale, point.X, point.Y).MapRect(Footprint);
        }
    }

    public bool ContainsConnection(NodeConnection connection) => connections.Contains(connection);
    public bool HasConnection(Node otherNode) => Neighbours.Contains(otherNode);
    public void AddConnection(NodeConnection connection) => connections.Add(connection);

    public void SetActiveNeighbors(bool active)
    {
        foreach (var neighbour in Neighbours) neighbour.destinationActive = active;
    }

    public void SetConnectionsVisibility(bool visible)
    {
        foreach (var connection in connections)
            if (connection.Enabled && connection.isVisible != visible) connection.SetVisibility(visible, this);
    }

    /// <summary>Marks a visit of an earlier evening, which has taught its lesson already.</summary>
    public void RestoreVisit()
    {
        StoryPrefs.SetBool(TravelFlags.LoadingNodes, true);
        Visited = true;
        StoryPrefs.SetBool(TravelFlags.LoadingNodes, false);
    }

    public virtual void SetRevealed(bool revealed) => RevealAnimator?.Set("Revealed", revealed);

    public void UpdateTooltipInfo()
    {
        Collider.Name = NodeName;
        if (NodeTooltip.IsCocoonInSpace(this)) destinationActive = true;        // the only closed place that can be flown to
        NodeTooltip.Fill(this);
    }

    // ---------------------------------------------------------------- told by the grid

    public virtual void OnGenerate() { }
    public virtual void OnModuleLoaded() => UpdateTooltipInfo();

    public virtual void OnAddModel(SceneObject added)
    {
        model = Owner.AddChild(added);
        SetRevealed(Visited);
    }

    /// <summary>Where a decorator is hung: on the floating part of the model, if there is one.</summary>
    public SceneObject DecoratorParent => model?.Find("Anim/Floating") ?? Owner;

    public virtual void OnAddDecorator(SceneObject decorator)
    {
        Decorator = decorator;
        ModuleGate = decorator.Get<ModuleGate>();
        NodeDecorator = decorator.Get<NodeDecorator>();
        NodeDecorator?.SetNode(this);
    }

    public virtual void OnRemoveDecorator(SceneObject decorator) => (Decorator, ModuleGate, NodeDecorator) = (null, null, null);

    public virtual void OnUnload()
    {
        Visited = destinationActive = false;
        model?.Destroy();
        model = null;
    }

    // ---------------------------------------------------------------- pointer

    public bool IsPointed { get; protected set; }

    public virtual void OnPointerDown(PointerData? data) => Listener?.OnNodePointerDown(data);

    public virtual void OnPointerEnter(PointerData? data)
    {
        Listener?.OnNodePointerEnter(data);
        IsPointed = true;
    }

    public virtual void OnPointerExit(PointerData? data)
    {
        Listener?.OnNodePointerExit(data);
        IsPointed = false;
    }

    public virtual void OnPointerUp(PointerData? data)
    {
        if (!destinationActive || !Owner.ActiveInTree) return;
        if (GameManager.Instance.ActiveManager is ITravelManager manager) manager.OnNodeClicked(ID);
        else Log.Error("manager is null");
        NodeDecorator?.OnNodePointerUp(data);
    }

    /// <summary>The animation of the model, if it has one whose object has "Anim" in its name.</summary>
    Animator? RevealAnimator =>
        model?.GetAllBelow<Animator>(inactiveToo: true).FirstOrDefault(animator => animator.Owner.Name.Contains("Anim"));

    NodeDecorator? Listener => destinationActive ? NodeDecorator : null;

    protected virtual void OnDestinationActive() { }
    protected virtual void OnLanguageChange() => UpdateTooltipInfo();

    protected virtual void OnVisited()
    {
        UpdateTooltipInfo();
        SetRevealed(true);
    }

    /// <summary>The language may have changed while the map was put away.</summary>
    protected override void OnActivated()
    {
        Texts.LanguageChanged.Add(OnLanguageChange);
        SetRevealed(Visited);
        UpdateTooltipInfo();
    }

    protected override void OnDeactivated() => Texts.LanguageChanged.Remove(OnLanguageChange);

    static void RewardVisit()
    {
        var party = CharacterManager.Instance;
        foreach (var hero in party.MainCharacters)
        {
            party.GiveXP(hero, GameFormulas.PLANETARY_DISCOVER, quest: false);
            party.ShowXPVisual();
        }
    }
}
