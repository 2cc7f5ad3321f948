using Engine.Content;
using Engine.Drawing;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.Inventory;

/// <summary>What there is to know about a kind of item, owned or not.</summary>
public sealed partial class InventoryManager
{
    public const string IconFolder = "Sprites/Itens/", FlowchartFolder = "Inventory/";
    const string UnknownIcon = "item_collectmission";

    Dictionary<string, ItemData>? itemCollection;

    public ItemCollectionData Data
    {
        get => field ?? ItemCollectionData.Shipped;
        set => (field, itemCollection) = (value, null);
    }

    /// <summary>Finds an item, or answers null for an id that the database does not know.</summary>
    public ItemData? GetItem(string itemID) =>
        (itemCollection ??= Data.Items.DistinctBy(item => item.ItemID).ToDictionary(item => item.ItemID)).GetValueOrDefault(itemID);

    public ItemType GetItemType(string itemID)
    {
        if (!string.IsNullOrEmpty(itemID)) return GetOrLog(itemID)?.ItemType ?? ItemType.Other;
        Log.Error("ItemID is null");
        return ItemType.Other;
    }

    /// <summary>Like <see cref="GetItemType"/>, for ids that need not be in the database.</summary>
    public ItemType KindOf(string itemID) => GetItem(itemID)?.ItemType ?? ItemType.Other;

    /// <summary>What a shop asks for one, after the party's discount; -1 for an unknown id.</summary>
    public int GetItemCost(string itemID) =>
        GetOrLog(itemID) is { } item ? TradeRules.BuyPrice(item.Cost, GameManager.Instance.PerkStats.BuyCostReduction) : -1;

    public TargetAlignment GetItemTargetAlignment(string itemID) => GetOrLog(itemID)?.TargetAlignment ?? TargetAlignment.None;

    public CombatAttributes GetItemAttributes(string itemID) => GetItem(itemID)?.Attributes ?? new();

    public List<ItemData> GetItensOfLevel(int minLevel, int maxLevel, bool unique = false) =>
        Data.Items.FindAll(item => item.Level >= minLevel && item.Level <= maxLevel && item.Unique == unique);

    public List<ItemData> GetItensOfLevel(int minLevel, int maxLevel, ItemType type, bool unique = false) =>
        GetItensOfLevel(minLevel, maxLevel, unique).FindAll(item => item.ItemType == type);

    public List<ItemData> GetArtifacts() =>
        GetItensOfLevel(0, 101, ItemType.Consumable, unique: true).FindAll(item => ItemRules.IsArtifactDrop(item.ItemID));

    /// <summary>The tags that say what an item does, for asking them; they never run. None when its file is missing.</summary>
    public IEnumerable<ItemTagBase>? GetItemTags(ItemData item) =>
        World.Get<Flowcharts>().Read(FlowchartFolder + item.Flowchart)?.Commands.OfType<ItemTagBase>();

    /// <summary>What a gadget adds whoever wears it. Weapons and armour bring more, which depends on the hero.</summary>
    public CombatAttributes GetGadgetBonus(string itemID)
    {
        var bonus = new CombatAttributes();
        if (GetItem(itemID) is not { } item) return bonus;
        foreach (var tag in GetItemTags(item)?.OfType<ItemTagAttributeBase>() ?? []) tag.GetAttributeCompare(item.Level, ref bonus);
        return bonus;
    }

    // ---------------------------------------------------------------- words and pictures

    public string GetItemName(string itemID)
    {
        if (!string.IsNullOrEmpty(itemID)) return Texts.Get(itemID);
        Log.Error("ItemID is empty");
        return "";
    }

    /// <summary>The item's description, with the numbers that its tags work out for its level.</summary>
    public string GetItemDescription(string itemID)
    {
        if (IsClientsWish(itemID)) return "";
        if (Texts.Find(itemID + "-DESCRIPTION") is not { Length: > 0 } text)
        {
            Log.Warn($"[INVENTORY] ItemID: '{itemID}' doesn't have description");
            return "";
        }
        if (GetItem(itemID) is not { } item)
        {
            Log.Error($"Item: {itemID} not found.");
            return "";
        }
        foreach (var tag in GetItemTags(item) ?? []) tag.Description(item.Level, ref text);
        return StoryPrefs.SubstituteVariables(text, isSkeinDialog: false)!;
    }

    /// <summary>The first line of the description, which says what the item does.</summary>
    public string GetItemSummary(string itemID) => GetItemDescription(itemID).Split('\n')[0];

    public string GetItemIcon(string itemID)
    {
        if (!string.IsNullOrEmpty(itemID) && GetItem(itemID) is { } item) return item.IconName ?? "";
        if (IsClientsWish(itemID)) return UnknownIcon;
        Log.Warn(string.IsNullOrEmpty(itemID) ? "ItemID is empty" : "Item not found: " + itemID);
        return UnknownIcon;
    }

    public Picture? GetItemIconSprite(string itemID)
    {
        var icon = GetItemIcon(itemID);
        var picture = PictureLibrary.Shipped.Find(IconFolder + icon);
        if (picture == null) Log.Warn($"Sprite not found: {icon} path: {icon}");
        return picture;
    }

    public void GetItemIconSprite(string itemID, PictureNode thumb)
    {
        thumb.Picture = GetItemIconSprite(itemID);
        thumb.Active = thumb.Picture != null;
    }

    /// <summary>What a client has the party look for is handed over at once. It has a name, but is no item: it comes in a parcel.</summary>
    static bool IsClientsWish(string? itemID) => itemID?.StartsWith("COLLECT.", StringComparison.Ordinal) == true;

    ItemData? GetOrLog(string itemID)
    {
        var item = GetItem(itemID);
        if (item == null) Log.Error("Item not found: " + itemID);
        return item;
    }
}
