using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.Scenario;

/// <summary>Lends a named group of a picture to an object of the same name below it: what moves the object moves the group.</summary>
public sealed class ScenarioPart : Component
{
    PictureNode Shown => (PictureNode)Owner.Parent!;
    Limb Group => Shown.View.Pose[Owner.Name];

    /// <summary>A part that begins hidden is never deactivated, so its group has to be told.</summary>
    internal void ShowAsAuthored() => Group.Shown = Owner.Active;

    protected override void OnActivated() => Group.Shown = true;
    protected override void OnDeactivated() => Group.Shown = false;

    protected override void OnLateFrame()
    {
        Group.Shown = ((Node)Owner).Opacity >= 0.5f;        // a group cannot fade, but it can blink
        if (Shown.Size.Width <= 0) return;                  // not laid out yet
        var scale = Shown.Size.Width / Shown.Picture!.Size.Width;
        Group.Transform = new(-Owner.Angle, Owner.Position.X / scale, -Owner.Position.Y / scale, Owner.Scale.X, Owner.Scale.Y);
    }
}
