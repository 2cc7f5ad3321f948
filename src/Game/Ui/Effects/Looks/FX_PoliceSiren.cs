/*
 * Tints its owner, and up to two named lights near it, from one endless sequence that runs while
 * the component is active. Each round flashes one colour flashCount times, holds it, then switches
 * to the other.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

/// <summary>A lamp that flashes in two colours by turns.</summary>
public sealed class FX_PoliceSiren : Component, IAuthoredComponent
{
    public SKColor color1 = Theme.Harm, color2 = Theme.ShieldHit, colorNeutral = SKColors.Transparent;
    public float timeBetweenColors = 0.7f, timeBetweenFlashes = 0.1f;
    public int flashCount = 1;

    /// <summary>The names of two cones of light, on the lamp or beside it, that take its colour.</summary>
    public string sirenLight1 = "", sirenLight2 = "";

    /// <summary>
    /// False picks color2, so that comes first. The field outlives a deactivation, and the next run
    /// goes on with the colour it names.
    /// </summary>
    bool colorState;

    protected override void OnActivated() => Run(Flash());

    protected override void OnDeactivated() => StopSequences();

    IEnumerator<Wait> Flash()
    {
        while (true)
        {
            for (var i = 0; i < flashCount; i++)
            {
                Shine(colorNeutral);
                yield return Wait.Seconds(timeBetweenFlashes);
                Shine(colorState ? color1 : color2);
                yield return Wait.Seconds(timeBetweenFlashes);
            }
            // The last flash stays lit through this wait. With the defaults a round lasts 0.1 +
            // 0.1 + 0.7 = 0.9 seconds.
            yield return Wait.Seconds(timeBetweenColors);
            colorState = !colorState;
        }
    }

    void Shine(SKColor colour)
    {
        ((ITinted)Owner).Tint = colour;
        foreach (var cone in (ReadOnlySpan<string>)[sirenLight1, sirenLight2])
            if (cone != "") (Owner.FindNear(cone) as ITinted)?.Tint = colour;
    }
}
