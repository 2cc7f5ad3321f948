using Engine.Scene;
using Orvane.Core;

/// <summary>Leads the party across a planet.</summary>
public sealed class PlanetaryTravelManager : UnbuiltScreen<PlanetaryTravelManager>, ITravel, ITravelManager
{
    /// <summary>The planet that is shown, if any, and the place on it where the ship stands.</summary>
    public PlanetaryModuleData? CurrentModule { get; set; }
    public int CurrentNodeID { get; set; }

    /// <summary>The map of a planet is there.</summary>
    public Signal OnLoaded { get; } = new();
}
