using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// The quiet movement of whatever is chosen or acting, in step all over the screen,
/// and the jump of what wants to be seen.
/// </summary>
public static class Pulse
{
    const float BobSeconds = .8f, BreathSeconds = 1.2f;

    /// <summary>How far an arrow is off its place, from 0 to -2.</summary>
    public static float Bob(World world) => Wave(world, BobSeconds) * -2;

    /// <summary>A ring that breathes between full strength and 70 percent.</summary>
    public static SKColor Breath(World world, SKColor colour) => colour.Faded(1 - .3f * Wave(world, BreathSeconds));

    /// <summary>Draws the eye to a sign that the player should use next.</summary>
    public static void PointOut(this Node sign) => sign.ScaleTo(1.2f, .5f).From(1).Eased(Eases.Punch);

    static float Wave(World world, float seconds) => (1 - MathF.Cos((float)(world.Clock.Time % seconds / seconds) * MathF.Tau)) / 2;
}
