using Orvane.Core;

namespace Orvane.GroundCombat.Initiative;

/// <summary>Shows whose turn comes next.</summary>
public sealed class InitiativeBarManager : Unbuilt<InitiativeBarManager>;
