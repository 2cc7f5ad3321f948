using Engine.Scene;

namespace Engine.Ui;

/// <summary>A size that a monitor can show, in pixels, and how often a second.</summary>
public readonly record struct DisplayMode(int Width, int Height, int RefreshRate);

/// <summary>What the player's monitor does now and could do, as far as the host knows.</summary>
public sealed class Displays : WorldService
{
    public DisplayMode Current { get; set; }

    public bool FullScreen { get; set; }

    /// <summary>The modes from the smallest to the largest.</summary>
    public IReadOnlyList<DisplayMode> Supported { get; set; } = [];
}
