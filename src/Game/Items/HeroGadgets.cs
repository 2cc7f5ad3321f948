namespace Orvane.Inventory;

/// <summary>What a hero wears.</summary>
public static class HeroGadgets
{
    public const int MostSlots = 4;

    extension(Character hero)
    {
        /// <summary>An item id for each slot that the hero has; none for a free one.</summary>
        public IEnumerable<string?> GadgetsBySlot =>
            from slot in Enumerable.Range(0, Math.Min(hero.Combat.Inventory.GadgetSlots, MostSlots))
            select hero.Combat.Inventory.EquippedGadgets.ElementAtOrDefault(slot) is { Length: > 0 } itemID ? itemID : null;

        public bool HasFreeGadgetSlot => hero.GadgetsBySlot.Contains(null);

        /// <summary>With no slot free, the worn gadget that raises the same value as another, and would make room for it.</summary>
        public string? GadgetGivingWayTo(string itemID) => hero.HasFreeGadgetSlot ? null
            : hero.GadgetsBySlot.FirstOrDefault(worn => worn != itemID && Raises(worn!).Intersect(Raises(itemID)).Any());
    }

    static IEnumerable<Type> Raises(string itemID) =>
        InventoryManager.Instance.GetItem(itemID) is { } item && InventoryManager.Instance.GetItemTags(item) is { } tags
            ? tags.OfType<ItemTagAttributeBase>().Select(tag => tag.GetType())
            : [];
}
