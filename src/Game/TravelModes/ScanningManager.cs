using Engine.Scene;
using Orvane.Core;

/// <summary>Looks for minerals from above.</summary>
public sealed class ScanningManager : UnbuiltScreen<ScanningManager>
{
    /// <summary>A scan is over; it tells how many minerals were found.</summary>
    public Signal<int> OnScanComplete { get; } = new();
}
