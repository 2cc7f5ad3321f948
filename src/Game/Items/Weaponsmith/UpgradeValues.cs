using Engine.Ui;

namespace Orvane.Weaponsmith;

/// <summary>Turns points of weapon or armour into what a player knows: damage and shield.</summary>
public static class UpgradeValues
{
    extension(Character hero)
    {
        /// <summary>The hero's values with that many points more, or fewer.</summary>
        public CombatAttributes ValuesWith(WeaponsmithItemType type, float points)
        {
            var isWeapon = type == WeaponsmithItemType.Weapon;
            return hero.ValuesWith(hero.Base.Level.CurrentLevel,
                hero.Combat.Weapon + (isWeapon ? points : 0), hero.Combat.Armor + (isWeapon ? 0 : points));
        }

        /// <summary>"Damage + 2.5", between two amounts of extra points: on average, and at any level.</summary>
        public UiText GainBetween(WeaponsmithItemType type, float from, float to)
        {
            return type == WeaponsmithItemType.Weapon
                ? new("WEAPONSMITH-DAMAGE_GAIN", UiText.Number(hero.Attributes.Power * (to - from), "0.#"))
                : new("WEAPONSMITH-SHIELD_GAIN", hero.ValuesWith(type, to).MaxShield - hero.ValuesWith(type, from).MaxShield);
        }
    }
}
