namespace Engine.Time;

/// <summary>How a movement is spread over its time: 0 at the start, 1 at the end, unless it only shakes.</summary>
public delegate float Ease(float part);

/// <summary>The usual ways from 0 to 1; some reach further on their way.</summary>
public static class Eases
{
    const float Overshoot = 1.70158f;

    public static readonly Ease Linear = t => t;

    public static readonly Ease InSine = t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static readonly Ease OutSine = Mirror(InSine);
    public static readonly Ease InOutSine = Join(InSine);

    public static readonly Ease InQuad = Power(2), OutQuad = Mirror(InQuad), InOutQuad = Join(InQuad);
    public static readonly Ease InCubic = Power(3), OutCubic = Mirror(InCubic), InOutCubic = Join(InCubic);
    public static readonly Ease InQuart = Power(4), OutQuart = Mirror(InQuart), InOutQuart = Join(InQuart);
    public static readonly Ease InQuint = Power(5), OutQuint = Mirror(InQuint), InOutQuint = Join(InQuint);

    public static readonly Ease InBack = t => t * t * ((Overshoot + 1) * t - Overshoot);
    public static readonly Ease OutBack = Mirror(InBack), InOutBack = Join(InBack);

    /// <summary>Leaps towards the target and swings back to the start.</summary>
    public static readonly Ease Punch = t => t is <= 0 or >= 1 ? 0 : MathF.Pow(2, -9 * t) * MathF.Sin(t * 6 * MathF.PI);

    /// <summary>Trembles ever less between the target and its mirror, and ends at the start.</summary>
    public static readonly Ease Shake = t => t is <= 0 or >= 1 ? 0 : (1 - t) * MathF.Sin(t * 26 * MathF.PI);

    /// <summary>One of the above by its name, as authors write it.</summary>
    public static Ease? Find(string name) => typeof(Eases).GetField(name)?.GetValue(null) as Ease;

    static Ease Power(int exponent) => t => MathF.Pow(t, exponent);
    static Ease Mirror(Ease ease) => t => 1 - ease(1 - t);
    static Ease Join(Ease ease) => t => t < 0.5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;
}
