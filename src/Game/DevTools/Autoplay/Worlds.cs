using Engine.Scene;

namespace Orvane.DevTools.Autoplay;

/// <summary>What tests and tools do with a running game besides playing it.</summary>
public static class Worlds
{
    public const double Frame = 1 / 30.0;

    /// <summary>Lets game time pass, frame by frame.</summary>
    public static void Pass(this World world, double seconds)
    {
        for (var end = world.Clock.Time + seconds - Frame / 2; world.Clock.Time < end;) world.Step(Frame);
    }

    public static string[] Errors(this World world) =>
        [.. world.LogBuffer.Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text)];
}
