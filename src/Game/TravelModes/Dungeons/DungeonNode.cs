using Engine.Scene;
using Engine.Ui;
using Orvane.TravelSystem.Graph;
using SkiaSharp;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Orvane.DungeonTravel;

/// <summary>A way between two rooms. The rooms draw it themselves, as their doors.</summary>
public sealed class DungeonConnection : NodeConnection;

/// <summary>A room. It is not there until the party stands next to it.</summary>
public sealed class DungeonNode : Node
{
    readonly Dictionary<RoomSides, DungeonConnection?> sides = [];

    SceneObject? visual;

    /// <summary>What the dungeon has put into it. No room is a gate.</summary>
    public SceneObject? DungeonDecorator { get; private set; }

    public bool HasBoss => Owner.GetBelow<PlanetMissionBossBattle>() != null;

    /// <summary>The key of what its tooltip calls it.</summary>
    public string RoomKey => HasBoss ? "DUNGEON-ROOM-BOSS" : Visited ? "DUNGEON-ROOM-KNOWN" : "DUNGEON-ROOM-DARK";

    /// <summary>The sides on which this dungeon has a door.</summary>
    public RoomSides OpenSides =>
        sides.Where(side => side.Value is { Enabled: true }).Aggregate(RoomSides.None, (all, side) => all | side.Key);

    // The connections of the grid at its four sides, whether this dungeon uses them or not.
    public DungeonConnection? UpConnection => sides.GetValueOrDefault(RoomSides.Up);
    public DungeonConnection? LeftConnection => sides.GetValueOrDefault(RoomSides.Left);
    public DungeonConnection? DownConnection => sides.GetValueOrDefault(RoomSides.Down);
    public DungeonConnection? RightConnection => sides.GetValueOrDefault(RoomSides.Right);

    /// <summary>There is a door on that side, and nobody has seen what lies behind it.</summary>
    public bool LeadsIntoDark(RoomSides side) =>
        sides.GetValueOrDefault(side) is { Enabled: true } way && way.GetOtherNode(this) is { destinationActive: false };

    protected override Size HitSize => new(66, 56);

    /// <summary>The question mark in a dark room.</summary>
    protected override SKRect Footprint => destinationActive && !Visited ? SpotRules.Around(default, 14) : SKRect.Empty;

    /// <summary>Its sides are those of the honeycomb, so it looks round before it steps into its column.</summary>
    public override void OnGenerate()
    {
        foreach (var way in Connections) sides[DungeonRules.SideOf(way.Owner.Position - Owner.Position)] = way as DungeonConnection;
        Owner.Position = DungeonRules.RoomPosition(Owner.Position);
    }

    public override void OnAddDecorator(SceneObject decorator)
    {
        DungeonDecorator = decorator;
        decorator.Active = destinationActive;
    }

    public override void OnUnload()
    {
        base.OnUnload();
        visual?.Destroy();
        (visual, DungeonDecorator, IsPointed) = (null, null, false);
    }

    public override void OnPointerEnter(PointerData? data)
    {
        IsPointed = true;
        UpdateTooltipInfo();
    }

    public override void OnPointerExit(PointerData? data) => IsPointed = false;

    protected override void OnDestinationActive()
    {
        var dungeon = DungeonTravelManager.Instance;
        DungeonDecorator?.Active = true;
        if (dungeon.NodeVisualDecoratorTemplate is { } template)
        {
            visual = Owner.AddChild(template.Build());
            visual.Get<NodeVisualDecorator>()?.SetNode(this);
        }
        dungeon.OnNodeDestinationActive(this);
    }
}
