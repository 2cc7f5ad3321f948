namespace Orvane.Inventory;

/// <summary>All prices: what shops ask and pay, and what masters ask.</summary>
public static class TradeRules
{
    /// <summary>What a scan master asks for a quarter of the method.</summary>
    public const int ScanLessonPrice = 300;

    /// <summary>What a shop asks, after the party's discount: a cost of 25 with a reduction of 0.1 is 22.</summary>
    public static int BuyPrice(int cost, float reduction) => (int)(cost * (1 - reduction));

    /// <summary>A third of the buying price, rounded up: 10 sells for 4.</summary>
    public static int SellPrice(int buyPrice) => (int)MathF.Ceiling(buyPrice / GameFormulas.SHOP_SELL);

    /// <summary>The price of an upgrade. With a Socializer at the table 99 becomes 79.</summary>
    public static int UpgradePrice(int cost, bool hasSocializer) => hasSocializer ? (int)(cost * GameFormulas.ROLEPLAYER_SOCIALIZER) : cost;

    /// <summary>An item without a price can't be bought; it would earn credits.</summary>
    public static bool CanBuy(int unitPrice, int quantity, int credits) =>
        unitPrice >= 0 && quantity > 0 && (long)unitPrice * quantity <= credits;
}
