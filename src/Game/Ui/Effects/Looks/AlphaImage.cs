/*
 * Fades its node's opacity back and forth between two values while active, after a random delay
 * that puts several out of step.
 */
using Engine.Content;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>Glows now stronger, now weaker. Several of them don't do it in step.</summary>
public sealed class AlphaImage : Component, IAuthoredComponent
{
    public float from = 1, to = 0.75f, time = 2;
    public Ease easeType = Eases.InOutSine;

    Node Image => (Node)Owner;

    protected override void OnCreate() => Image.Opacity = from;

    protected override void OnActivated()
    {
        Tweens.Stop(Owner);
        Image.FadeTo(to, time).After(World.Sparkle.Float(1, 4)).Eased(easeType).ThereAndBack().Repeat();
    }

    protected override void OnDeactivated()
    {
        Tweens.Stop(Owner);
        // FadeTo starts from the current opacity, so a stop halfway must not become the next
        // starting point.
        Image.Opacity = from;
    }
}
