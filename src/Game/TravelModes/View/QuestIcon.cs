using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.Mission;
using Orvane.TravelSystem;
using Orvane.UI;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>
/// The pin above a place to which a mission leads, in the colour of that mission, on a dark badge that shows on any ground.
/// While the place is out of sight, the badge waits at the edge of the screen on a broad arrow, which can't be taken
/// for the pin of a nearer place.
/// </summary>
/// <param name="offset">From the place to the tip, in canvas units at the widest zoom.</param>
public sealed class QuestIcon(MissionGroup group, SceneObject target, Vector2 offset) : Component
{
    const float Size = 16, BadgeRadius = 8, Arrow = 6, Inset = 20;

    /// <summary>The broad arrow, from the middle of the badge.</summary>
    const float Shaft = 8, Head = 12.5f, Tip = 19;

    readonly Icon pin = new("position-marker", Size, group.Colour(), solid: true);
    readonly Billboard billboard = new() { KeepsSize = true, SortingOrder = (int)MapLayer.Markers, Pivot = new(.5f, 1) };

    /// <summary>Degrees from straight down towards the place.</summary>
    float direction;

    bool isSeen;

    public MissionGroup Group => group;
    public SceneObject Target => target;

    /// <summary>What it takes of the screen while it points the way from the edge.</summary>
    public SKRect WaitingArea { get; private set; }

    /// <summary>A step on the way has a sign of its own.</summary>
    public void SetSubQuest(bool isSubQuest) => pin.Shown = isSubQuest ? "flying-flag" : "position-marker";

    protected override void OnCreate()
    {
        Owner.AddChild(billboard).AddChild(new DrawnNode(DrawBadge));
        billboard.AddChild(pin).Scale = new(.7f);
        Owner.Add(new FollowTransform(target));
    }

    protected override void OnLateFrame()
    {
        billboard.Active = target.ActiveInTree;
        if (billboard.Camera is not { } camera) return;
        var (place, away) = (camera.ToScreenPoint(target.WorldPosition), offset * camera.Magnification);
        var seen = World.Get<Screen>().Visible;
        isSeen = place.X > SpaceTravelUI.FreeArea.X - Inset && place.X < seen.Right
            && place.Y - away.Y > seen.Y + Size && place.Y < SpaceTravelUI.TableTop;
        var middle = isSeen ? place + new SKPoint(away.X, -away.Y - BadgeRadius - Arrow / 2) : AtEdge(place);

        WaitingArea = isSeen ? SKRect.Empty : SKRect.Inflate(SKRect.Create(middle, default), Tip, Tip);
        direction = isSeen ? 0 : float.RadiansToDegrees(MathF.Atan2(place.X - middle.X, place.Y - middle.Y));
        billboard.Pivot = new(.5f + (place.X - middle.X) / Size, .5f + (place.Y - middle.Y - Pulse.Bob(World)) / Size);
    }

    void DrawBadge(SKCanvas canvas, Box box)
    {
        var (x, y) = (box.Middle.X, box.Middle.Y);
        using (new SKAutoCanvasRestore(canvas))
        {
            canvas.RotateDegrees(-direction, x, y);
            if (isSeen) canvas.Pointer(x, y + BadgeRadius + Arrow, group.Colour());
            else canvas.Solid(BroadArrow(x, y), group.Colour());
        }
        var disc = Contour.Disc(x, y, BadgeRadius);
        canvas.Solid(disc, Theme.Board);
        canvas.Stroke(disc, group.Colour(), 1);
    }

    static Contour BroadArrow(float x, float y) => Contour.Poly(new(x - Shaft, y - Head), new(x, y - Shaft), new(x + Shaft, y - Head),
        new(x + Shaft, y + Arrow), new(x + Head, y + Arrow), new(x, y + Tip), new(x - Head, y + Arrow), new(x - Shaft, y + Arrow));

    /// <summary>The nearest point that the hub, its scrim and the table leave free.</summary>
    static SKPoint AtEdge(SKPoint place) => new(
        Math.Clamp(place.X, SpaceTravelUI.FreeArea.X + Inset, SpaceTravelUI.FreeArea.Right + Gap.Small - Tip),
        Math.Clamp(place.Y, SpaceTravelUI.FreeArea.Y + Inset, SpaceTravelUI.TableTop - Tip));
}
