using Orvane.Core;

namespace Orvane.GroundCombat;

/// <summary>One ground battle, from the first turn to the spoils.</summary>
public sealed class GroundCombatManager : UnbuiltScreen<GroundCombatManager>;
