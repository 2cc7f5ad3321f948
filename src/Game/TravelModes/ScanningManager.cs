using Orvane.Core;

/// <summary>Looks for minerals from above.</summary>
public sealed class ScanningManager : UnbuiltScreen<ScanningManager>;
