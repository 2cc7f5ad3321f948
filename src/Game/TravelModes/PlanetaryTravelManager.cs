using Orvane.Core;

/// <summary>Leads the party across a planet.</summary>
public sealed class PlanetaryTravelManager : UnbuiltScreen<PlanetaryTravelManager>, ITravel, ITravelManager;
