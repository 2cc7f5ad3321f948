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

        /// <summary>"Damage + 3", between two amounts of extra points: in the middle of the range, where no level changes it.</summary>
        public UiText GainBetween(WeaponsmithItemType type, float from, float to)
        {
            if (type == WeaponsmithItemType.Weapon) return new("WEAPONSMITH-DAMAGE_GAIN", Damage(to) - Damage(from));
            return new("WEAPONSMITH-SHIELD_GAIN", hero.ValuesWith(type, to).MaxShield - hero.ValuesWith(type, from).MaxShield);

            int Damage(float points) =>
                GameFormulas.DamageBase(hero.Attributes.Power, hero.Combat.Weapon + points, hero.Base.Level.CurrentLevel);
        }
    }
}
