using System.Collections.Frozen;
using System.Collections.Immutable;
using Engine.Time;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>One moment of a movement. Groups that it doesn't name stand as they were drawn.</summary>
/// <param name="Ease">How the figure gets here from the pose before.</param>
/// <param name="Shown">Groups that are switched on or off until the next pose.</param>
public sealed record KeyPose(float At, Ease Ease, FrozenDictionary<string, LimbTransform> Transforms,
    FrozenDictionary<string, bool> Shown, SKColor Tint)
{
    public LimbTransform this[string group] => Transforms.TryGetValue(group, out var transform) ? transform : LimbTransform.None;
}

/// <summary>A movement: the poses it goes through, and what it calls out on the way.</summary>
public sealed record Clip(float Seconds, bool Loops, ImmutableArray<KeyPose> Poses, ImmutableArray<(float At, string Name)> Events)
{
    /// <summary>The poses around a moment, and how much of the way from one to the other is done.</summary>
    public (KeyPose From, KeyPose To, float Part) At(float time)
    {
        if (Loops) time %= Seconds;
        var next = 0;
        while (next < Poses.Length && Poses[next].At <= time) next++;
        if (next == 0 || next == Poses.Length) return (Poses[^1], Poses[^1], 0);
        var from = Poses[next - 1];
        var to = Poses[next];
        return (from, to, to.Ease((time - from.At) / (to.At - from.At)));
    }

    /// <summary>What is called out after the first moment and up to the second.</summary>
    public IEnumerable<string> EventsBetween(float start, float end)
    {
        for (var round = Loops ? MathF.Max(0, MathF.Floor(start / Seconds)) : 0; round * Seconds <= end; round++)
        {
            foreach (var (at, name) in Events)
                if (at + round * Seconds > start && at + round * Seconds <= end) yield return name;
            if (!Loops) yield break;
        }
    }
}
