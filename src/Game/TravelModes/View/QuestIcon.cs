using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.Mission;
using Orvane.TravelSystem;
using Orvane.UI;
using SkiaSharp;
using MapNode = Orvane.TravelSystem.Graph.Node;

namespace Orvane.SpaceTravel;

/// <summary>
/// The pin above a place to which a mission leads, in the colour of that mission, on a dark badge that shows on any ground.
/// While the place is out of sight, the badge waits at the edge of the screen behind an arrow, where it neither hides another
/// place nor points at one. A click on the arrow looks at the place, and one on the pin goes there.
/// </summary>
/// <param name="offset">From the place to the tip, in canvas units at the widest zoom.</param>
public sealed class QuestIcon(MissionGroup group, SceneObject target, Vector2 offset) : Component
{
    const float Size = 24, PinSize = 11, BadgeRadius = 8, Arrow = 6, Inset = 20;

    /// <summary>Where the ship is, the pin stands so many times as high.</summary>
    const float OverShip = 1.8f;

    /// <summary>The arrow, from the middle of the badge.</summary>
    const float Wing = 8, Tip = 19, Reach = 13;

    /// <summary>The arrow tries so many spots to either side along the edge, so far apart; each step costs that much.</summary>
    const int SpotsASide = 12;
    const float SpotStep = 6, StepCost = .05f, GlideSpeed = 8;

    /// <summary>A place that lies so far in front of the badge seems to be meant, which is nearly as bad as to hide it.</summary>
    const float Ahead = 26, AheadShare = .6f;

    const float PlaceWeight = 2, PinWeight = 3, PanelWeight = 8;

    readonly Icon pin = new("position-marker", PinSize, group.Colour(), solid: true);
    readonly Billboard billboard = new() { KeepsSize = true, SortingOrder = (int)MapLayer.Markers, Width = Size, Height = Size };
    readonly TooltipParams tooltip = new() { AtSide = true };

    /// <summary>Degrees from straight down towards the place.</summary>
    float direction;

    /// <summary>The arrow's choice among its spots, and how far along the edge it has come on its way there.</summary>
    int? spot;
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
    public void SetSubQuest(bool isSubQuest) => pin.Shown = isSubQuest ? "compass" : "position-marker";

    protected override void OnCreate()
    {
        var badge = Owner.AddChild(billboard).AddChild(new Badge(this));
        badge.AddChild(Layouts.Margin((Size - PinSize) / 2, pin));
        badge.Add(tooltip);
        Owner.Add(new FollowTransform(target));
    }

    protected override void OnLateFrame()
    {
        billboard.Active = target.ActiveInTree && !Map.IsLoadingModule;       // while it loads, the grid is only half there
        if (!billboard.Active || billboard.Camera is not { } camera) return;
        var isShipThere = Place?.ID == Map.ShipAgent.currentNodeID;
        lift = float.Lerp(lift, isShipThere ? (OverShip - 1) * offset.Y : 0, Math.Min(1, World.Clock.FrameTime * GlideSpeed));
        var (place, away) = (camera.ToScreenPoint(target.WorldPosition), (offset + new Vector2(0, lift)) * camera.Magnification);
        var seen = World.Get<Screen>().Visible;
        var left = Map.ShipAgent.hasPath ? seen.X : SpaceTravelUI.FreeArea.X - Inset;      // under way the hub is closed
        IsSeen = place.X > left && place.X < seen.Right
            && place.Y - offset.Y * camera.Magnification > seen.Y + 2 * BadgeRadius && place.Y < SpaceTravelUI.TableTop;
        if (IsSeen) spot = null;
        var middle = IsSeen ? place + new SKPoint(away.X, -away.Y - BadgeRadius - Arrow / 2) : AtEdge(place);

        Area = MapViewRules.Around(middle, IsSeen ? BadgeRadius : Reach);
        direction = IsSeen ? 0 : float.RadiansToDegrees(MathF.Atan2(place.X - middle.X, place.Y - middle.Y));
        billboard.Pivot = new(.5f + (place.X - middle.X) / Size, .5f + (place.Y - middle.Y - (IsSeen ? Pulse.Bob(World) : 0)) / Size);
        (tooltip.Title, tooltip.Description) = IsSeen ? default((UiText, UiText)) : ("TRAVEL-PIN", "TRAVEL-PIN_DESCRIPTION");
    }

