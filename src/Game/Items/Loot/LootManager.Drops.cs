using Engine.Scene;

namespace Orvane.Inventory;

/// <summary>Draws what monsters, wrecks and events leave behind.</summary>
public sealed partial class LootManager
{
    /// <summary>Counts a list of ids: A, B, A are two A and one B.</summary>
    public static List<ItemInfo> ItemIdToItemInfo(string[] itemIds) => ItemRules.Merge(itemIds.Select(id => new ItemInfo(id, 1)));

    /// <summary>What a monster without a drop list of its own leaves; mostly nothing.</summary>
    public ItemInfo? GetLevelDrop(bool hasPerk4)
    {
        var roll = World.Dice.Float(0, 1);
        var kind = LootRules.LevelDrop(roll, GameManager.Instance.PerkStats.DropBonus, hasPerk4);
        if (hasPerk4) Log.Info("random: " + roll);
        if (kind == DropKind.Artifact) Log.Info("artifact!");
        return OneOf(kind switch
        {
            DropKind.Artifact => Inventory.GetArtifacts(),
            DropKind.Gadget => Pool(ItemType.Gadget, LootRules.GadgetLevels(GetSystemLevel())),
            DropKind.Consumable => Pool(ItemType.Consumable, LootRules.ConsumableLevels(GetSystemLevel())),
            _ => [],
        });
    }

    public List<ItemInfo> GetSpaceshipDrop(SpaceshipDice dicePower) => LootRules.SpaceshipDrop(dicePower, GameFormulas.RandomRange);

    public ItemInfo GetRandomGadget(int level) =>
        OneOf(Pool(ItemType.Gadget, LootRules.GadgetLevels(level))) ?? new("ITM-Six_Pack_Vest", 1);

    public ItemInfo GetRandomConsumable(int level) =>
        OneOf(Pool(ItemType.Consumable, LootRules.ConsumableLevels(level))) ?? new("ITM-Rat_Burger", 1);

    public ItemInfo GetRandomItem(int level) =>
        OneOf([.. Pool(ItemType.Consumable, LootRules.ConsumableLevels(level)),
            .. Pool(ItemType.Gadget, LootRules.LuckyGadgetLevels(level))])
        ?? new(ItemRules.Placebo, 1);

    /// <summary>The level of the planet that the party walks on, otherwise of its star system.</summary>
    static int GetSystemLevel() =>
        (GameManager.Instance.LastActiveTravelManager as PlanetaryTravelManager)?.CurrentModule?.BaseLevel
            ?? SpaceTravelManager.Instance.HexGenerator.CurrentModule?.BaseLevel ?? 1;

    static List<ItemData> Pool(ItemType type, (int Min, int Max) levels) => Inventory.GetItensOfLevel(levels.Min, levels.Max, type);

    ItemInfo? OneOf(List<ItemData> pool) => pool.Count == 0 ? null : new(World.Dice.Pick(pool).ItemID, 1);
}
