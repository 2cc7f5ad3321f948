/*
 * Works out what equipped skills add to a hero, as a CombatAttributes that holds only the raised
 * value or pair. CommandSkillAttributeBase calls Bonus on equipping, adds the result to the hero's
 * extras and records it. MeasureAnew calls it again to replace the recorded amount, so Bonus must
 * only calculate and leave the hero unchanged.
 */
namespace Orvane.GroundCombat.SkillTags;

// One tag for each value that an equipped skill can raise.

public sealed class CommandSkillAttributeHP : CommandSkillAttributeValue
{
    /// <summary>
    /// Whole-number shares are cut, not rounded: 10 percent of 45 gives 4. A percentage above zero
    /// still gives at least 1, and a flat value passes unchanged.
    /// </summary>
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { MaxHP = Share(hero.Attributes.MaxHP, value) };
}

public sealed class CommandSkillAttributeSP : CommandSkillAttributeValue
{
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { MaxSP = Share(hero.Attributes.MaxSP, value) };
}

public sealed class CommandSkillAttributeShield : CommandSkillAttributeValue
{
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { MaxShield = Share(hero.Attributes.MaxShield, value) };
}

public sealed class CommandSkillAttributeShieldRegen : CommandSkillAttributeValue
{
    /// <summary>
    /// A percentage here is one of the hero's own regeneration, not of the shield's size.
    /// </summary>
    public override CombatAttributes Bonus(CharacterCombat hero) =>
        new() { RecoverShieldBase = Share(hero.Attributes.RecoverShieldBase, value) };
}

public sealed class CommandSkillAttributeCriticalChance : CommandSkillAttributeValue
{
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { CriticalBase = Share(hero.Attributes.CriticalBase, value) };
}

public sealed class CommandSkillAttributeCriticalDamage : CommandSkillAttributeValue
{
    public override CombatAttributes Bonus(CharacterCombat hero) =>
        new() { CriticalDamage = Share(hero.Attributes.CriticalDamage, value) };
}

public sealed class CommandSkillAttributeDodge : CommandSkillAttributeValue
{
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { DodgeBase = Share(hero.Attributes.DodgeBase, value) };
}

public sealed class CommandSkillAttributeThreat : CommandSkillAttributeValue
{
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { Threat = Share(hero.Attributes.Threat, value) };
}

/// <summary>Its percentage is one of all hit points, extras included.</summary>
public sealed class CommandSkillAttributeHPRegen : CommandSkillAttributeValue
{
    /// <summary>
    /// With 100 own hit points and 25 from other skills, 10 percent gives 12, not 10. MeasureAnew
    /// therefore handles this tag last, after the tags that raise MaxHP.
    /// </summary>
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { RecoverHP = Share(hero.TotalAttributes.MaxHP, value) };
}

public sealed class CommandSkillAttributeDamage : CommandSkillAttributeRange
{
    /// <summary>
    /// Each end is worked out and cut by itself: 10 percent on 15 to 25 adds 1 and 2.
    /// </summary>
    public override CombatAttributes Bonus(CharacterCombat hero) =>
        new() { DamageMin = Share(hero.Attributes.DamageMin, min), DamageMax = Share(hero.Attributes.DamageMax, max) };
}

public sealed class CommandSkillAttributeInitiative : CommandSkillAttributeRange
{
    public override CombatAttributes Bonus(CharacterCombat hero) =>
        new() { InitiativeMin = Share(hero.Attributes.InitiativeMin, min), InitiativeMax = Share(hero.Attributes.InitiativeMax, max) };
}

public sealed class CommandSkillAttributeWeapon : CommandSkillAttributeFactor
{
    /// <summary>
    /// The float version of Share keeps fractions: 10 percent of 12.5 adds 1.25.
    /// </summary>
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { Weapon = Share(hero.Attributes.Weapon) };
}

public sealed class CommandSkillAttributeArmor : CommandSkillAttributeFactor
{
    /// <summary>
    /// The minimum of 1 holds for a percentage here too, even if the hero's own armor is 0.
    /// </summary>
    public override CombatAttributes Bonus(CharacterCombat hero) => new() { Armor = Share(hero.Attributes.Armor) };
}
