/*
 * Runs the shop window from two tab groups: buy or sell sets the trade type in ShopManager, and
 * the kind picks the shelf whose item IDs are listed. A buy/sell click sets the type, updates
 * which kinds have a tab and asks for the default kind; a kind click loads the list, with OfferOf
 * turning each ID into a TradeOffer. OnClickItemShop hands the chosen item to ShopManager, while
 * ConfirmPurchase opens the question whose answer calls PurchaseItem. The type is read from
 * ShopManager each time, so it has to be set before offers are built.
 */
using Engine.Ui;

namespace Orvane.Inventory;

/// <summary>The shop's counter: buy or sell, and below that the kinds of which there is anything.</summary>
public sealed class ShopUI : TradeWindow
{
    static readonly Shelf[] shelves =
    [
        new("GADGETS", "GENERAL-GADGETS", "SHOP-TAB-GAGETS-DESCRIPTION", ItemType.Gadget.ItemTypeIcon(), shop => shop.GadgetsOffer),
        new("CONSUMABLES", "GENERAL-CONSUMABLES", "SHOP-TAB-CONSUMABLES-DESCRIPTION",
            ItemType.Consumable.ItemTypeIcon(), shop => shop.ConsumablesOffer),
        new("RESOURCES", "GENERAL-MISC", "SHOP-TAB-MINERALS-DESCRIPTION", ItemType.Mineral.ItemTypeIcon(), shop => shop.ResourcesOffer),
        new("SPACESHIP", "GENERAL-SPACESHIP", "SHOP-TAB-SPACESHIP-DESCRIPTION",
            ItemType.Spaceship.ItemTypeIcon(), shop => shop.SpaceshipOffer),
    ];

    /// <summary>
    /// Kept out of the shelves because LoadAll walks through them: as one of them it would call
    /// itself without end.
    /// </summary>
    static readonly Shelf everything = new("ALL", "GENERAL-ALL", "SHOP-TAB-ALL-DESCRIPTION", Signs.Shop, LoadAll);

    readonly TabGroupUI buySellTab = new(new TabButtonUI("BUY", "GENERAL-BUY", Signs.Shop),
        new TabButtonUI("SELL", "GENERAL-SELL", Signs.Credits));

    readonly TabGroupUI itensTab = new([
        new KindTab(everything.Id, everything.Title), .. shelves.Select(shelf => new KindTab(shelf.Id, shelf.Title, shelf.Icon))]);

    readonly GadgetWearers wearers = new();

    public ShopUI()
    {
        buySellTab.OnClick.Add(OnClickBuySell);
        // The handler ignores the clicked tab and reads itensTab.Open through Current, so Open
        // must already name the new tab.
        itensTab.OnClick.Add(_ => LoadItens(CurrentOffers(), Current.Description));
    }

    protected override UiText Title => "HUB-SHOP-TITLE";
    protected override UiText EmptyText => "SHOP-EMPTY";
    protected override TabGroupUI Tabs => buySellTab;
    protected override Counter Counter => new(ShopManager.ShopHere.keeper, "store", "counter");
    protected override Node Filters => KindTab.Strip(itensTab);
    protected override Node Effect => wearers;

    static ShopManager Shop => ShopManager.Instance;
    static bool Selling => Shop.Type == ShopManager.ShopType.Sell;
    /// <summary>
    /// The "ALL" tab matches no shelf and so falls through to everything.
    /// </summary>
    Shelf Current => Array.Find(shelves, shelf => shelf.Id == itensTab.Open.Value) ?? everything;

    /// <summary>After a purchase the item stays selected; after a sale nothing is.</summary>
    public void UpdateShop()
    {
        if (IsReady) RefreshAfterTrade(CurrentOffers(), keepSelection: !Selling);
    }

    /// <summary>Of a single thing nobody can give away two.</summary>
    public void ConfirmPurchase(string itemID)
    {
        // Only a sale with a single piece owned skips the amount; a purchase that the credits
        // allow just once still asks for it.
        var offer = OfferOf(itemID);
        var isOnlyOne = offer is { IsSale: true, Most: 1 };
        ConfirmWindow.SetupShop(isOnlyOne ? "SHOP-SELL_ONLY_ONE" : Selling ? "SHOP-SELL_ITEM" : "SHOP-BUY_ITEM",
            offer, asksHowMany: !isOnlyOne, quantity => Shop.PurchaseItem(itemID, quantity));
    }

    protected override void Setup() => buySellTab.DefaultTab();

    protected override void OnClosed() => Shop.ReturnHUB();

    protected override void OnSelected(TradeOffer? offer) => wearers.Show(Selling ? null : offer?.Key);

    protected override void OnClickItemShop(TradeOffer offer) => Shop.ConfirmPurchase(offer.Key);

    void OnClickBuySell(TabButtonUI tab)
    {
        // The type comes first, since OfferOf reads it, and empty kinds are switched off before a
        // default tab is asked for.
        Shop.ChangeShopType(tab.Id == "SELL" ? ShopManager.ShopType.Sell : ShopManager.ShopType.Buy);
        CheckBuyItensTab();
        itensTab.DefaultTab();
        SetLocalizationTab($"SHOP-TAB-{tab.Id}-DESCRIPTION");
    }

    /// <summary>A kind without goods has no tab.</summary>
    void CheckBuyItensTab()
    {
        foreach (var shelf in shelves) itensTab.SelectTab(shelf.Id).Active = shelf.Items(Shop).Count > 0;
    }

    static List<string> LoadAll(ShopManager shop) => [.. shelves.SelectMany(shelf => shelf.Items(shop))];

    List<TradeOffer> CurrentOffers() => Current.Items(Shop).ConvertAll(OfferOf);

    static TradeOffer OfferOf(string itemID)
    {
        var inventory = InventoryManager.Instance;
        var (kind, price, owned) = (inventory.GetItemType(itemID), Shop.UnitPrice(itemID), inventory.GetItemQuantityFromInventory(itemID));
        // A sale is limited by what is owned, a purchase by the credits: 100 credits at a price of
        // 30 give 3, and 20 credits give 0, which switches the buy button off. A price of 0 sets
        // no limit, and the test keeps it out of the division.
        var most = Selling ? owned : price > 0 ? inventory.Credits / price : int.MaxValue;
        // Holds the number read above, so a trade calls for new offers, which UpdateShop builds.
        var own = UiText.Composed(() => $"{new UiText("GENERAL-OWN")} {owned}");
        return new(itemID, itemID, ItemTexts.Description(itemID),
            inventory.GetItemIconSprite(itemID), kind.Colour(), price, most)
        {
            IsSale = Selling,
            Kind = kind.Name(),
            Note = Selling ? own : ItemTexts.Summary(itemID),
            Remark = own,
        };
    }

    sealed record Shelf(string Id, UiText Title, UiText Description, string Icon, Func<ShopManager, List<string>> Items);
}
