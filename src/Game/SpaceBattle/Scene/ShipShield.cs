using System.Numerics;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The bubble round a ship. It flashes when it takes a shot, and glows on while it is boosted.</summary>
public sealed class ShipShield : SceneLayer
{
    const float BoostedGlow = .5f;

    static readonly Picture ours = PictureLibrary.Shipped.Need("ships/effects/shield"), theirs = ours.With("glow", Theme.Snack);

    readonly PictureNode bubble;
    float resting;

    /// <param name="extent">Half the size of the ship.</param>
    public ShipShield(Vector2 extent, int facing) : base("shield")
    {
        var half = Math.Max(extent.X * 1.22f, extent.Y * 2.2f);
        bubble = AddChild(new PictureNode(facing > 0 ? ours : theirs, 2 * half / ours.Size.Width) { Opacity = 0 }.At(0, 0));
        Add(SpaceshipModelScene.Ellipse(new Vector2(half, half / 2) * .98f));
    }

    public void Raise()
    {
        resting = BoostedGlow;
        bubble.ScaleTo(1, .35f).From(.3f).Eased(Eases.OutBack);
        Flash(hold: .6f);
    }

    public void Flash(float hold = .1f) => bubble.FadeTo(resting, .4f).From(1).After(hold);

    public void Lower()
    {
        resting = 0;
        bubble.FadeTo(0, .3f);
    }
}
