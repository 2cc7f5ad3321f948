namespace Orvane.DevTools.Autoplay;

/// <summary>Buys upgrades as far as the money goes, and in shops food and better gadgets for a part of it.</summary>
sealed class TradePlay(Hands hands) : IScreenPlay
{
    /// <summary>The share of its credits that a party spends in a shop. The rest is saved for the weapon masters.</summary>
    const float ShopShare = .35f;

    /// <summary>A gadget is only replaced by one that is worth this many times as much.</summary>
    const float Improvement = 1.7f;

    const int Meals = 3;

    int? savings;

    public bool IsShown => Window != null;

    static TradeWindow? Window =>
        Array.Find<TradeWindow>([ShopManager.Instance.UI, WeaponsmithManager.Instance.UI], window => window.IsOpen);
    static InventoryManager Bag => InventoryManager.Instance;
    static List<Character> Party => CharacterManager.Instance.MainCharacters;

    /// <summary>How many of a master's upgrades the party could buy now.</summary>
    public static int AffordableUpgrades(string master)
    {
        var left = Bag.Credits;
        return WeaponsmithData.Load(master)!.WeaponsmithItens
            .Where(upgrade => Party.Exists(hero => hero.Class == upgrade.Classe && !WeaponsmithManager.Owns(hero, upgrade)))
            .Select(WeaponsmithManager.Price).Order().TakeWhile(price => (left -= price) >= 0).Count();
    }

    public void Act()
    {
        if (Window is not { IsReady: true } window) return;
        savings ??= window is ShopUI ? (int)(Bag.Credits * (1 - ShopShare)) : 0;
        var affordable = window.Offers.Where(offer => offer.Most > 0 && Bag.Credits - offer.Price >= savings).ToArray();
        var wanted = window is ShopUI ? Goods(affordable) : affordable.MinBy(offer => offer.Price);

        if (window.ConfirmWindow.IsOpen) hands.Try("confirm");
        else if (wanted == null)
        {
            hands.Close(window);
            savings = null;
        }
        else if (window.Selected?.Key != wanted.Key) hands.Try(wanted.Key);
        else hands.Try(window.Canvas.GetBelow<ShopBuyButtonUI>(), "buy");
    }

    /// <summary>A gadget for whoever needs one, a few meals, and something that wakes the fallen.</summary>
    static TradeOffer? Goods(TradeOffer[] offers)
    {
        var spare = Bag.GetItemsOfType(ItemType.Gadget);
        var gadget = offers.Where(offer => Bag.GetItemType(offer.Key) == ItemType.Gadget && Takers(offer.Key) > Spare(offer.Key))
            .MaxBy(offer => Outfitter.Worth(offer.Key));
        var meal = offers.Where(offer => Has<ItemTagHealHP>(offer.Key)).MaxBy(offer => Bag.GetItem(offer.Key)!.Level);
        return (Owned<ItemTagHealHP>() < Meals ? meal : null) ?? gadget
            ?? (Owned<ItemTagRess>() == 0 ? Array.Find(offers, offer => Has<ItemTagRess>(offer.Key)) : null);

        static int Takers(string id) =>
            Party.Count(hero => !Outfitter.Wears(hero, id) && Outfitter.Worth(id) > Improvement * Outfitter.Weakest(hero).Worth);

        int Spare(string id) => spare.Where(stack => Outfitter.Worth(stack.ItemID) >= Outfitter.Worth(id)).Sum(stack => stack.Quantity);
    }

    static int Owned<TTag>() => Bag.GetConsumablesNoArtifacts().Where(stack => Has<TTag>(stack.ItemID)).Sum(stack => stack.Quantity);

    static bool Has<TTag>(string item) => Bag.GetItemTags(Bag.GetItem(item)!)?.OfType<TTag>().Any() == true;
}
