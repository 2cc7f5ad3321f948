/// <summary>Moves ship parts between the inventory and the ship's four slots. No battle reads the slots.</summary>
public sealed class SpaceshipRigManager : Singleton<SpaceshipRigManager>, IManager
{
    /// <summary>How many slots, from the first, are looked through for a part that nobody puts into a certain one.</summary>
    const int AutomaticSlots = 2;

    public static IReadOnlyList<SpaceshipDice> SlotNames { get; } = [SpaceshipDice.D6,
        SpaceshipDice.D8, SpaceshipDice.D10, SpaceshipDice.D12];

    public SpaceshipRigUI UI { get; private set; } = null!;

    /// <summary>The campaign's own list: an item id for each slot, or "".</summary>
    public List<string> Slots
    {
        get
        {
            var slots = GameManager.Instance.SlotData.CampaignData.SpaceshipSlots ??= [];
            while (slots.Count < SlotNames.Count) slots.Add("");
            return slots;
        }
    }

    static InventoryManager Inventory => InventoryManager.Instance;

    public static void Open() => GameManager.Instance.StartManager(Instance, []);

    public void OnStartManager(object[] list) => UI.OpenWindow();

    public void OnEndManager() => UI.CloseWindow();

    public void CloseWindow() => HUBManager.Open(HUB.Bridge);

    /// <summary>Fits a part from the inventory; what the slot held goes back there. Answers whether it was fitted.</summary>
    /// <param name="slot">-1 for the first free one of D6 and D8.</param>
    public bool OnClickActionInventoryItem(string itemID, int slot = -1)
    {
        if (Inventory.GetItem(itemID)?.ItemType != ItemType.Spaceship || !Inventory.HasItem(itemID)) return false;
        if (slot < 0) slot = Slots.FindIndex(0, AutomaticSlots, string.IsNullOrEmpty);
        if (slot < 0) RefuseForLackOfSlots();
        if (slot < 0 || Slots[slot] == itemID) return false;

        UnequipGadgetItem(slot);
        Slots[slot] = itemID;       // first: the inventory saves the campaign with its own change
        Inventory.RemoveItemFromInventory(itemID);
        UI.Refresh();
        return true;
    }

    public void UnequipGadgetItem(int slot)
    {
        if (Slots[slot] is not { Length: > 0 } part) return;
        Slots[slot] = "";
        Inventory.AddItemToInventory(part);
        UI.Refresh();
    }

    public void SwapSlots(int one, int other)
    {
        (Slots[one], Slots[other]) = (Slots[other], Slots[one]);
        SaveManager.Instance.Save(SaveCategory.Campaign);
        UI.Refresh();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<SpaceshipRigUI>(CanvasOrder.SPACESHIP_RIG);
    }

    /// <summary>The last two slots may well be empty, so the box says how they are filled.</summary>
    static void RefuseForLackOfSlots() => MessageBoxManager.Instance.NewMessage(
        new(default, "GENERAL-NO_SLOTS",
            new OptionData("GENERAL-OK", ButtonColor: ButtonKind.Yes))
        { Subtitle = "SPACESHIP_RIG-DRAG_ONLY" });
}
