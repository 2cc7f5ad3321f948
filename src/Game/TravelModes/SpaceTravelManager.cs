using Orvane.Core;

/// <summary>Flies the ship through a star system.</summary>
public sealed class SpaceTravelManager : UnbuiltScreen<SpaceTravelManager>, ITravel, ITravelManager;
