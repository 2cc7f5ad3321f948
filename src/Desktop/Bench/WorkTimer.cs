using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// A stopwatch for a busy machine: on Linux it runs only while the calling thread does. Other systems count that in steps too
/// coarse for a frame, or under other names, so there it goes by the clock.
/// </summary>
readonly partial record struct WorkTimer(double StartedAt)
{
    const int ThreadClock = 3;

    public static bool IsThreadTime => OperatingSystem.IsLinux();

    public double Milliseconds => Now - StartedAt;

    static double Now => IsThreadTime && ReadClock(ThreadClock, out var time) == 0
        ? time.Seconds * 1e3 + time.Nanoseconds / 1e6
        : Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    public static WorkTimer Start() => new(Now);

    public static double Measure(Action work)
    {
        var timer = Start();
        work();
        return timer.Milliseconds;
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int ReadClock(int clock, out ClockTime time);

    readonly record struct ClockTime(nint Seconds, nint Nanoseconds);
}
