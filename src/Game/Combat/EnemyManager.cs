using Orvane.Core;

namespace Orvane.GroundCombat.EnemySystem;

/// <summary>Knows the recipes from which battles are put together.</summary>
public sealed class EnemyManager : Unbuilt<EnemyManager>;
