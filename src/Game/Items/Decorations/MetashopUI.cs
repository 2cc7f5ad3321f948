using Engine.Ui;
using Orvane.CharacterSystem;
using Orvane.DungeonMaster;
using Orvane.UI;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>The decorations that the party owns, beside the table, and the two places on it to which they are dragged.</summary>
public sealed class MetashopUI : WindowUI
{
    const float Wide = 158, Tall = 186, RowHeight = 31;

    readonly Loadout<string> loadout = new(itemID => new ItemTile(itemID, 24));
    readonly Dictionary<string, ItemRow> itemDict = [];
    readonly Node list = Column(1.5f).Aligned(Align.Stretch);
    readonly InventoryMetashopSlotUI[] metashopSlots;

    public MetashopUI()
    {
        metashopSlots = [.. Enumerable.Range(0, ItemRules.DecorationSlots)
            .Select(slot => loadout.Slot(new InventoryMetashopSlotUI(), slot).Named($"place {slot + 1}"))];
        loadout.DroppedOnSlot.Add(drop =>
        {
            World.Get<UiSounds>().Play(UiSounds.Confirm);
            Manager.Place(drop.Dragged.Thing, drop.Dragged.Slot, drop.Slot);
            metashopSlots[drop.Slot].Hop();
        });
        loadout.DroppedOnList.Add(TakeOff);
        loadout.DoubleClicked.Add(TakeOff);
    }

    protected override Action OnEscape => Manager.CloseWindow;

    static MetashopManager Manager => MetashopManager.Instance;

    public override void OpenWindow()
    {
        foreach (var row in itemDict.Values) row.Destroy();
        itemDict.Clear();
        foreach (var itemID in InventoryManager.Instance.GetItemIDsOfType(ItemType.Metashop))
        {
            var row = new ItemRow { Height = RowHeight, NoteLines = 2, Tooltip = { AtSide = true } };
            itemDict[itemID] = list.AddChild(loadout.Entry(row, itemID));
            itemDict[itemID].Show(itemID);
        }
        Refresh();
        base.OpenWindow();
    }

    /// <summary>What stands on the table is locked in the list.</summary>
    public void Refresh()
    {
        var inventory = InventoryManager.Instance;
        var equipped = inventory.EquippedMetashopItems;
        foreach (var (itemID, row) in itemDict)
        {
            row.Interactable = !equipped.Contains(itemID);
            row.Look = row.Interactable ? ItemRowLook.Usual : ItemRowLook.Equipped;
            var effect = UiText.Composed(() => inventory.GetItemSummary(itemID));
            row.Note = row.Interactable ? effect : new("METASHOP-ON_THE_TABLE", effect);
        }
        foreach (var (slot, place) in metashopSlots.Index()) place.Show(equipped.ElementAtOrDefault(slot));
        loadout.Deselect();
    }

    protected override Node Build()
    {
        var reading = TextStyles.Reading(TextSize.Caption) with { Lines = 4, Step = 1.25f };
        var words = Column(0, new Label("HUB-METASHOP-DESCRIPTION", reading), new Label("METASHOP-HINT", reading, Theme.SoftText));
        var panel = new Panel("HUB-METASHOP-TITLE",
            Column(Gap.Small, words.Aligned(Align.Stretch), loadout.List(list).Named("decorations").Sized(height: 0).Growing())
                .Aligned(Align.Stretch));
        panel.ClosedBy(() => Manager.CloseWindow()).Sized(Wide, Tall);
        var tree = Stack(AtWindowEdges(Margin(0, 0, Gap.Large, 2 * Gap.Large, Column(0, panel).Aligned(Align.End, Align.Middle))));
        foreach (var (slot, place) in metashopSlots.Index()) tree.AddChild(place).Spot = TableDecorations.Place(slot);
        tree.Add(loadout);
        return tree;
    }

    void TakeOff(LoadoutPick<string> pick)
    {
        if (pick.Slot is not { } slot) return;
        World.Get<UiSounds>().Play(UiSounds.Cancel);
        Manager.TakeOff(slot);
    }
}
