namespace Orvane.Weaponsmith;

/// <summary>What an upgrade improves. As a filter, None means both.</summary>
public enum WeaponsmithItemType { Weapon, Armor, None }

/// <summary>One upgrade that a weapon master sells, for one class.</summary>
public sealed record WeaponsmithItemData
{
    public string? ItemID { get; set; }
    public WeaponsmithItemType ItemType { get; set; }
    public float AttributeValue { get; set; }
    public Classes Classe { get; set; }
    public Races Race { get; set; }
    public int Cost { get; set; }
    public string? Icon { get; set; }
}
