/*
 * Lets a seeded random player loose on the trading windows and audits every deed. Ledger.Now
 * records credits, items and upgrades before and after, and DueSince works out from the goods that
 * moved how the credits must have changed. A deed restarts the game, opens a trading window if
 * none is open, or uses the open one.
 */
using Engine.Time;
using Engine.Ui;

namespace Tests;

/// <summary>
/// A monkey clicks, drags and presses keys in the shop, at the smiths' and among the decorations, and closes the game now
/// and then. Whatever changes between two deeds must be one honest trade.
/// </summary>
[Trait("Speed", "slow")]
public sealed class TradeMonkeyTests
{
    /// <summary>None of the decorations changes a price.</summary>
    static readonly string[] bag =
    [
        "ITM-Soup", "ITM-Soup", "ITM-Umbrella", "ITM-Sandium", "ITM-Sandium", "ITM-REROLL",
        "ITM-METASHOP_PLAYERSBOOK", "ITM-METASHOP_HOURGLASS", "ITM-METASHOP_DICETOWER",
    ];

    /// <summary>
    /// Enter is listed twice to give it more weight than the other keys.
    /// </summary>
    static readonly Key[] keys = [Key.Escape, Key.Enter, Key.Enter, Key.Left, Key.Right];

    static readonly Action[] doors =
    [
        ShopManager.Open, ShopManager.Open, MetashopManager.Open,
        () => WeaponsmithManager.Open("SMITH_ANVIL"), () => WeaponsmithManager.Open("SMITH_MAVIS"),
    ];

    static InventoryManager Inventory => InventoryManager.Instance;

    [Theory, MemberData(nameof(Monkey.Seeds), MemberType = typeof(Monkey))]
    public void Nothing_is_made_or_lost_by_clicking(int monkey)
    {
        // Game and player draw from the same seed, so a failing number can be run again.
        using var journey = new Journey((ulong)monkey);
        var game = journey.Game;
        var chance = new Chance((ulong)monkey);
        var trades = 0;
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        Inventory.UpdateCredits(900);
        foreach (var itemID in bag) Inventory.AddItemToInventory(itemID);

        for (var deed = 0; deed < 1200; deed++)
        {
            var before = Ledger.Now();
            // Comes about five times in 1200 deeds. The ledgers are taken on both sides of it, so
            // whatever saving or loading loses shows up as a difference.
            if (chance.Int(0, 250) == 0) Restart(game);
            else if (!IsTrading) chance.Pick(doors)();
            else Monkey.UseWindow(game, chance, keys, node => !node.Name.StartsWith("monitor"), "trade", "confirm");

            var after = Ledger.Now();
            Assert.Equal(after.DueSince(before), after.Credits - before.Credits);
            Assert.True(after.Credits >= 0 && after.Upgrades.Distinct().Count() == after.Upgrades.Length);
            Assert.Empty(before.Upgrades.Except(after.Upgrades));
            // Empty places are left out, since several may be empty at once.
            Assert.Distinct(Inventory.EquippedMetashopItems.Where(id => id != ""));
            if (after.Credits != before.Credits) trades++;
        }
        // All checks above also hold when nothing happens, so a run without a trade must fail.
        Assert.True(trades > 0, "The monkey has bought nothing.");
    }

    static bool IsTrading => ShopManager.Instance.UI.IsOpen || WeaponsmithManager.Instance.UI.IsOpen || MetashopManager.Instance.UI.IsOpen;

    static void Restart(HeadlessGame game)
    {
        game.Restart();
        SaveManager.Instance.Play(SlotGameData.Slot1, SaveManager.Instance.LoadCampaing(SlotGameData.Slot1));
        CharacterManager.Instance.LoadCharacters();
    }

    sealed record Ledger(int Credits, Dictionary<string, int> Bag, (string Name, int Price)[] Upgrades)
    {
        /// <summary>
        /// ToDictionary throws if two stacks hold the same item. The class is part of an upgrade's
        /// name, so the same upgrade for two classes counts as two.
        /// </summary>
        public static Ledger Now() => new(Inventory.Credits,
            Inventory.PlayerInventory.ToDictionary(stack => stack.ItemID, stack => stack.Quantity),
            [.. Journey.Heroes.SelectMany(hero => hero.Combat.Inventory.WeaponsmithItemData)
                .Select(upgrade => ($"{upgrade.Classe} {upgrade.ItemID}", WeaponsmithManager.Price(upgrade)))]);

        /// <summary>What the credits must have changed by, for the things that came and went.</summary>
        public int DueSince(Ledger before) => -Upgrades.Except(before.Upgrades).Sum(upgrade => upgrade.Price)
            - Bag.Keys.Union(before.Bag.Keys).Sum(id =>
            {
                // An item missing on one side counts as 0, so selling the last soup gives -1.
                var more = Bag.GetValueOrDefault(id) - before.Bag.GetValueOrDefault(id);
                var cost = Inventory.GetItemCost(id);
                Assert.False(more != 0 && Inventory.GetItemType(id) == ItemType.Metashop, id);
                // Two vests at 24 give 48, which the leading minus turns into -48 credits. Selling
                // them at 8 each gives -16, and so 16 credits earned.
                return more * (more > 0 ? cost : TradeRules.SellPrice(cost));
            });
    }
}
