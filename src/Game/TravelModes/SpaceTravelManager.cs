using Engine.Scene;
using Orvane.Core;

/// <summary>Flies the ship through a star system.</summary>
public sealed class SpaceTravelManager : UnbuiltScreen<SpaceTravelManager>, ITravel, ITravelManager
{
    /// <summary>The map of a system is there.</summary>
    public Signal OnLoaded { get; } = new();
}
