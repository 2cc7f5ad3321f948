using Orvane.Core;

/// <summary>What the party can do where it is.</summary>
public sealed class HUBManager : UnbuiltScreen<HUBManager>
{
    /// <summary>The hub that was shown last; at first, the bridge.</summary>
    public HUB CurrentHUB => HUB.Bridge;

    /// <summary>Stories close it while they are told. There is nothing to close yet.</summary>
    public void CloseCurrentHUB() { }
}
