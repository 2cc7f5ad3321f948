/*
 * Switches between two views, the list of consumables and the way back shown while a target is
 * chosen, of which one is active at a time. SetupUI fills the list and opens the window. Presses
 * go to InventoryListManager rather than straight to the methods here, because the manager also
 * raises the signals that the battle listens to, and then calls back to switch the view or close.
 */
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>The list of consumables in a battle. After a pick it makes way for the field, and leaves a way back.</summary>
public sealed class InventoryListUI : WindowUI
{
    const float Wide = 248, Tall = 146, BetweenRows = .6f, Darkness = .4f;

    readonly RowPool<InventoryListButton> rows = new(WideColumn(BetweenRows));
    readonly ScrollArea scroll;
    readonly Label empty = new("INVENTORY-NO_CONSUMABLES", TextStyles.Reading(TextSize.Reading).Centred with { Lines = 3 }, Theme.SoftText);
    readonly Label question = new("", TextStyles.Bold(TextSize.Reading)) { Halo = Theme.Void };
    readonly Node listing, choosing;

    public InventoryListUI()
    {
        scroll = new(rows.Container) { RowStep = ItemRow.Tall + BetweenRows };
        var panel = new Panel("INVENTORY-TITLE", Stack(scroll, empty)).ClosedBy(() => Manager.CloseWindow());
        listing = Stack(new ScreenCover(Theme.Void) { Strength = Darkness }, panel.At(0, 16, Wide, Tall));

        var back = new Button("INVENTORY-BACK_TO_INVENTORY", () => Manager.BackInventory(), icon: Signs.Back)
        {
            ClickSound = UiSounds.Cancel,
        };
        choosing = Column(Gap.Tiny, question, back).At(0, -70);
    }

    /// <summary>What stands over the way back while a target is chosen.</summary>
    public UiText Question { set => question.Text = value; }

    static InventoryListManager Manager => InventoryListManager.Instance;

    /// <summary>
    /// Steps back one view at a time: from choosing a target to the list, and from the list out of
    /// the bag.
    /// </summary>
    protected override Action OnEscape => () =>
    {
        if (choosing.Active) Manager.BackInventory();
        else Manager.CloseWindow();
    };

    protected override bool TakesKeyboard => true;

    public void SetupUI(List<ItemInfo> stacks, Func<string, bool> isWanted)
    {
        rows.Fill(stacks, (row, stack) => row.SetItem(stack, isWanted(stack.ItemID)), stack => Manager.OnSelectItem(stack.ItemID));
        empty.Active = stacks.Count == 0;
        scroll.View.Offset = 0;
        // The last use may have ended while a target was being chosen, so the list is brought back
        // before the window opens.
        BackInventory();
        OpenWindow();
    }

    public void ChooseTarget()
    {
        // The manager raises OnSelectItemAction after this, so a listener can still replace the
        // question with its own.
        Question = "GROUNDCOMBAT-INVENTORY-CHOOSE_TARGET";
        (listing.Active, choosing.Active) = (false, true);
    }

    public void BackInventory() => (listing.Active, choosing.Active) = (true, false);

    protected override Node Build() => Stack(listing, choosing);
}
