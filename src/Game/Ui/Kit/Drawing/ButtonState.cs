using SkiaSharp;

namespace Orvane.UI;

/// <summary>How a button looks in this frame. Light and depth run from 0 to 1 while it is animated.</summary>
/// <param name="Pale">Shows what is not yet learnt.</param>
public readonly record struct ButtonState(
    float Light = 0, float Depth = 0, SKColor? Ring = null, bool Off = false, bool Flat = false, bool Pale = false)
{
    public static readonly ButtonState Normal = new(), Disabled = new(Off: true);

    /// <summary>Shows something, but cannot be pressed and does not look so.</summary>
    public static readonly ButtonState Passive = new(Flat: true);
}
