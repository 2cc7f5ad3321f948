using Engine.Content;
using Engine.Scene;
using Engine.Time;

namespace Orvane.Scenario;

/// <summary>Lets a layer glide sideways without end.</summary>
public sealed class ScenarioScroll : Component, IAuthoredComponent
{
    /// <summary>Seconds from one end to the other.</summary>
    public float duration = 60;
    public bool onlyLeft, onlyRight;

    /// <summary>How far it goes before it begins anew; what it shows must repeat itself there.</summary>
    public float limitReset = 4.8f;

    protected override void OnActivated()
    {
        var left = onlyLeft || (!onlyRight && World.Sparkle.Float(0, 1) > 0.5f);
        Owner.Position = default;
        Tweens.Stop(Owner);
        Owner.MoveTo(new((left ? -limitReset : limitReset) * PropBase.Unit, 0, 0), duration).Repeat();
    }

    protected override void OnDeactivated() => Tweens.Stop(Owner);
}
