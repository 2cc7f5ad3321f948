using Orvane.Core;

/// <summary>Notes what players do. Nothing leaves the machine.</summary>
public sealed class AnalyticsManager : Singleton<AnalyticsManager>
{
    public void Initialise() { }
}
