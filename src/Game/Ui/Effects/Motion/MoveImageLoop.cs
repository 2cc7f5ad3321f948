using Engine.Content;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>Rises or sinks again and again, and is only seen on the way: steam, mist, bubbles.</summary>
public sealed class MoveImageLoop : Component, IAuthoredComponent
{
    /// <summary>Where it begins and ends, and the seconds between.</summary>
    public float to, from, time = 1;

    Node Image => (Node)Owner;

    protected override void OnActivated()
    {
        Owner.Position = Owner.Position with { Y = from };
        Tweens.Change(Owner, "y", () => Owner.Position.Y, y => Owner.Position = Owner.Position with { Y = y }, to, time).Repeat();
        Image.Opacity = 0;
        FadeIn();
    }

    protected override void OnDeactivated() => Tweens.Stop(Owner);

    void FadeIn() => Image.FadeTo(1, 0.1f * time).Then(FadeOut);
    void FadeOut() => Image.FadeTo(0, 0.1f * time).After(0.8f * time).Then(FadeIn);
}
