using Engine.Scene;

/// <summary>The shop of the place where the ship stands: it sells what its shelves hold, and buys the party's things for a third.</summary>
public sealed class ShopManager : Singleton<ShopManager>, IManager
{
    public enum ShopType { Buy, Sell }

    public ShopUI UI { get; private set; } = null!;
    public ShopType Type { get; private set; }

    // On the selling side these hold what the party owns.
    public List<string> GadgetsOffer { get; private set; } = [];
    public List<string> ConsumablesOffer { get; private set; } = [];
    public List<string> ResourcesOffer { get; private set; } = [];
    public List<string> SpaceshipOffer { get; private set; } = [];

    public static ShopData ShopHere => GetShopFromLastTravelManager() ?? ShopData.Load(ShopData.Placeholder)!;

    static InventoryManager Inventory => InventoryManager.Instance;

    public static void Open() => GameManager.Instance.StartManager(Instance, []);

    public void OnStartManager(object[] list)
    {
        UI.OpenWindow();
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Idle, "Shop", forceStart: true);
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Shop, 0, 0);
    }

    public void OnEndManager()
    {
        CloseWindow();
        AudioManager.Instance.TransitionToLastSnapshot();
    }

    public void CloseWindow() => UI.CloseWindow();

    /// <summary>Asks how many before the trade.</summary>
    public void ConfirmPurchase(string itemID)
    {
        if (!string.IsNullOrEmpty(itemID)) UI.ConfirmPurchase(itemID);
    }

    /// <summary>Goes back to the hub, unless something else has taken over while the window was closing.</summary>
    public void ReturnHUB()
    {
        if (GameManager.Instance.ActiveManager == (IManager)this) HUBManager.Open(HUB.Land, hasShop: true);
    }

    public void ChangeShopType(ShopType type)
    {
        Type = type;
        if (type == ShopType.Sell)
        {
            GadgetsOffer = Inventory.GetItemIDsOfType(ItemType.Gadget);
            ConsumablesOffer = Inventory.GetItemIDsOfType(ItemType.Consumable);
            ResourcesOffer = Inventory.GetItemIDsOfType(ItemType.Mineral);
            SpaceshipOffer = [];        // ship parts are not bought back
            return;
        }
        var shop = ShopHere;
        Log.Info("Loading ShopData from " + shop.Name);
        (GadgetsOffer, ConsumablesOffer) = (Known(shop.GadgetsOffer), Known(shop.ConsumablesOffer));
        (ResourcesOffer, SpaceshipOffer) = (Known(shop.ResourcesOffer), Known(shop.SpaceshipOffer));

        static List<string> Known(List<string> ids) => ids.FindAll(id => Inventory.GetItem(id) != null);
    }

    /// <summary>What one costs or brings on the current side.</summary>
    public int UnitPrice(string itemID) =>
        Type == ShopType.Sell ? TradeRules.SellPrice(Inventory.GetItemCost(itemID)) : Inventory.GetItemCost(itemID);

    /// <summary>Buys or sells, by the current side. A trade that the party can't make changes nothing.</summary>
    public void PurchaseItem(string itemID, int quantity)
    {
        if (string.IsNullOrEmpty(itemID) || Inventory.GetItem(itemID) == null || quantity < 1) return;
        if (Type == ShopType.Sell) Sell(itemID, quantity);
        else Buy(itemID, quantity);
        SaveManager.Instance.SaveEverything();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<ShopUI>(CanvasOrder.SHOP);
    }

    /// <summary>The shop at the ship's place, if that has one.</summary>
    static ShopData? GetShopFromLastTravelManager() =>
        GameManager.Instance.LastActiveTravelManager?.CurrentShipGate is ScenaryGate { HasShop: true } place
            ? ShopData.Load(place.shopData!)
            : null;

    void Sell(string itemID, int quantity)
    {
        if (!Inventory.HasItem(itemID, quantity)) return;
        Inventory.UpdateCredits((int)Math.Min((long)UnitPrice(itemID) * quantity, int.MaxValue));
        Inventory.RemoveItemFromInventory(itemID, quantity);
        ChangeShopType(ShopType.Sell);
        Finish("itemSold", itemID);
    }

    void Buy(string itemID, int quantity)
    {
        if (!TradeRules.CanBuy(UnitPrice(itemID), quantity, Inventory.Credits)) return;
        Inventory.UpdateCredits(-UnitPrice(itemID) * quantity);
        var isDoubled = false;
        if (Inventory.GetItemType(itemID) == ItemType.Consumable)
        {
            StoryPrefs.SetInt(BattleFlags.TotalConsumables, StoryPrefs.GetInt(BattleFlags.TotalConsumables) + quantity);
            isDoubled = World.Dice.Float(0, 1) <= GameManager.Instance.PerkStats.DoubleConsumableChance;
        }
        Inventory.AddItemToInventory(itemID, isDoubled ? 2 * quantity : quantity);
        Finish("itemPurchased", itemID);
        if (isDoubled) UI.TellOfSelected("SHOP-TWICE_AS_MANY");
    }

    void Finish(string analyticsEvent, string itemID)
    {
        AnalyticsManager.SendAnalytics(analyticsEvent,
            new() { ["item"] = itemID, ["price"] = UnitPrice(itemID), ["currentCredits"] = Inventory.Credits }, sendPlaytime: true);
        UI.UpdateShop();
    }
}
