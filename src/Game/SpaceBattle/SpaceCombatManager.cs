using Orvane.Core;

/// <summary>One duel between two ships.</summary>
public sealed class SpaceCombatManager : UnbuiltScreen<SpaceCombatManager>;
