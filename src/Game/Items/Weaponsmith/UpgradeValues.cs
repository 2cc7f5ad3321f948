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

        /// <summary>"Damage + 3", between two amounts of extra points. Damage is the middle of its range, rounded up.</summary>
        public UiText GainBetween(WeaponsmithItemType type, float from, float to)
        {
            var gain = hero.ValuesWith(type, to) - hero.ValuesWith(type, from);
            return type == WeaponsmithItemType.Weapon
                ? new("WEAPONSMITH-DAMAGE_GAIN", (gain.DamageMin + gain.DamageMax + 1) / 2)
                : new("WEAPONSMITH-SHIELD_GAIN", gain.MaxShield);
        }
    }
}
