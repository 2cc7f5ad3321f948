using System.ComponentModel.DataAnnotations;

/// <summary>What one hero carries: gadgets, and the upgrades bought from weapon masters.</summary>
public sealed class CharacterInventory
{
    [Range(0, 99)] public int GadgetSlots { get; set; } = 3;

    /// <summary>Item ids by slot; an empty text is a free one.</summary>
    public List<string> EquippedGadgets { get; set; } = [];

    /// <summary>What each worn gadget gave when it was put on.</summary>
    public List<GadgetBonus> GadgetBonuses { get; set; } = [];

    public List<WeaponsmithItemData> WeaponsmithItemData { get; set; } = [];

    public float TotalWeapon() => Total(WeaponsmithItemType.Weapon);

    public float TotalArmor() => Total(WeaponsmithItemType.Armor);

    /// <summary>Not with Sum, which would add up in double precision.</summary>
    float Total(WeaponsmithItemType type) => WeaponsmithItemData
        .Where(upgrade => upgrade.ItemType == type)
        .Aggregate(1f, (sum, upgrade) => sum + upgrade.AttributeValue);
}

/// <summary>The values that one gadget added to its wearer.</summary>
public sealed class GadgetBonus
{
    public string ItemID { get; set; } = "";
    public CombatAttributes Attributes { get; set; } = new();
}
