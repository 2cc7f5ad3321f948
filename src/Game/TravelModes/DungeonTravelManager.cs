using Orvane.Core;

namespace Orvane.DungeonTravel;

/// <summary>Leads the party from room to room, in the dark.</summary>
public sealed class DungeonTravelManager : UnbuiltScreen<DungeonTravelManager>, ITravelManager;
