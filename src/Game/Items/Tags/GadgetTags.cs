/*
 * Turns a gadget's level into bonuses to combat values. Tags built on WholeNumberGadgetTag hand
 * their base a placeholder, a name for the summary, a formula and a function that puts the result
 * into CombatAttributes. Threat, armour and weapon build on ItemTagAttributeBase directly, as
 * their bonus needs a sign or the wearer. EquipGadget asks for the bonus with the hero's
 * attributes and level, GetAttributeCompare for the one by gadget level alone; the two differ only
 * where a tag overrides the first.
 */
using static GameFormulas;

// One tag for each combat value. Armour and weapon bring a shield and an attack of their own, which depend on the wearer.

public sealed class ItemTagAttributeHP()
    : WholeNumberGadgetTag("hp", "HP", ItemAttributeExtraHP, value => new() { MaxHP = value });

public sealed class ItemTagAttributeHPRegen()
    : WholeNumberGadgetTag("hpRegen", "HP Regen", ItemAttributeExtraHPRegen, value => new() { RecoverHP = value });

public sealed class ItemTagAttributeSP()
    : WholeNumberGadgetTag("sp", "SP", ItemAttributeExtraSP, value => new() { MaxSP = value });

public sealed class ItemTagAttributeSPRegen()
    : WholeNumberGadgetTag("spRegen", "SP Regen", ItemAttributeExtraSPRegen, value => new() { RecoverSP = value });

public sealed class ItemTagAttributeShield()
    : WholeNumberGadgetTag("shield", "Shield", ItemAttributeExtraShield, value => new() { MaxShield = value });

public sealed class ItemTagAttributeShieldRegen()
    : WholeNumberGadgetTag("shieldRegen", "Shield Regen", ItemAttributeExtraShieldRegen, value => new() { RecoverShieldBase = value });

/// <summary>
/// Both ends get the same number, so the range moves up without growing wider: 11 to 16 with a
/// value of 3 becomes 14 to 19.
/// </summary>
public sealed class ItemTagAttributeDamage()
    : WholeNumberGadgetTag("damage", "Damage", ItemAttributeExtraDamage, value => new() { DamageMin = value, DamageMax = value });

/// <summary>
/// The unit goes into the summary only, as in "by 5 %."; the description gets the bare number, so
/// its text must bring its own sign.
/// </summary>
public sealed class ItemTagAttributeCriticalChance() : WholeNumberGadgetTag(
    "criticalChance", "Critical Chance", ItemAttributeExtraCriticalChance, value => new() { CriticalBase = value }, " %.");

public sealed class ItemTagAttributeCriticalDamage() : WholeNumberGadgetTag(
    "criticalDamage", "Critical Damage", ItemAttributeExtraCriticalDamage, value => new() { CriticalDamage = value }, " %.");

public sealed class ItemTagAttributeDodgeChance()
    : WholeNumberGadgetTag("dodgeChance", "Dodge Chance", ItemAttributeExtraDodgeChance, value => new() { DodgeBase = value }, " %.");

public sealed class ItemTagAttributeInitiative() : WholeNumberGadgetTag(
    "initiative", "Initiative", ItemAttributeExtraInitiative, value => new() { InitiativeMin = value, InitiativeMax = value });

public sealed class ItemTagAttributeThreat() : ItemTagAttributeBase("threat", "Threat")
{
    /// <summary>
    /// Makes the bonus negative. Formula stays as it is, so the texts show the amount without a
    /// minus.
    /// </summary>
    public bool reducedThreat;

    public override string GetSummary() => reducedThreat ? $"Reduces your Threat by {Formula(inspectorValue)}" : base.GetSummary();

    protected override float Formula(int level) => ItemAttributeExtraThreat(level);

    /// <summary>
    /// The cast cuts fractions towards zero in both directions: 2.5 becomes 2, and -2.5 becomes -2.
    /// </summary>
    protected override CombatAttributes GetBonus(int level) => new() { Threat = (int)GetValue(level, reducedThreat ? -1 : 1) };
}

public sealed class ItemTagAttributeArmor() : ItemTagAttributeBase("armor", "Armor value")
{
    /// <summary>The shield goes by the gadget's level: 56 at level 10, with MIND 4 and BODY 6.</summary>
    public override CombatAttributes GetBonus(BaseAttributes hero, int heroLevel, int level) => new()
    {
        Armor = Formula(level),
        MaxShield = Shield(level, hero.Mind, hero.Body, Formula(level)),
    };

    protected override float Formula(int level) => ItemAttributeExtraWeapon(level);

    /// <summary>
    /// Used for comparing, where no hero is given; the shield is left out because it needs Mind and
    /// Body.
    /// </summary>
    protected override CombatAttributes GetBonus(int level) => new() { Armor = Formula(level) };
}

public sealed class ItemTagAttributeWeapon() : ItemTagAttributeBase("weapon", "Weapon value")
{
    /// <summary>The damage goes by the hero's level: 11 to 16 from a gadget of level 10, at level 5 with POWER 6.</summary>
    public override CombatAttributes GetBonus(BaseAttributes hero, int heroLevel, int level)
    {
        // Two levels meet here: the gadget's enters only through Formula, the hero's is the last
        // argument.
        var (min, max) = DamageRange(hero.Power, Formula(level), heroLevel);
        return new() { Weapon = Formula(level), DamageMin = min, DamageMax = max };
    }

    protected override float Formula(int level) => ItemAttributeExtraWeapon(level);

    /// <summary>
    /// Leaves out the damage, which can't be worked out without the hero's Power and level.
    /// </summary>
    protected override CombatAttributes GetBonus(int level) => new() { Weapon = Formula(level) };
}
