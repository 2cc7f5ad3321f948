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
        .Average(fight => fight.Play(runs / Fights, new() { Tries = item.ItemID }).Margin - fight.Play(runs / Fights, new()).Margin);
}

/// <summary>When a plain, sensible person would use an item.</summary>
static class ItemTactics
{
    const float Half = .5f;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>The fighter on whom the item is worth using now, if there is one.</summary>
    public static Fighter? Occasion(string itemID, Fighter user)
    {
        var bag = InventoryManager.Instance;
        if (!bag.HasItem(itemID) || !Battle.UI.ItemCommand.IsInteractable) return null;
        var heroes = Battle.FightersLeft.OfType<FighterCharacter>().Where(hero => !hero.IsDead);
        return bag.GetItemTags(bag.GetItem(itemID)!)!.Last() switch
        {
            ItemTagDamage missile => Battle.FightersRight.Where(foe => !foe.IsDead)
                .MaxBy(foe => ItemTagDamage.CheckTarget(missile.target, foe).Count),
            ItemTagHealHP or ItemTagHealHPPercentage => heroes.FirstOrDefault(hero => CommandJudge.Health(hero) < Half),
            ItemTagRecoverSP or ItemTagRecoverSPPercentage =>
                user.Skills.Any(skill => !skill.Passive && skill.SPCost > user.SP) ? user : null,
            ItemTagRecoverShield => heroes.FirstOrDefault(hero => hero.Shield == 0),
            ItemTagRemoveStatus => heroes.FirstOrDefault(hero => hero.FighterStatus.Status.Any(one => one.StatusType == StatusType.Debuff)),
            _ => null,      // the fallen are woken by first aid
        };
    }
}
