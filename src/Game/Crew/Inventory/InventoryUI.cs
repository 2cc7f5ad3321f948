/*
 * Shows the party's items under filter tabs, with the hero's gadget slots above them. A tab or
 * OpenWindow leads to ShowFilter, which drops the selection, sets the default text of the box and
 * reloads the tiles; while the page is open, Inventory.Changed reloads them too. The base class
 * reports picks and drops through About, OnLookedAt and OnDropCharacterSlot, and these pass the
 * changes on to InventoryManager. After gadgets change by a button or from the bag,
 * UpdateCharacterStats clears the selection and refreshes the values beside the page.
 */
using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>The tab with the party's bag and the hero's gadgets. Whatever gadget is looked at is tried on the values beside it.</summary>
public class InventoryUI : SheetPage<string>
{
    /// <summary>
    /// All covers only consumables and gadgets; minerals and spaceship items appear under their own
    /// tabs alone.
    /// </summary>
    protected static readonly ItemFilter
        All = new("ALL", "GENERAL-ALL", "INVENTORY-ALL-DESCRIPTION", ItemType.Consumable, ItemType.Gadget),
        Consumables = new("CONSUMABLES", "GENERAL-ITEMS", "INVENTORY-ITEMS-DESCRIPTION", ItemType.Consumable),
        Gadgets = new("GADGETS", "GENERAL-GADGETS", "INVENTORY-GADGETS-DESCRIPTION", ItemType.Gadget),
        Minerals = new("MINERALS", "GENERAL-MINERALS", "INVENTORY-MINERALS-DESCRIPTION", ItemType.Mineral),
        Spaceship = new("SPACESHIP", "GENERAL-SPACESHIP", "INVENTORY-SPACESHIP-DESCRIPTION", ItemType.Spaceship);

    readonly ItemFilter[] filters;
    readonly Label noItens = new("INVENTORY-NO_ITENS", TextStyles.Reading(TextSize.Value).Centred with { Lines = 3 }, Theme.FaintText);
    /// <summary>
    /// Null in a page that compares nothing, hence the ?. at each use.
    /// </summary>
    readonly CharacterSheetAttributesUI? attributes;
    readonly InformationBox informationBox;
    readonly InventoryGadgetSlotUI[] gadgetSlots;

    public InventoryUI(CharacterSheetAttributesUI attributes) : this(attributes, new(), All, Consumables, Gadgets, Minerals, Spaceship)
    {
    }

    /// <param name="attributes">Without them nothing is tried on.</param>
    protected InventoryUI(CharacterSheetAttributesUI? attributes, InformationBox box, params ItemFilter[] filters)
        : base(new(itemID => new ItemTile(itemID)) { Fits = (itemID, _) => IsGadget(itemID) }, box)
    {
        (this.attributes, informationBox, this.filters) = (attributes, box, filters);
        ItensTab = new([.. filters.Select(filter => filter.NewTab())]);
        gadgetSlots = [.. Enumerable.Range(0, HeroGadgets.MostSlots)
            .Select(slot => Loadout.Slot(new InventoryGadgetSlotUI(slot), slot).Named($"gadget slot {slot + 1}"))];
        var caption = new Label("CHAR_SHEET-EQUIPPED_GADGETS", TextStyles.Reading(TextSize.Caption) with { Lines = 2 }, Theme.SoftText);
        AddChild(WideColumn(3,
            Row(3, [caption.Growing(), .. gadgetSlots]).Sized(height: Tile.Usual + 2),
            KindTab.Strip(ItensTab),
            Stack(List, noItens).Filling(),
            box));
        ItensTab.OnClick.Add(OnClickItensTab);
        // Picking up or letting go of an item alters the number left in its stack, so the badges
        // are counted again.
        Loadout.DraggedChanged.Add(ShowQuantities);
    }

    protected TabGroupUI ItensTab { get; }

