namespace Orvane.Inventory;

/// <summary>
/// A plainer bag that stands by itself: three filters, of which the first also lists items of the kind Other. It compares no values,
/// and a battle does not lock it. Only the gallery shows it.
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
