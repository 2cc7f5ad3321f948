using System.Numerics;
using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>Trembles for as long as somebody switches it on: all the time, or in bursts.</summary>
public sealed class ShakeImage : Component, IAuthoredComponent
{
    public float offsetX = 1.5f, offsetY, time = 0.2f;

    /// <summary>Whether a burst may also begin to the other side.</summary>
    public bool offsetXNegative, offsetYNegative;

    /// <summary>Trembles in bursts, with pauses between these bounds, in seconds.</summary>
    public bool interval;
    public float minInterval, maxInterval;

    Vector3? rest;

    public ShakeImage() => Enabled = false;

    protected override void OnActivated()
    {
        Owner.Position = rest ??= Owner.Position;
        if (interval) Shake().Then(Burst);
        else Shake().Repeat();
    }

    protected override void OnDeactivated() => Tweens.Stop(Owner);

    void Burst()
    {
        if (offsetXNegative && TurnsRound()) offsetX = -offsetX;
        if (offsetYNegative && TurnsRound()) offsetY = -offsetY;
        Shake().After(World.Sparkle.Float(minInterval, maxInterval)).Then(Burst);
    }

    bool TurnsRound() => World.Sparkle.Int(0, 9) > 4;

    Tween Shake() => Owner.MoveTo(rest!.Value + new Vector3(offsetX, offsetY, 0), time).Eased(Eases.Shake);
}
