using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;
using MapNode = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>
/// The pin above a place to which a mission leads. While the place is out of sight, its badge waits at the edge of the screen
/// behind an arrow, where it neither hides another place nor points at one. A click on the arrow looks at the place, and one on
/// the pin goes there.
/// </summary>
/// <param name="offset">From the place to the tip, in canvas units at the widest zoom.</param>
public sealed class QuestIcon(MissionGroup group, SceneObject target, Vector2 offset) : Component
{
    /// <summary>Where the ship is, the pin stands this many times as high.</summary>
    const float OverShip = 1.8f;

    const float Inset = 20, GlideSpeed = 8, PlaceWeight = 2, PinWeight = 3, PanelWeight = 8;

    readonly Billboard billboard =
        new() { KeepsSize = true, SortingOrder = (int)MapLayer.Markers, Width = PinBadge.Side, Height = PinBadge.Side };

    readonly TooltipParams tooltip = new() { AtSide = true };
    readonly List<Obstacle> obstacles = [];
    PinBadge badge = null!;

    /// <summary>The arrow's spot along the edge, and how far it has come on its way there.</summary>
    float? spot;
    float slide;

    /// <summary>How far the pin has risen to make room for the ship.</summary>
    float lift;

    public MissionGroup Group => group;
    public SceneObject Target => target;

    /// <summary>The place is in sight, and the pin stands on it.</summary>
    public bool IsSeen { get; private set; }

    /// <summary>What the pin or the arrow takes of the screen.</summary>
    public SKRect Area { get; private set; }

    ITravelManager Map => Owner.GetAbove<ITravelManager>()!;
    MapNode? Place => target.GetAbove<MapNode>();

    /// <summary>A step on the way has a sign of its own.</summary>
    public void SetSubQuest(bool isSubQuest) => badge.Sign = isSubQuest ? "signs/values/step" : group.Sign();

    /// <summary>A room in the dark shows nothing but the pin, so that the nearest one that is known stands in for it.</summary>
    public void LookAtPlace()
    {
        var (shown, grid) = (target.WorldPosition, Map.HexGenerator);
        if (Place is DungeonNode { destinationActive: false })
            shown = grid.ActiveNodes.Select(id => grid.Nodes[id]).Where(room => room.destinationActive)
                .Select(room => room.Owner.WorldPosition).MinBy(room => Vector3.Distance(room, shown));
        Map.MoveGesture.LookAt(shown);
    }

    protected override void OnCreate()
    {
        badge = Owner.AddChild(billboard).AddChild(new PinBadge(group.Colour(), group.Sign(), OnClick));
        badge.Add(tooltip);
        Owner.Add(new FollowTransform(target));
    }

    protected override void OnLateFrame()
    {
        billboard.Active = target.ActiveInTree && !Map.IsLoadingModule;       // while it loads, the grid is only half there
        if (!billboard.Active || billboard.Camera is not { } camera) return;
        var isShipThere = Place?.ID == Map.ShipAgent.currentNodeID;
        lift = float.Lerp(lift, isShipThere ? (OverShip - 1) * offset.Y : 0, Math.Min(1, World.Clock.FrameTime * GlideSpeed));
        var place = camera.ToScreenPoint(target.WorldPosition);
        IsSeen = IsInSight(place, camera.Magnification);
        badge.LetsInputThrough = IsSeen && isShipThere;     // it leads nowhere, and may stand before the next place
        if (IsSeen) ShowPin(place, camera.Magnification);
        else ShowArrow(place);
    }

    bool IsInSight(SKPoint place, float magnification)
    {
        var screen = World.Get<Screen>().Visible;
        var left = Map.ShipAgent.hasPath ? screen.X : SpaceTravelUI.FreeArea.X - Inset;      // under way the hub is closed
        return place.X > left && place.X < screen.Right
            && place.Y - offset.Y * magnification > screen.Y + 2 * PinBadge.Radius && place.Y < SpaceTravelUI.TableTop;
    }

    void ShowPin(SKPoint place, float magnification)
    {
        spot = null;
        var tip = (offset + new Vector2(0, lift)) * magnification;
        var middle = place + new SKPoint(tip.X, -tip.Y - PinBadge.Radius - PinBadge.Tip / 2);
        var highest = SpaceTravelUI.Instance.TopAt(middle.X, PinBadge.Radius) + PinBadge.Radius + Gap.Small;
        middle.Y = Math.Max(middle.Y, highest);     // over a ship in the topmost row, or below a button
        PutBadge(place, middle, PinBadge.Radius, Pulse.Bob(World));
        badge.Direction = null;
        tooltip.Title = tooltip.Description = default;
    }

    void ShowArrow(SKPoint place)
    {
        var middle = AtEdge(place);
        PutBadge(place, middle, SpotRules.ArrowReach, 0);
        badge.Direction = float.RadiansToDegrees(MathF.Atan2(place.X - middle.X, place.Y - middle.Y));
        tooltip.Title = "TRAVEL-PIN";
        tooltip.Description = "TRAVEL-PIN_DESCRIPTION";
    }

    /// <summary>The badge hangs on the place, so that its pivot says how far away from there it is drawn.</summary>
    void PutBadge(SKPoint place, SKPoint middle, float reach, float bob)
    {
        Area = SpotRules.Around(middle, reach);
        billboard.Pivot = new(.5f + (place.X - middle.X) / PinBadge.Side, .5f + (place.Y - middle.Y - bob) / PinBadge.Side);
    }

    /// <summary>A spot on the edge of what the hub, its scrim and the table leave free, as near to the place as there is room.</summary>
    SKPoint AtEdge(SKPoint place)
    {
        const float Arrow = PinBadge.ArrowTip;
        var free = SpaceTravelUI.FreeArea;
        var frame = new SKRect(free.X + SpotRules.ArrowReach, free.Y + Arrow, free.Right + Gap.Small - Arrow, free.Bottom - Arrow);
        FindObstacles();
        var own = new Obstacle(Place?.ScreenArea ?? default, PlaceWeight);
        var wanted = SpotRules.Arrow(frame, place, own, CollectionsMarshal.AsSpan(obstacles), spot);
        slide = float.Lerp(slide, wanted, spot == null ? 1 : Math.Min(1, World.Clock.FrameTime * GlideSpeed));
        spot = wanted;
        return SpotRules.AlongFrame(frame, place, slide);
    }

    /// <summary>Lists what the arrow must not hide or point at. Of two arrows the later one gives way.</summary>
    void FindObstacles()
    {
        obstacles.Clear();
        var grid = Map.HexGenerator;
        var own = Place;
        foreach (var id in grid.ActiveNodes)
        {
            var node = grid.Nodes[id];
            if (node != own) obstacles.Add(new(node.ScreenArea, PlaceWeight));
        }
        var isEarlier = true;
        foreach (var other in Map.QuestIcons)
        {
            if (other == this) isEarlier = false;
            else if (isEarlier || other.IsSeen) obstacles.Add(new(other.Area, PinWeight));
        }
        if (Map.PlanetLand is { } landing) obstacles.Add(new(landing.PanelArea, PanelWeight));
    }

    void OnClick()
    {
        var place = Place ?? target.GetAbove<TravelEnemy>()?.Place;
        if (IsSeen && place is { destinationActive: true }) place.OnPointerUp(null);
        else LookAtPlace();
    }
}
