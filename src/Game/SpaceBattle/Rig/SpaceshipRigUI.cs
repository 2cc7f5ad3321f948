/*
 * Lets the player move parts between hold and ship by double click, by dragging or with the action
 * button. The loadout turns those gestures into picks, and FitOrTakeOut and Drop pass them to
 * SpaceshipRigManager, which changes the data and calls Refresh. Refresh reads hold and slots
 * anew, so the window keeps no counts of its own. A pick whose Slot is null comes from the hold;
 * otherwise Slot is an index into SlotNames.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.SpaceBattle;

/// <summary>The ship with its four slots, and beside it the parts that lie in the hold.</summary>
public sealed class SpaceshipRigUI : WindowUI
{
    const float ListWidth = 136;

    readonly Loadout<string> loadout = new(InventorySpaceshipSlotUI.Picture);
    /// <summary>
    /// Rows by item id. A row outlives its stock while the window is open, merely hidden at zero,
    /// and OpenWindow makes them all anew.
    /// </summary>
    readonly Dictionary<string, InventoryItemButtonUI> itemDict = [];
    readonly Node itemButtonContainer = WideColumn(Gap.Tiny);
    readonly Label noItens = new("SPACESHIP_RIG-EMPTY", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 4 }, Theme.FaintText);
    readonly PartBox informationBox = new();
    readonly InventorySpaceshipSlotUI[] slots;
    readonly RigDrawing ship;

    public SpaceshipRigUI()
    {
        // The index ties together the button, its entry in Manager.Slots and its place in the
        // drawing, so all three must keep the order of SlotNames.
        slots = [.. SpaceshipRigManager.SlotNames.Select((name, slot) =>
            loadout.Slot(new InventorySpaceshipSlotUI(), slot).Named($"slot {name}"))];
        ship = new(slots);
        loadout.DoubleClicked.Add(FitOrTakeOut);
        loadout.OnDropInventory.Add(FitOrTakeOut);
        loadout.OnDropAction.Add(drop => Drop(drop.Dragged, drop.Slot));
        loadout.SelectionChanged.Add(Describe);
        loadout.OnHoverEnterItem.Add(Describe);
        // Leaving an item brings back the selected one, or the box's resting state if none is
        // selected.
        loadout.OnHoverExitItem.Add(() => Describe(SelectedItem));
    }

    public LoadoutPick<string>? SelectedItem => loadout.SelectedItem;

    protected override float Dimming => Dim.Usual;
    protected override Action OnEscape => Manager.CloseWindow;

    static SpaceshipRigManager Manager => SpaceshipRigManager.Instance;

    public override void OpenWindow()
    {
        // The rows have to be destroyed while the dictionary still holds them; after Clear there
        // would be no way to reach them here.
        foreach (var row in itemDict.Values) row.Destroy();
        itemDict.Clear();
        ship.Show(GameManager.Instance.SlotData.CampaignData.SpaceshipDice.OrSmallest());
        Refresh();
        informationBox.ResetBox();
        base.OpenWindow();
    }

    public void Refresh()
    {
        LoadInventoryItems();
        // The manager's list marks a free slot with an empty string, the slot button with null.
        foreach (var (slot, part) in slots.Zip(Manager.Slots)) slot.Thing = string.IsNullOrEmpty(part) ? null : part;
    }

    protected override Node Build()
    {
        var left = WideColumn(Gap.Medium, ship, informationBox.Growing());
        var hold = Stack(noItens, loadout.List(Margin(Gap.Tiny, itemButtonContainer)).Named("parts")).Sized(ListWidth);
        var panel = new Panel("SPACESHIP_RIG-TITLE", Row(Gap.Large, left.Growing(), hold).Aligned(Align.Stretch));
        panel.Add(loadout);
        // The lambda looks up the manager at the click; a method group would fetch it while the
        // window is being built.
        return panel.ClosedBy(() => Manager.CloseWindow()).AsLargeWindow(width: 448);
    }

    void LoadInventoryItems()
    {
        foreach (var itemID in InventoryManager.Instance.GetItemIDsOfType(ItemType.Spaceship))
            if (!itemDict.ContainsKey(itemID)) AddItemButton(itemID);
        // Runs over the old rows too, so a part whose last piece was fitted goes to x0 and hides.
        // The next line needs that done, as it looks for rows still showing.
        foreach (var button in itemDict.Values) button.UpdateInfo();
        noItens.Active = !itemDict.Values.Any(button => button.Active);
    }

    void AddItemButton(string itemID) =>
        itemDict[itemID] = itemButtonContainer.AddChild(loadout.Entry(new InventoryItemButtonUI(itemID), itemID));

    void Describe(LoadoutPick<string>? pick)
    {
        informationBox.ResetBox();
        if (pick == null) return;
        informationBox.SetupBox(pick);
        // A part that is merely hovered gets no action: on the way to the button the pointer would
        // leave the part, and the box would go back to the selected one.
        if (pick == SelectedItem)
            informationBox.EnableAction(new(pick.Slot == null ? "SPACESHIP_RIG-FIT" : "SPACESHIP_RIG-TAKE_OUT", () => FitOrTakeOut(pick)));
    }

    void FitOrTakeOut(LoadoutPick<string> pick)
    {
        // A part from the hold names no slot here, so the manager tries D6 and then D8. If it
        // refuses, no sound is played.
        if (pick.Slot is { } slot) Manager.UnequipGadgetItem(slot);
        else if (!Manager.OnClickActionInventoryItem(pick.Thing)) return;
        World.Get<UiSounds>().Play(pick.Slot == null ? UiSounds.Confirm : UiSounds.Cancel);
    }

    void Drop(LoadoutPick<string> dragged, int slot)
    {
        // Swapping also serves a free target: dragged from slot 0 to a free slot 3, the part moves
        // and 0 is left free. With a part from the hold, what the target held goes back to the
        // hold.
        if (dragged.Slot is { } from) Manager.SwapSlots(from, slot);
        else if (!Manager.OnClickActionInventoryItem(dragged.Thing, slot)) return;
        World.Get<UiSounds>().Play(UiSounds.Confirm);
    }

    /// <summary>A part's picture and words, and how it gets to where it can go.</summary>
    sealed class PartBox : InformationBoxBase
    {
        readonly ItemTile picture = new(30);
        readonly Label hint = new("", TextStyles.Bold(TextSize.Value), Theme.Choice);
        readonly Node advice;

        public PartBox() : base("SPACESHIP_RIG-PARTS", "SPACESHIP_RIG-PARTS-DESCRIPTION")
        {
            ActionButton.Height = Button.Small;
            advice = Row(Gap.Small, new Icon(Signs.Click, 10), hint.Growing(), ActionButton).Sized(height: Button.Small);
            var words = WideColumn(0, Title, Description.Growing(), advice);
            AddChild(DrawnNode.Well(
                Margin(Gap.Large, Gap.Small, Gap.Medium, Gap.Small, Row(Gap.Large, Column(0, picture).Aligned(Align.Middle, Align.Middle),
                    words.Growing()).Aligned(Align.Stretch))));
        }

        public override void SetupBox(object setup)
        {
            // The argument has to be a pick with a string id; the cast comes first, so another
            // type throws before the box has changed.
            var pick = (LoadoutPick<string>)setup;
            base.SetupBox(setup);
            SetTitleAndDescription(pick.Thing, ItemTexts.Description(pick.Thing));
            picture.Show(pick.Thing);
            hint.Text = pick.Slot == null ? "SPACESHIP_RIG-HINT-FIT" : "SPACESHIP_RIG-HINT-TAKE_OUT";
            picture.Active = advice.Active = true;
        }

        public override void ResetBox()
        {
            base.ResetBox();
            // The action button lies in the advice row, so hiding the row takes the button out of
            // view as well.
            picture.Active = advice.Active = false;
        }
    }
}
