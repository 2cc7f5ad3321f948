namespace Orvane.DevTools;

/// <summary>What one consumable in the bag is worth: in the fights of the levels at which it is new, and in the last ones.</summary>
sealed class ItemsTable : BalanceTable
{
    const int Fights = 4, LastLevel = 22;

    protected override string Header => $"{"item",-30}level  price   margin gained when new   at level {LastLevel}";

    protected override IEnumerable<(string Name, Func<string> Play)> Rows(int runs) =>
        from item in ItemCollectionData.Shipped.Items
        where item is { ItemType: ItemType.Consumable, Unique: false }
        select (item.ItemID, new Func<string>(() => $"{item.Level,5}{item.Cost,7}"
            + $"{Gain(item, item.Level, runs),25:+0.0%;-0.0%}{Gain(item, LastLevel, runs),14:+0.0%;-0.0%}"));

    static double Gain(ItemData item, int level, int runs) => CampaignFight.All.Where(fight => fight.Name.StartsWith("EP") && !fight.HasLaw)
        .OrderBy(fight => Math.Abs(fight.Level - level)).Take(Fights)
        .Average(fight => fight.Play(runs / Fights, new() { Bag = [(item.ItemID, 1)] }).Margin - fight.Play(runs / Fights, new()).Margin);
}

/// <summary>When a plain, sensible person would use an item.</summary>
static class ItemTactics
{
    const float Half = .5f;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>The use of one of these things that is worth most now, if any is worth it. Only one can be used in a turn.</summary>
    public static BattleOrder? Occasion(IEnumerable<string> items, Fighter user)
    {
        if (!Battle.UI.ItemCommand.IsInteractable) return null;
        var judge = new CommandJudge(user);
        var uses =
            from id in items
            where InventoryManager.Instance.HasItem(id)
            let item = InventoryManager.Instance.GetItem(id)!
            let tags = InventoryManager.Instance.GetItemTags(item)!
            from target in Takers(tags.Last(), user)
            let worth = tags.OfType<ItemTagDamage>().ToArray() is { Length: > 0 } blasts ? judge.Throw(blasts, item.Level, target) : 0
            orderby worth descending
            select new BattleOrder(target, Item: id);
        return uses.FirstOrDefault();
    }

    /// <summary>The fighters on whom a thing that does this would not be wasted.</summary>
    static IEnumerable<Fighter> Takers(ItemTagBase tag, Fighter user)
    {
        var heroes = Battle.FightersLeft.OfType<FighterCharacter>().Where(hero => !hero.IsDead);
        return tag switch
        {
            ItemTagDamage => Battle.FightersRight.Where(foe => !foe.IsDead),
            ItemTagHealHP or ItemTagHealHPPercentage => heroes.Where(hero => CommandJudge.Health(hero) < Half),
            ItemTagRecoverSP or ItemTagRecoverSPPercentage =>
                user.Skills.Any(skill => !skill.Passive && skill.SPCost > user.SP) ? [user] : [],
            ItemTagRecoverShield => heroes.Where(hero => hero.Shield == 0),
            ItemTagRemoveStatus => heroes.Where(hero => hero.FighterStatus.Status.Any(one => one.StatusType == StatusType.Debuff)),
            _ => [],      // the fallen are woken by first aid
        };
    }
}
