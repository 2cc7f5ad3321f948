namespace Orvane.Inventory;

/// <summary>One of the places for a hero's gadgets. It hides for a hero who has fewer.</summary>
public sealed class InventoryGadgetSlotUI(int slot) : ItemButtonUI<string>(itemID => new ItemTile(itemID))
{
    public void Setup(Character hero)
    {
        var worn = hero.GadgetsBySlot.ToArray();
        Active = slot < worn.Length;
        Thing = worn.ElementAtOrDefault(slot);
    }
}
