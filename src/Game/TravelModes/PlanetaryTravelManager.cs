using Engine.Scene;
using Orvane.Core;

/// <summary>Leads the party across a planet.</summary>
public sealed class PlanetaryTravelManager : UnbuiltScreen<PlanetaryTravelManager>, ITravel, ITravelManager
{
    /// <summary>The map of a planet is there.</summary>
    public Signal OnLoaded { get; } = new();
}
