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
/// The pin above a place to which a mission leads, in the colour of that mission. While the place is out of sight, the pin waits
/// at the edge of the screen and points to it.
/// </summary>
/// <param name="offset">From the place to the tip, in canvas units at the widest zoom.</param>
public sealed class QuestIcon(MissionGroup group, SceneObject target, Vector2 offset) : Component
{
    const float Size = 16, BelowHub = 140;

    readonly Icon pin = new("position-marker", Size, group.Colour(), solid: true);
    readonly Billboard billboard = new() { KeepsSize = true, SortingOrder = (int)MapLayer.Markers, Pivot = new(.5f, 1) };

    public MissionGroup Group => group;
    public SceneObject Target => target;

    /// <summary>A step on the way has a sign of its own.</summary>
    public void SetSubQuest(bool isSubQuest) => pin.Shown = isSubQuest ? "flying-flag" : "position-marker";

    protected override void OnCreate()
    {
        Owner.AddChild(billboard).AddChild(pin);
        Owner.Add(new FollowTransform(target));
    }

    protected override void OnLateFrame()
    {
        billboard.Active = target.ActiveInTree;
        if (billboard.Camera is not { } camera) return;
        var (place, away) = (camera.ToScreenPoint(target.WorldPosition), offset * camera.Magnification);
        var isSeen = place is { X: > 0 and < Screen.Width, Y: < SpaceTravelUI.TableTop } && place.Y - away.Y > Size;
        var middle = isSeen ? place + new SKPoint(away.X, -away.Y - Size / 2) : AtEdge(place);

        pin.Angle = isSeen ? 0 : float.RadiansToDegrees(MathF.Atan2(place.X - middle.X, place.Y - middle.Y));
        billboard.Pivot = new(.5f + (place.X - middle.X) / Size, .5f + (place.Y - middle.Y - Pulse.Bob(World)) / Size);
    }

    static SKPoint AtEdge(SKPoint place) => new(Math.Clamp(place.X, Size, Screen.Width - Size),
        Math.Clamp(place.Y, place.X < SpaceTravelUI.FreeArea.X ? BelowHub : SpaceTravelUI.FreeArea.Y + Size,
            SpaceTravelUI.TableTop - Size));
}
