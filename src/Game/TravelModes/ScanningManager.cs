using Engine.Scene;
using Orvane.Core;

/// <summary>Looks for minerals from above.</summary>
public sealed class ScanningManager : UnbuiltScreen<ScanningManager>
{
    /// <summary>What a scan is for here: the prey of a mission, or practice.</summary>
    public bool IsLocationMissionNode { get; set; }
    public bool IsLocationTutorialNode { get; set; }

    /// <summary>A scan is over; it tells how many minerals were found.</summary>
    public Signal<int> OnScanComplete { get; } = new();
}
