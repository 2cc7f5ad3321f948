namespace Orvane.Inventory;

/// <summary>
/// A plainer bag that stands by itself: three filters, of which the first also lists odds and ends. It tries nothing on, and
/// a battle does not lock it. So far only the gallery shows it.
/// </summary>
public sealed class MetashopListUI()
    : InventoryUI(attributes: null, new(), All with { Kinds = [.. All.Kinds, ItemType.Other] }, Consumables, Gadgets)
{
    public override void OpenWindow()
    {
        ItensTab.Open.Value = All.Id;
        base.OpenWindow();
        Loadout.Locked = false;
    }
}
