using Orvane.Core;

namespace Orvane.Events;

/// <summary>The game master asks a question, and the dice answer.</summary>
public sealed class SpaceEventManager : UnbuiltScreen<SpaceEventManager>;
