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
    }
}
