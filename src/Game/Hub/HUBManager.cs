using Orvane.Core;

/// <summary>What the party can do where it is.</summary>
public sealed class HUBManager : UnbuiltScreen<HUBManager>;
