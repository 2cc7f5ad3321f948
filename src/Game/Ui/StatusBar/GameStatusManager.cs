using Orvane.Core;

/// <summary>The bar with credits, reputation and place.</summary>
public sealed class GameStatusManager : Unbuilt<GameStatusManager>;
