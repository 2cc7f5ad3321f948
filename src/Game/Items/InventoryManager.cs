using Engine.Scene;

namespace Orvane.Inventory;

/// <summary>
/// The one owner of the party's items and credits. This file keeps the stacks and the balance; the others answer what
/// an item is, and put items to use.
/// </summary>
public sealed partial class InventoryManager : Singleton<InventoryManager>
{
    const int LargeStack = 99, AllDecorations = 16, AllMinerals = 10;

    /// <summary>A stack, a gadget slot or a place on the table has changed.</summary>
    public Signal Changed { get; } = new();

    public int Credits => Owned.Credits;

    public List<ItemInfo> PlayerInventory
    {
        get => Owned.PlayerInventory ??= [];
        set => Owned.PlayerInventory = value;
    }

    public List<string> EquippedMetashopItems
    {
        get => Owned.EquippedMetashopItems ??= [];
        set => Owned.EquippedMetashopItems = value;
    }

    static InventoryData Owned => GameManager.Instance.SlotData.InventoryData;

    /// <summary>Called whenever a slot is played. A stack without an id gets one that the database knows.</summary>
    public void Initialize()
    {
        Data = ItemCollectionData.Shipped;
        Owned.EquippedMetashopItems ??= [];
        foreach (var stack in PlayerInventory.Where(stack => string.IsNullOrEmpty(stack.ItemID)))
        {
            Log.Error("ItemID is null");
            stack.ItemID = ItemRules.Placebo;
        }
    }

    /// <summary>Earns or pays. Saving is up to the caller.</summary>
    public void UpdateCredits(int credits, bool showVisualUpdate = true)
    {
        Owned.Credits = ItemRules.Balance(Credits, credits, GameManager.Instance.PerkStats.CreditBonus);
        if (showVisualUpdate) GameStatusManager.Instance.UpdateCredits();
    }

    // ---------------------------------------------------------------- what the party has

    public bool HasItem(string itemID, int quantity = 1) => FindStack(itemID)?.Quantity >= quantity;

    public int GetItemQuantityFromInventory(string itemID) => FindStack(itemID)?.Quantity ?? 0;

    /// <summary>The stacks themselves, in the order in which they were found.</summary>
    public List<ItemInfo> GetItemsOfType(ItemType type) => PlayerInventory.FindAll(stack => KindOf(stack.ItemID) == type);

    public List<string> GetItemIDsOfType(ItemType type) => GetItemsOfType(type).ConvertAll(stack => stack.ItemID);

    public List<ItemInfo> GetConsumablesNoArtifacts() =>
        GetItemsOfType(ItemType.Consumable).FindAll(stack => ItemRules.IsOfferedInBattle(stack.ItemID));

    /// <summary>An ordinary consumable that the party owns, or an empty id.</summary>
    public string GetRandomConsumableInInventory()
    {
        var owned = GetItensOfLevel(1, 50, ItemType.Consumable).FindAll(item => HasItem(item.ItemID));
        return owned.Count == 0 ? "" : World.Dice.Pick(owned).ItemID;
    }

    // ---------------------------------------------------------------- getting and losing

    public bool AddItemToInventory(ItemInfo itemInfo) => AddItemToInventory(itemInfo.ItemID, itemInfo.Quantity);

    /// <summary>Saves at once, even in a battle.</summary>
    public bool AddItemToInventory(string itemID, int quantity = 1)
    {
        if (quantity < 1 && FindStack(itemID) == null) return true;
        ChangeStack(itemID, quantity);
        ReportCollection(itemID);
        SaveManager.Instance.SaveEverything();
        Changed.Raise();
        return true;
    }

    /// <summary>A quantity of -1 takes the whole stack. False when the party has none.</summary>
    public bool RemoveItemFromInventory(string itemID, int quantity = 1)
    {
        if (FindStack(itemID) is not { } stack)
        {
            Log.Error("Item not found on player inventory: " + itemID);
            return false;
        }
        ChangeStack(itemID, -(quantity == -1 ? stack.Quantity : quantity));
        GroundCombatManager.SaveOutsideBattle();
        Changed.Raise();
        return true;
    }

    /// <summary>Counts the kinds of minerals that were handed over, for an achievement.</summary>
    public void CheckEconomicsAchievement(string item)
    {
        if (GetItem(item) is not { ItemType: ItemType.Mineral, Unique: false }) return;
        var progress = AchievementsManager.Instance.ProgressPrefs;
        progress["traded-" + item] = 1;
        if (progress.Keys.Count(key => key.Contains("traded-")) >= AllMinerals) Report("economics", -1);
    }

    ItemInfo? FindStack(string itemID) => PlayerInventory.Find(stack => stack.ItemID == itemID);

    /// <summary>There are no empty stacks, and never two of one kind.</summary>
    void ChangeStack(string itemID, int change)
    {
        var stack = FindStack(itemID);
        if (stack == null)
        {
            stack = new(itemID, 0);
            PlayerInventory.Add(stack);
        }
        stack.Quantity += change;
        if (stack.Quantity < 1) PlayerInventory.Remove(stack);
    }

    void ReportCollection(string itemID)
    {
        var type = GetItem(itemID)?.ItemType;
        if (type == ItemType.Consumable && HasItem(itemID, LargeStack)) Report("igot99items", -1);
        else if (type == ItemType.Metashop && GetItemsOfType(ItemType.Metashop).Count == AllDecorations) Report("thanksforall", -1);
        else if (ItemRules.IsDie(itemID)) Report("spaceexplorer", 1);
    }

    static void Report(string achievement, int value) => AchievementsManager.Instance.UpdateAchievementValue(achievement, value);
}
