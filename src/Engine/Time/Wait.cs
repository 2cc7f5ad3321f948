namespace Engine.Time;

/// <summary>
/// What a sequence yields to tell when it wants to go on: in the next frame at the earliest, unless it waits for steps
/// that are over at once.
/// </summary>
public readonly struct Wait
{
    internal enum Until { Frame, Seconds, EndOfFrame, FixedStep, Condition, Steps, Sequence, Ended }

    internal Until Kind { get; private init; }
    internal float Length { get; private init; }
    internal object? Target { get; private init; }

    public static Wait Frame => default;
    public static Wait EndOfFrame => new() { Kind = Until.EndOfFrame };
    public static Wait FixedStep => new() { Kind = Until.FixedStep };

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(float seconds) => new() { Kind = Until.Seconds, Length = seconds };

    public static Wait Till(Func<bool> condition) => new() { Kind = Until.Condition, Target = condition };

    /// <summary>Other steps, as if they were written here.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new() { Kind = Until.Steps, Target = steps };

    /// <summary>A sequence that somebody else started. If it is stopped, the one that waits for it is stopped, too.</summary>
    public static Wait For(Sequence sequence) => new() { Kind = Until.Sequence, Target = sequence };

    /// <summary>Waits for a sequence of somebody else, and also goes on, within a frame, when that is stopped.</summary>
    public static Wait Ended(Sequence sequence) => new() { Kind = Until.Ended, Target = sequence };
}
