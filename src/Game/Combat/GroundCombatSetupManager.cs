using Orvane.Core;

namespace Orvane.GroundCombat;

/// <summary>The last look at friend and foe before a battle.</summary>
public sealed class GroundCombatSetupManager : UnbuiltScreen<GroundCombatSetupManager>;
