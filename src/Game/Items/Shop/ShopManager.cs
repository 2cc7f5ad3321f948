using Orvane.Core;

/// <summary>Buys and sells.</summary>
public sealed class ShopManager : UnbuiltScreen<ShopManager>;