    static InventoryManager Inventory => InventoryManager.Instance;
    /// <summary>
    /// Found by Id and not by the record itself, so a copy of a filter with other Kinds still
    /// answers to its tab. First throws if the open tab has no filter here.
    /// </summary>
    ItemFilter CurrentFilter => filters.First(filter => filter.Id == ItensTab.Open.Value);

    /// <summary>The filter is the one that was chosen last.</summary>
    public override void OpenWindow()
    {
        base.OpenWindow();
        Inventory.Changed.Add(ReloadItems);
        ShowFilter();
    }

    /// <summary>Lets the tab open with the gadgets.</summary>
    public void ChooseGadgets() => ItensTab.Open.Value = Gadgets.Id;

    public override void CloseWindow()
    {
        // Asked before the base class closes the window, so that a page which is not showing
        // leaves the signal alone.
        if (Active) Inventory.Changed.Remove(ReloadItems);
        base.CloseWindow();
        attributes?.ResetCompareAttributes();
    }

    /// <summary>
    /// The cases go from narrow to wide: a pick from a slot can be taken off, a gadget in the bag
    /// can be put on, another item can be used if the inventory allows it outside battle, and the
    /// rest is shown without a button.
    /// </summary>
    protected override ItemSetupBox<string> About(LoadoutPick<string> pick)
    {
        var itemID = pick.Thing;
        if (pick.Slot is { } slot) return new(itemID, new("GENERAL-UNEQUIP", () => OnClickActionSlot(slot)), "INVENTORY-HINT-UNEQUIP");
        if (IsGadget(itemID))
        {
            // Slots count from 0, so -1 stands for none in particular: the button, unlike a drop,
            // names no place.
            return new(itemID, new("GENERAL-EQUIP", () => Wear(itemID, slot: -1)),
                Hero.HasFreeGadgetSlot ? "INVENTORY-HINT-EQUIP" : "INVENTORY-HINT-SWAP");
        }
        if (Inventory.CanUse(itemID, inBattle: false)) return new(itemID, new("GENERAL-USE", () => Use(itemID)), "INVENTORY-HINT-USE");
        return new(itemID);
    }

    /// <summary>
    /// Anything but a gadget is refused with a notice. A gadget from another slot changes places,
    /// and the selection follows it to its new slot. One from the bag is put on, unless that slot
    /// already holds the same gadget; then nothing happens.
    /// </summary>
    protected override void OnDropCharacterSlot(LoadoutPick<string> dragged, int slot)
    {
        if (!IsGadget(dragged.Thing))
        {
            PlaySound(UiSounds.Refused);
            MessageBoxManager.Instance.NewMessage(MessageData.Notice("GENERAL-GADGETS", "INVENTORY-WRONG_TYPE"));
        }
        else if (dragged.Slot is { } from)
        {
            PlaySound(UiSounds.Confirm);
            Inventory.SwampGadgetSlots(from, slot);
            Loadout.SelectItem(dragged with { Slot = slot });
        }
        else if (gadgetSlots[slot].Thing != dragged.Thing) Wear(dragged.Thing, slot);
    }

    /// <summary>
    /// The old comparison is cleared first, so looking at nothing, or at an item that is no gadget,
    /// leaves the plain values. A worn gadget is compared as if it were taken off. One from the bag
    /// is compared as if put on, less the bonus of the gadget that would give way to it, if there
    /// is one.
    /// </summary>
    protected override void OnLookedAt(LoadoutPick<string>? pick)
    {
        attributes?.ResetCompareAttributes();
        if (pick == null || !IsGadget(pick.Thing)) return;
        var worn = pick.Slot != null;
        var bonus = worn ? Hero.WornBonus(pick.Thing) : Hero.GadgetBonus(pick.Thing);
        var givesWay = worn ? null : Hero.GadgetGivingWayTo(pick.Thing);
        attributes?.CompareAttributes(bonus, Hero, pick.Thing, removeGadget: worn, givesWay == null ? null : Hero.WornBonus(givesWay));
    }

    static bool IsGadget(string itemID) => Inventory.GetItem(itemID)?.ItemType == ItemType.Gadget;

