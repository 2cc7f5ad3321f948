namespace Engine.Time;

/// <summary>The time of one running game. The host turns it frame by frame, tests turn it by hand.</summary>
public sealed class Clock
{
    /// <summary>After a hitch the game goes on where it was instead of leaping.</summary>
    const double LongestFrame = 0.25;

    /// <summary>Whatever takes longer was no hitch: the machine has slept, and some systems count that as time.</summary>
    const double LongestHitch = 60;

    /// <summary>Three frames of a thirtieth are a tenth of a second, whatever the last digits say.</summary>
    internal const double Rounding = 1e-5;

    Func<DateTime> calendar = () => new DateTime(2026, 12, 26, 21, 40, 0);

    /// <summary>Seconds of game time since the start; a time scale of 3 makes them pass three times as fast.</summary>
    public double Time { get; private set; }
    public float FrameTime { get; private set; }
    public float TimeScale { get; set; } = 1;

    public double UnscaledTime { get; private set; }
    public float UnscaledFrameTime { get; private set; }

    /// <summary>Real seconds since the start, hitches included: what a player would call the time played.</summary>
    public double Steady { get; private set; }

    public long Frame { get; private set; }

    /// <summary>Date and time on the player's wall.</summary>
    public DateTime Now => calendar();

    public void UseCalendar(Func<DateTime> now) => calendar = now;

    internal bool HasReached(double moment) => Time + Rounding >= moment;

    internal void Advance(double seconds)
    {
        Frame++;
        Steady += Math.Min(seconds, LongestHitch);
        var step = Math.Clamp(seconds, 0, LongestFrame);
        UnscaledFrameTime = (float)step;
        UnscaledTime += step;
        FrameTime = (float)(step * TimeScale);
        Time += step * TimeScale;
    }
}
