using Orvane.Core;

namespace Orvane.MissionCreate;

/// <summary>Lets the player put a mission together.</summary>
public sealed class MissionCreateManager : UnbuiltScreen<MissionCreateManager>;