    /// <summary>
    /// An item that would not help this hero is kept, and the notice depends on its sort: one
    /// offered in battle is not needed now, any other has already done its improving.
    /// </summary>
    void Use(string itemID)
    {
        if (!Inventory.Helps(itemID, Hero))
        {
            PlaySound(UiSounds.Refused);
            MessageBoxManager.Instance.NewMessage(MessageData.Notice(itemID, ItemRules.IsOfferedInBattle(itemID)
                ? new UiText("INVENTORY-NOT_NEEDED", Hero.HeroName)
                : "INVENTORY-IMPROVED_ALREADY"));
        }
        else if (Inventory.OnClickActionInventoryItem(itemID)) PlaySound(UiSounds.Confirm);
    }

    void Wear(string itemID, int slot)
    {
        var worn = Inventory.EquipGadget(itemID, slot);
        PlaySound(worn ? UiSounds.Confirm : UiSounds.Refused);
        // A refused gadget leaves the selection and the values as they were.
        if (worn) UpdateCharacterStats();
    }

    void OnClickActionSlot(int slot)
    {
        PlaySound(UiSounds.Cancel);
        Inventory.UnequipGadgetItem(slot);
        UpdateCharacterStats();
    }

    void UpdateCharacterStats()
    {
        Loadout.DeselectItem();
        attributes?.UpdateAttributes(Hero.Combat);
    }

    void OnClickItensTab(TabButtonUI tab)
    {
        PlaySound(UiSounds.Tab);
        ShowFilter();
    }

    void ShowFilter()
    {
        Loadout.DeselectItem();
        List.View.Offset = 0;
        informationBox.Setup(CurrentFilter.Name, CurrentFilter.Description);
        ReloadItems();
        // Runs after ReloadItems, as the list can only be scrolled to its end once it holds the
        // gadgets. The other filters stay at the top.
        if (CurrentFilter == Gadgets) Loadout.Run(MoveToNewest());
    }

    /// <summary>The newest come last, and are what one wants to try on. The list gets its length in this frame.</summary>
    IEnumerator<Wait> MoveToNewest()
    {
        yield return Wait.Frame;
        List.View.Offset = List.View.Longest;
    }

    void ReloadItems()
    {
        LoadInventoryItems(CurrentFilter);
        foreach (var slot in gadgetSlots) slot.Setup(Hero);
    }

    void LoadInventoryItems(ItemFilter filter)
    {
        // Items follow the order of the filter's Kinds, so under All the consumables come before
        // the gadgets.
        string[] owned = [.. filter.Kinds.SelectMany(Inventory.GetItemIDsOfType)];
        foreach (var (place, itemID) in owned.Index()) TileAt(place).Thing = itemID;
        // Tiles are reused and the surplus is hidden: if 12 items shrink to 5, places 0 to 4 stay
        // and 5 to 11 go.
        foreach (var (place, tile) in Tiles.Index()) tile.Active = place < owned.Length;
        noItens.Active = owned.Length == 0;
        ShowQuantities();
    }

    /// <summary>The one that is being dragged has left its stack. A single item needs no number.</summary>
    void ShowQuantities()
    {
        foreach (var tile in Entries)
        {
            var left = Inventory.GetItemQuantityFromInventory(tile.Thing!);
            // Only a drag out of the bag counts, since a gadget dragged from a slot was not in the
            // stack. Of 3 items with one in hand the badge says x2; of 2 it disappears.
            if (Loadout.ItemBeingDragged is { Slot: null } dragged && dragged.Thing == tile.Thing) left--;
            tile.Badge = left > 1 ? $"x{left}" : null;
        }
    }

    protected sealed record ItemFilter(string Id, UiText Name, UiText Description, params ItemType[] Kinds)
    {
        /// <summary>
        /// A filter with exactly one kind gets that kind's icon; with several, as in All, it gets
        /// none.
        /// </summary>
        public KindTab NewTab() => new(Id, Name, Kinds is [var only] ? only.ItemTypeIcon() : null) { Name = $"filter {Id}" };
    }
}
