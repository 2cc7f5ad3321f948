using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>Tells when an effect has come to the moment at which it hits.</summary>
public sealed class EffectDelayEvent : Component, IAuthoredComponent
{
    public float delay;

    public Signal OnHit { get; } = new();

    protected override void OnBegin() => Run(Hit());

    IEnumerator<Wait> Hit()
    {
        yield return Wait.Seconds(delay);
        OnHit.Raise();
    }
}
