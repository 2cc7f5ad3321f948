using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.DungeonTravel;

/// <summary>A height of the screen in pixels, and how many of them a unit of the pictures has.</summary>
public readonly record struct PerfectOverride(int ScreenSize, float PixelsPerUnit)
{
    /// <summary>Half that height in units.</summary>
    public float OrthoSize => ScreenSize / PixelsPerUnit / 2;
}

/// <summary>Zooms a camera so that a pixel of its pictures covers a whole number of the screen's.</summary>
public sealed class PixelPerfect(Camera camera, PerfectOverride reference) : Component
{
    const float Largest = 1.75f;

    /// <summary>1080 pixels at 100 a unit are 10.8 units; halved three times, 1.35.</summary>
    public static float OrthoSize(PerfectOverride screen)
    {
        var size = screen.OrthoSize;
        while (size >= Largest) size /= 2;
        return size;
    }

    public void UpdateOrthoSize() => camera.HalfHeight = OrthoSize(reference with { ScreenSize = (int)World.Get<Screen>().Pixels.Height });

    protected override void OnActivated() => UpdateOrthoSize();
}
