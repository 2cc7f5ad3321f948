/*
 * Ties the list of owned decorations and the places on the table together through one Loadout,
 * which turns drags and double clicks into calls to MetashopManager. OpenWindow rebuilds the list
 * from the inventory, then Refresh copies the equipped ids onto tiles and places. The drop
 * handlers do not call Refresh themselves.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>The decorations that the party owns, beside the table, and the two places on it to which they are dragged.</summary>
public sealed class MetashopUI : WindowUI
{
    const float Wide = 158, Tall = 186;

    readonly Loadout<string> loadout = new(itemID => new ItemTile(itemID, 24));
    readonly Dictionary<string, InventoryMetashopButtonUI> itemDict = [];
    readonly Node list = WideColumn(1.5f);
    readonly InventoryMetashopSlotUI[] metashopSlots;

    public MetashopUI()
    {
        // A place's index in this array is its slot number, which the drop handler relies on; only
        // the name counts from one, so slot 0 is "place 1".
        metashopSlots = [.. Enumerable.Range(0, ItemRules.DecorationSlots)
            .Select(slot => loadout.Slot(new InventoryMetashopSlotUI(), slot).Named($"place {slot + 1}"))];
        loadout.OnDropAction.Add(drop =>
        {
            World.Get<UiSounds>().Play(UiSounds.Confirm);
            Manager.Place(drop.Dragged.Thing, drop.Dragged.Slot, drop.Slot);
            metashopSlots[drop.Slot].Hop();
        });
        loadout.OnDropInventory.Add(TakeOff);
        loadout.DoubleClicked.Add(TakeOff);
    }

    protected override Action OnEscape => Manager.CloseWindow;

    static MetashopManager Manager => MetashopManager.Instance;

    public override void OpenWindow()
    {
        LoadInventoryItems();
        Refresh();
        base.OpenWindow();
    }

    /// <summary>Shows what stands on the table.</summary>
    public void Refresh()
    {
        var equipped = InventoryManager.Instance.EquippedMetashopItems;
        foreach (var (itemID, button) in itemDict) button.SetEquipped(equipped.Contains(itemID));
        // The equipped list may be shorter than the table: with one id in it, the second place
        // gets null, while a place that was cleared gets an empty text. Both mean free.
        foreach (var (slot, place) in metashopSlots.Index()) place.Setup(equipped.ElementAtOrDefault(slot));
        loadout.DeselectItem();
    }

    protected override Node Build()
    {
        var reading = TextStyles.Reading(TextSize.Caption) with { Lines = 4, Step = 1.25f };
        var words = Column(0, new Label("HUB-METASHOP-DESCRIPTION", reading), new Label("METASHOP-HINT", reading, Theme.SoftText));
        var panel = new Panel("HUB-METASHOP-TITLE",
            WideColumn(Gap.Small, words.Aligned(Align.Stretch), loadout.List(list).Named("decorations").Filling()));
        panel.ClosedBy(() => Manager.CloseWindow()).Sized(Wide, Tall);
        var tree = Stack(AtWindowEdges(Margin(0, 0, Gap.Large, 2 * Gap.Large, Column(0, panel).Aligned(Align.End, Align.Middle))));
        foreach (var (slot, place) in metashopSlots.Index()) tree.AddChild(place).Spot = TableDecorations.Place(slot);
        tree.Add(loadout);
        return tree;
    }

    void LoadInventoryItems()
    {
        // The list node outlives each opening, so the old buttons must be destroyed while the
        // dictionary still holds them; clearing it first would leave them in the list.
        foreach (var button in itemDict.Values) button.Destroy();
        itemDict.Clear();
        foreach (var itemID in InventoryManager.Instance.GetItemIDsOfType(ItemType.Metashop))
            itemDict[itemID] = list.AddChild(loadout.Entry(new InventoryMetashopButtonUI(itemID), itemID));
    }

    void TakeOff(LoadoutPick<string> pick)
    {
        // Only a pick from a place has a slot, so a double click on a tile in the list ends here
        // without a sound.
        if (pick.Slot is not { } slot) return;
        World.Get<UiSounds>().Play(UiSounds.Cancel);
        Manager.TakeOff(slot);
    }
}
