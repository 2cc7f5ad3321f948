using Orvane.Core;

namespace Orvane.Inventory;

/// <summary>The bag from which a fighter picks an item.</summary>
public sealed class InventoryListManager : Unbuilt<InventoryListManager>;
