/*
 * Draws in units of a 64 square, scaled by 256 / 64 = 4 to pixels; the snapshot outlives the
 * surface disposed here.
 */
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The window's icon: a die.</summary>
public static class GameIcon
{
    const int Pixels = 256;
    const float Size = 64;

    public static SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Pixels, Pixels));
        surface.Canvas.Scale(Pixels / Size);
        surface.Canvas.Die(Size / 2, Size / 2, Size - 2, BaseAttribute.MIND, "20");
        return surface.Snapshot();
    }
}