    /// <summary>On the edge of what the hub, its scrim and the table leave free, as near to the place as there is room.</summary>
    SKPoint AtEdge(SKPoint place)
    {
        var free = SpaceTravelUI.FreeArea;
        var frame = new SKRect(free.X + Reach, free.Y + Tip, free.Right + Gap.Small - Tip, free.Bottom - Tip);
        var others = Obstacles().ToArray();
        Obstacle[] all = [.. others, new(Place?.ScreenArea ?? default, PlaceWeight)];       // its own place may be half in sight
        var costs = Enumerable.Range(-SpotsASide, 2 * SpotsASide + 1).Select(steps =>
        {
            var middle = MapViewRules.AlongFrame(frame, place, steps * SpotStep);
            var forward = SKPoint.Normalize(place - middle);
            var ahead = middle + new SKPoint(forward.X * Ahead, forward.Y * Ahead);
            return StepCost * Math.Abs(steps) + MapViewRules.Cost(MapViewRules.Around(middle, Reach), all)
                + MapViewRules.Cost(MapViewRules.Around(ahead, Wing), others) * AheadShare;
        });

        var isNew = spot == null;
        spot = MapViewRules.Cheapest([.. costs], spot);
        slide = float.Lerp(slide, (spot.Value - SpotsASide) * SpotStep, isNew ? 1 : Math.Min(1, World.Clock.FrameTime * GlideSpeed));
        return MapViewRules.AlongFrame(frame, place, slide);
    }

    /// <summary>Of two arrows the later one gives way.</summary>
    IEnumerable<Obstacle> Obstacles()
    {
        var (grid, own) = (Map.HexGenerator, Place);
        foreach (var node in grid.ActiveNodes.Select(id => grid.Nodes[id]))
            if (node != own) yield return new(node.ScreenArea, PlaceWeight);
        var isEarlier = true;
        foreach (var other in Map.QuestIcons)
        {
            if (other == this) isEarlier = false;
            else if (isEarlier || other.IsSeen) yield return new(other.Area, PinWeight);
        }
        if (Map.PlanetLand is { } landing) yield return new(landing.PanelArea, PanelWeight);
    }

    void OnClick()
    {
        if (IsSeen && (Place ?? target.GetAbove<TravelEnemy>()?.Place) is { } place) place.OnPointerUp(null);
        else Map.MoveGesture.LookAt(target.WorldPosition);
    }

    void DrawBadge(SKCanvas canvas, bool isPointed)
    {
        const float x = Size / 2, y = Size / 2;
        using (new SKAutoCanvasRestore(canvas))
        {
            canvas.RotateDegrees(-direction, x, y);
            if (IsSeen) canvas.Pointer(x, y + BadgeRadius + Arrow, group.Colour());
            else DrawArrow(canvas, x, y);
        }
        var disc = Contour.Disc(x, y, BadgeRadius);
        canvas.Solid(disc, Theme.Board);
        canvas.Stroke(disc, isPointed ? Theme.Pointed : group.Colour(), 1);
    }

    /// <summary>Two chevrons that stand clear of the badge, so that they are never taken for the tip of a pin.</summary>
    void DrawArrow(SKCanvas canvas, float x, float y)
    {
        const float Thick = 3.6f, Apart = 5.4f, Sweep = 6.5f;
        foreach (var tip in (float[])[y + Tip - Apart, y + Tip])
        {
            var (front, back) = (tip - Pulse.Bob(World), tip - Pulse.Bob(World) - Sweep);
            canvas.Solid(Contour.Poly(new(x, front), new(x - Wing, back), new(x - Wing, back - Thick), new(x, front - Thick),
                new(x + Wing, back - Thick), new(x + Wing, back)), group.Colour());
        }
    }

    sealed class Badge(QuestIcon icon) : ButtonBase(icon.OnClick)
    {
        public override float Overhang => Tip + Gap.Small;

        protected override void Draw(SKCanvas canvas) => icon.DrawBadge(canvas, IsPointed);
    }
}
