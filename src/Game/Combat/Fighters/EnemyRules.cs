namespace Orvane.GroundCombat;

/// <summary>How much tougher than a hero of the same attributes an enemy is.</summary>
public static class EnemyRules
{
    /// <param name="HitPoints">So many times the usual.</param>
    public readonly record struct Grade(float HitPoints, float Weapon, float Armor);

    /// <summary>The highest rank counts: a large boss is a boss.</summary>
    public static Grade GradeOf(bool boss, bool elite, bool large) =>
        boss ? new(GameFormulas.BOSS_HP, GameFormulas.BOSS_WEAPON, GameFormulas.BOSS_ARMOR)
        : elite ? new(GameFormulas.ELITE_HP, GameFormulas.ELITE_WEAPON, GameFormulas.ELITE_ARMOR)
        : large ? new(GameFormulas.LARGE_HP, GameFormulas.LARGE_WEAPON, GameFormulas.LARGE_ARMOR)
        : new(GameFormulas.MINION_HP, GameFormulas.MINION_WEAPON, GameFormulas.MINION_ARMOR);

    /// <summary>The new weapon and armour only show in damage and shield when the values are counted the next time.</summary>
    public static void ApplyGrade(CombatAttributes enemy, int level, Grade grade, bool hasShield)
    {
        enemy.MaxShield = hasShield ? GameFormulas.Shield(level, enemy.Mind, enemy.Body, enemy.Armor) : 0;
        enemy.MaxHP = (int)MathF.Ceiling(GameFormulas.Health(level, enemy.Body, enemy.Power) * grade.HitPoints);
        enemy.Weapon = grade.Weapon + GameFormulas.EnemyExtraWeapon(level);
        enemy.Armor = grade.Armor;
        enemy.DodgeBase += GameFormulas.MINION_EXTRA_DODGE;
        enemy.CriticalBase += GameFormulas.MINION_EXTRA_CRIT;
    }
}
