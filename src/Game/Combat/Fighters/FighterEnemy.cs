namespace Orvane.GroundCombat;

/// <summary>A monster on the right side: its rank, its size and what it drops.</summary>
public sealed class FighterEnemy : Fighter
{
    /// <summary>A large enemy stands on a front tile and fills the tile behind it, too.</summary>
    public enum EnemySize { Normal, Large }

    public EnemySize Size { get; set; }
    public override bool IsLarge => Size == EnemySize.Large;
    public bool Boss { get; set; }
    public bool Elite { get; set; }
    public bool HasShield { get; set; }

    /// <summary>With an empty list it drops whatever fits the level of the place.</summary>
    public IReadOnlyList<DropItem> DropItens { get; init; } = [];

    /// <summary>Leaders are neither stunned nor slowed down.</summary>
    public bool IsLeader => Boss || Elite;

    public FormationTile ComplementaryFormation(FormationTile formation) => formation.OtherRow();

    /// <summary>Leaves dodge and critical chance raised twice, and the damage at that of the weapon it had before.</summary>
    public override void NewFighter()
    {
        UpdateAttributes();
        ParametersExceptions();
    }

    public override void UpdateAttributes()
    {
        base.UpdateAttributes();
        ParametersExceptions();
    }

    public string[] GetLootData()
    {
        var items = DropItens.Select(drop => drop.ItemID).ToList();
        if (Wanted([]) is { } item) items.Add(item);
        return [.. items];
    }

    /// <summary>What a mission wants from the monsters of this place, until the bag and those who stand here have enough of it.</summary>
    static string? Wanted(IReadOnlyCollection<ItemInfo> carried)
    {
        foreach (var mission in MissionManager.Instance.GetAllMissionsOnLocal())
        {
            if (mission is not { Type: MissionType.CollectDrop, ItemToCollect: { } item }) continue;
            var found = InventoryManager.Instance.GetItemQuantityFromInventory(item) + carried.Count(drop => drop.ItemID == item);
            if (found < mission.CollectCount) return item;
        }
        return null;
    }

    public ItemInfo? PickItem(bool hasPerk3, bool hasPerk4)
    {
        if (Wanted(GroundCombatManager.Instance.Result.Itens) is { } wanted && World.Dice.Percent(DropRules.FirstFindPercent))
            return new(wanted, 1);
        if (DropItens.Count > 0)
        {
            var bonus = GameManager.Instance.PerkStats.DropBonus;
            return DropRules.Pick(DropItens, GameFormulas.RandomRange(0f, 100f), hasPerk3, bonus) is { } drop ? new(drop.ItemID, 1) : null;
        }
        var earned = DropRules.EarnedDecorations(StoryPrefs.GetInt, CharacterManager.Instance.GetAverageCharactersLevel());
        return earned.FirstOrDefault(id => !IsFound(id)) is { } decoration
            ? new(decoration, 1)
            : LootManager.Instance.GetLevelDrop(hasPerk4);
    }

    /// <summary>There is one of each decoration: in the bag, or with an enemy who came into this battle earlier.</summary>
    static bool IsFound(string decoration) =>
        InventoryManager.Instance.HasItem(decoration)
            || GroundCombatManager.Instance.Result.Itens.Exists(drop => drop.ItemID == decoration);

    void ParametersExceptions()
    {
        EnemyRules.ApplyGrade(Attributes, Level, EnemyRules.GradeOf(Boss, Elite, IsLarge), HasShield);
        (HP, Shield) = (Attributes.MaxHP, Attributes.MaxShield);
    }
}
