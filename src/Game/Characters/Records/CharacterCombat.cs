using System.Xml.Serialization;

namespace Orvane.GroundCombat;

/// <summary>All that a hero brings into a fight.</summary>
public sealed class CharacterCombat
{
    /// <summary>What gadgets, passive skills and the player's personality add.</summary>
    public CombatAttributes ExtraAttributes { get; set; } = new();
    public StatusAttributes StatusAttributes { get; set; } = new();

    /// <summary>What taking off a gadget should have cost, had the hero had it: the next gadget gives that much less.</summary>
    public StatusAttributes Owed { get; set; } = new();

    /// <summary>How many achievements have made the Achiever's hero better. None in old saves, where it has had them all.</summary>
    public int? AchievementsCounted { get; set; }

    /// <summary>What level and main attributes are worth; the main attributes themselves live here, too.</summary>
    public CombatAttributes Attributes { get; set; } = new();
    public CharacterInventory Inventory { get; set; } = new();
    public CharacterSkill Skills { get; set; } = new();

    /// <summary>The number under which the hero takes part in the running battle.</summary>
    [XmlIgnore]
    public int CombatID { get; set; }

    /// <summary>Summed on every read: changing the result changes nothing.</summary>
    public CombatAttributes TotalAttributes => Attributes + ExtraAttributes;

    public float Weapon => Inventory.TotalWeapon();

    public float Armor => Inventory.TotalArmor();

    public bool IsDead => StatusAttributes.HP < 1;

    /// <summary>Puts one bonus in another's place among the extra values, and returns the new one.</summary>
    public CombatAttributes Replace(CombatAttributes given, CombatAttributes bonus)
    {
        ExtraAttributes = ExtraAttributes + bonus - given;      // in this order: multipliers don't go below 0 on the way
        return bonus;
    }

    public CombatAttributes SkillAttributesPercentage =>
        Skills.Loaded.Aggregate(new CombatAttributes(), (sum, skill) => sum + skill.SkillAttributesPercentage);
}
