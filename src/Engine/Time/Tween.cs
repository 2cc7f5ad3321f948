using System.Numerics;
using Engine.Scene;

namespace Engine.Time;

/// <summary>
/// One value on its way from here to there. It belongs to an object and a channel: a new movement on the same channel
/// takes the place of the old one. It runs also while its object is switched off, and ends when that is destroyed.
/// </summary>
public sealed class Tween
{
    readonly Func<Vector4> read;
    readonly Action<Vector4> write;
    readonly Vector4 to;
    readonly float seconds;
    Vector4? from;
    Ease ease = Eases.Linear;
    Action? then;
    double delay, passed;
    int rounds = 1;
    bool thereAndBack;

    internal Tween(SceneObject owner, string channel, Func<Vector4> read, Action<Vector4> write, Vector4 to, float seconds)
    {
        (Owner, Channel, this.read, this.write, this.to, this.seconds) = (owner, channel, read, write, to, seconds);
    }

    public SceneObject Owner { get; }
    public string Channel { get; }
    public bool IsRunning { get; private set; } = true;
    public bool Paused { get; set; }

    public Tween From(float start) => From(new Vector4(start));
    public Tween From(Vector3 start) => From(new Vector4(start, 0));
    public Tween From(Vector4 start)
    {
        from = start;
        write(start);
        return this;
    }

    public Tween After(float seconds) { delay = seconds; return this; }
    public Tween Eased(Ease how) { ease = how; return this; }
    /// <summary>Each round goes there and back again, and lasts twice as long.</summary>
    public Tween ThereAndBack() { thereAndBack = true; return this; }
    /// <summary>Plays that many rounds, or without a number goes on for ever.</summary>
    public Tween Repeat(int times = int.MaxValue) { rounds = times; return this; }
    /// <summary>Called once at the end, never when it was stopped.</summary>
    public Tween Then(Action completed) { then = completed; return this; }

    /// <summary>Leaves the value where it is.</summary>
    public void Stop() => IsRunning = false;

    internal void Step(double step)
    {
        if (Paused || !IsRunning) return;
        if (delay > 0)
        {
            delay -= step;
            if (delay > 0) return;
            step = -delay;
            delay = 0;
        }
        from ??= read();
        passed += step;
        double round = thereAndBack ? 2 * seconds : seconds;
        var done = passed + Clock.Rounding >= round * rounds;
        var part = done ? (thereAndBack ? 0 : 1) : passed % round / seconds;
        var way = ease((float)(part > 1 ? 2 - part : part));
        write(way == 1 ? to : from.Value + (to - from.Value) * way);      // at the end exactly there, not nearly
        if (!done) return;
        IsRunning = false;
        then?.Invoke();
    }
}

/// <summary>The movements that every scene object knows.</summary>
public static class Tweens
{
    public static Tween MoveTo(this SceneObject item, Vector3 to, float seconds) =>
        Start(item, "position", () => new(item.Position, 0), value => item.Position = new(value.X, value.Y, value.Z), new(to, 0), seconds);

    public static Tween MoveBy(this SceneObject item, Vector3 by, float seconds) => item.MoveTo(item.Position + by, seconds);

    public static Tween ScaleTo(this SceneObject item, float to, float seconds) => item.ScaleTo(new Vector3(to), seconds);

    public static Tween ScaleTo(this SceneObject item, Vector3 to, float seconds) =>
        Start(item, "scale", () => new(item.Scale, 0), value => item.Scale = new(value.X, value.Y, value.Z), new(to, 0), seconds);

    public static Tween TurnTo(this SceneObject item, float angle, float seconds) =>
        Start(item, "angle", () => new(item.Angle), value => item.Angle = value.X, new(angle), seconds);

    /// <summary>Any single number of an object, under a channel name of the caller's choice.</summary>
    public static Tween Change(SceneObject owner, string channel, Func<float> read, Action<float> write, float to, float seconds) =>
        Start(owner, channel, () => new(read()), value => write(value.X), new(to), seconds);

    /// <summary>Moves nothing: for an object without components that wants to do something later.</summary>
    public static Tween Delay(SceneObject owner, string channel, float seconds) => Change(owner, channel, () => 0, _ => { }, 0, seconds);

    public static Tween Start(SceneObject owner, string channel, Func<Vector4> read, Action<Vector4> write, Vector4 to, float seconds) =>
        owner.World.Tweens.Add(new Tween(owner, channel, read, write, to, seconds));

    /// <summary>Stops all movements of an object, or those of one channel; the values stay where they are.</summary>
    public static void Stop(SceneObject owner, string? channel = null) => owner.World.Tweens.Stop(owner, channel);

    public static bool AnyRunning(SceneObject owner, string? channel = null) => owner.World.Tweens.AnyRunning(owner, channel);
}

/// <summary>Moves all tweens of a game, once a frame.</summary>
sealed class TweenRunner : WorldService
{
    readonly List<Tween> all = [];

    public Tween Add(Tween tween)
    {
        Stop(tween.Owner, tween.Channel);
        all.Add(tween);
        return tween;
    }

    public void Stop(SceneObject owner, string? channel)
    {
        foreach (var tween in all)
            if (tween.Owner == owner && (channel == null || tween.Channel == channel)) tween.Stop();
    }

    public bool AnyRunning(SceneObject owner, string? channel) =>
        all.Exists(tween => tween.IsRunning && tween.Owner == owner && (channel == null || tween.Channel == channel));

    public void Step()
    {
        if (all.Count == 0) return;
        var count = all.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = all[i];
            if (!tween.Owner.Alive) tween.Stop();
            try { tween.Step(World.Clock.FrameTime); }
            catch (Exception error)
            {
                tween.Stop();
                Log.Error($"The movement \"{tween.Channel}\" of \"{tween.Owner.Name}\" failed", error);
            }
        }
        all.RemoveAll(tween => !tween.IsRunning);
    }
}
