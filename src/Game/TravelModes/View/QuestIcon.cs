using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Orvane.Mission;
using Orvane.TravelSystem;
using Orvane.UI;

namespace Orvane.SpaceTravel;

/// <summary>The pin above a place to which a mission leads, in the colour of that mission.</summary>
/// <param name="offset">From the place to the tip, in canvas units at the widest zoom.</param>
public sealed class QuestIcon(MissionGroup group, SceneObject target, Vector2 offset) : Component
{
    const float Size = 16;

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
        var away = offset * (billboard.Camera?.Magnification ?? 1);
        billboard.Pivot = new(.5f - away.X / Size, 1 + (away.Y - Pulse.Bob(World)) / Size);
    }
}
