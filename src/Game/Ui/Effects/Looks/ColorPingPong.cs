using Engine.Content;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>Lets a node pulse between the opacity it had at first and a little less.</summary>
public sealed class ColorPingPong : Component, IAuthoredComponent
{
    public float variation = 0.25f, time = 1;
    public Ease easeType = Eases.InOutSine;

    float? max;

    /// <summary>Stopped, it stays as opaque as it is just then.</summary>
    public void StartPingPong(bool start)
    {
        var node = (Node)Owner;
        max ??= node.Opacity;
        if (start) node.FadeTo(max.Value, time).From(max.Value - variation).Eased(easeType).ThereAndBack().Repeat();
        else Tweens.Stop(node);
    }

    protected override void OnActivated() => StartPingPong(true);

    protected override void OnDeactivated() => StartPingPong(false);
}
