using static GameFormulas;

namespace Orvane.Inventory;

/// <summary>What a beaten monster leaves behind.</summary>
public enum DropKind { Nothing, Gadget, Consumable, Artifact }

/// <summary>The drop tables, and the levels of the items that suit a place.</summary>
public static class LootRules
{
    /// <summary>From here on the best that can be found stays the same: heirlooms are only bought.</summary>
    const int LastGadgetLevel = 29;

    /// <summary>
    /// What the wreck of a ship holds by its die: one of the options is drawn, each of one or more stacks. A D10 leaves nothing.
    /// </summary>
    static readonly Dictionary<SpaceshipDice, Drop[][]> wrecks = new()
    {
        [SpaceshipDice.D4] = [[B(1, 2)]],
        [SpaceshipDice.D6] = [[B(1, 2)], [R(1, 1)], [R(1, 1), B(1, 1)]],
        [SpaceshipDice.D8] = [[B(2, 3)], [R(1, 2)], [D(1, 1)], [B(2, 2), R(1, 1)]],
        [SpaceshipDice.D12] = [[B(3, 3)], [R(1, 3)], [D(1, 2)], [B(2, 2), R(2, 2)], [D(1, 1), B(2, 2)]],
        [SpaceshipDice.D20] = [[B(3, 4)], [R(2, 3)], [D(1, 2)], [B(2, 2), R(2, 2)], [B(2, 2), D(1, 2)]],
        [SpaceshipDice.D30] = [[B(2, 3), D(1, 2)], [D(2, 2)], [R(2, 3), D(1, 1)]],
        [SpaceshipDice.D100] = [[B(2, 3), R(2, 3), D(1, 3)]],
    };

    /// <summary>
    /// What is found with a roll from 0 to 1. Without a bonus 5 % are gadgets and 10 % consumables; with 0.2, 4 % and 12 %.
    /// </summary>
    public static DropKind LevelDrop(float roll, float dropBonus, bool hasPerk4)
    {
        if (hasPerk4) return roll <= DROP_ARTIFACT_CHANCE ? DropKind.Artifact : DropKind.Nothing;
        var gadget = (1 - dropBonus) * DROP_GADGET_CHANCE;
        var consumable = (1 + dropBonus) * DROP_CONSUMABLE_CHANCE;
        return roll <= gadget ? DropKind.Gadget : roll <= gadget + consumable ? DropKind.Consumable : DropKind.Nothing;
    }

    public static (int Min, int Max) GadgetLevels(int level) => GadgetLevels(level, DROP_GADGET_ABOVE_LEVEL);

    public static (int Min, int Max) ConsumableLevels(int level) =>
        (level - DROP_CONSUMABLE_BELOW_LEVEL, level + DROP_CONSUMABLE_ABOVE_LEVEL);

    /// <summary>A random item may be a gadget that shops don't have yet.</summary>
    public static (int Min, int Max) LuckyGadgetLevels(int level) => GadgetLevels(level, 4);

    static (int Min, int Max) GadgetLevels(int level, int above) =>
        (Math.Min(level, LastGadgetLevel) - DROP_GADGET_BELOW_LEVEL, Math.Min(level, LastGadgetLevel) + above);

    /// <summary>Whether a story may give this item to a party of that level.</summary>
    public static bool Suits(ItemData item, int level) => item.ItemType switch
    {
        ItemType.Consumable => Within(item.Level, ConsumableLevels(level)),
        ItemType.Gadget => Within(item.Level, GadgetLevels(level)),
        _ => item.ItemType is ItemType.Mineral or ItemType.Spaceship,
    };

    /// <param name="roll">A whole number between two others, both included.</param>
    public static List<ItemInfo> SpaceshipDrop(SpaceshipDice die, Func<int, int, int> roll) =>
        wrecks.TryGetValue(die, out var options)
            ? [.. options[roll(0, options.Length - 1)].Select(drop => new ItemInfo(drop.ItemID, roll(drop.Min, drop.Max)))]
            : [];

    static bool Within(int level, (int Min, int Max) range) =>
        level >= Math.Clamp(range.Min, 0, 99) && level <= Math.Clamp(range.Max, 0, 99);

    static Drop B(int min, int max) => new(ItemRules.BatteryPack, min, max);
    static Drop R(int min, int max) => new(ItemRules.Reroll, min, max);
    static Drop D(int min, int max) => new(ItemRules.Discharge, min, max);

    readonly record struct Drop(string ItemID, int Min, int Max);
}
