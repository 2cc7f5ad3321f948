using Engine.Drawing;
using Engine.Time;
using Engine.Ui;

/// <summary>Lets something flicker or glow. It is set up once, before its first frame, and stands still once it was switched off.</summary>
public abstract class AlphaCurveAnimator<T> : TargetCurveAnimator where T : class
{
    public readonly List<Curve> animCurve = [];

    protected abstract void Apply(T target, float alpha);

    protected override void OnBegin()
    {
        if (FindTarget<T>() is not { } localTarget) return;
        var track = new CurveTrack(animCurve);
        track.Draw(World.Sparkle);
        Animated.Add(track);
        if (playOnAwake) Run(Animate([track], () => Apply(localTarget, Math.Clamp(track.Value, 0, 1))));
    }
}

/// <summary>Drives the opacity of a node with everything in it.</summary>
public sealed class AnimateAlphaWithCurves : AlphaCurveAnimator<Node>
{
    protected override void Apply(Node target, float alpha) => target.Opacity = alpha;
}

/// <summary>Drives the alpha of one picture's tint; what hangs on the picture stays as it is.</summary>
public sealed class AnimateAlphaSpriteWithCurves : AlphaCurveAnimator<ITinted>
{
    protected override void Apply(ITinted target, float alpha) => target.Tint = target.Tint.WithAlpha((byte)MathF.Round(255 * alpha));
}
