/// <summary>
/// The arithmetic of the game: what attributes and levels are worth in battle, on the road and in the shop.
/// Everything is counted in single precision and in the order written here: another order rounds elsewhere.
/// </summary>
public static partial class GameFormulas
{
    public enum RoundMethod { CEIL, ROUND, FLOOR }

    // ---------------------------------------------------------------- ranges

    public static int Range(float value, float percentage, RoundMethod method) => method switch
    {
        RoundMethod.CEIL => Up(value * percentage),
        RoundMethod.ROUND => Nearest(value * percentage),
        RoundMethod.FLOOR => (int)MathF.Floor(value * percentage),
        _ => 0,
    };

    public static int MinRange(float value, float minPercentage, RoundMethod method) => Range(value, minPercentage, method);

    public static int MaxRange(float value, float maxPercentage, RoundMethod method) => Range(value, maxPercentage, method);

    // ---------------------------------------------------------------- heroes and other fighters

    /// <summary>Level 5 with BODY 4 and POWER 6 has 45 hit points.</summary>
    public static int Health(int level, int body, int power) => Up(power + (body + (level * body + level * 0.5f * power)));

    public static int Energy(int level, int mind, int body) => Up(level + (mind + body * 0.5f));

    public static int Shield(int level, int mind, int body, float armor) =>
        mind + Up((armor * 0.1f + 1) * (level * ((mind + body) * 0.5f)));

    /// <summary>MIND and the level make no difference.</summary>
    public static int ShieldRecover(int shield, int mind, int senses) => Up(shield * (senses * 0.03f));

    public static int ShieldRecover(int level, int shield, int mind, int senses) => ShieldRecover(shield, mind, senses);

    public static int DamageBase(int attribute, float weaponDamage, int level) =>
        Up(attribute + (attribute * weaponDamage + level));

    /// <summary>The lowest and highest roll around <see cref="DamageBase"/>: 14 to 21 around 17.</summary>
    public static (int Min, int Max) DamageRange(int attribute, float weaponDamage, int level)
    {
        var damage = DamageBase(attribute, weaponDamage, level);
        return (MinRange(damage, DAMAGE_MIN, RoundMethod.CEIL), MaxRange(damage, DAMAGE_MAX, RoundMethod.CEIL));
    }

    public static int CriticalBase(int value) => Up(value / SENSE_PERCENTAGE_CRITICAL);

    public static int CriticalDamage(int damageMax, int sense) => Up(damageMax * (sense * 0.1f + 1));

    /// <summary>The level makes no difference.</summary>
    public static int DodgeBase(int sense, int level) => Up(sense * 0.5f);

    /// <summary>How likely enemies are to pick this target.</summary>
    public static int Threat(int body, int power) => body + power;

    public static float EnemyExtraWeapon(int level) => level * 0.13f;

    // ---------------------------------------------------------------- experience and credits

    public static int ExperienceToNextLevel(int level) => level * 100;

    /// <summary>The experience that a hero of this level needs for the next one: 61, 89, 112 ... 764.</summary>
    public static int XP(int currentLevel) => Nearest(MathF.Pow(currentLevel, 0.55f) * 61);

    /// <summary>
    /// What a beaten enemy brings: nothing if it is six levels below the hero, twice the points if it is six levels above.
    /// </summary>
    public static int Experience(int enemyTotalAttributsPoints, int enemyLevel, int characterLevel) =>
        Up(enemyTotalAttributsPoints * (Math.Clamp((enemyLevel - characterLevel) * 0.19f, -1, 1) + 1));

    public static int StealCredits(int targetMaxHP, float multipler, bool addCredit) =>
        Up(Math.Clamp(targetMaxHP * multipler * (addCredit ? 0.1f : -0.1f), MIN_CREDIT_STEAL, MAX_CREDIT_STEAL));

    // ---------------------------------------------------------------- skill tags, consumables, gadgets

    public static void DamageMinMaxTag(
        int attribute, float weapon, int level, int multiplier, out int min, out int max, int percentage)
    {
        var damage = Up((level + multiplier * percentage) * 0.01f * DamageBase(attribute, weapon, level));
        min = Up(damage * DAMAGE_TAG_MIN);
        max = Up(damage * DAMAGE_TAG_MAX);
    }

    public static int ItemHeal(float level) => Up(level * 3 + (level * 0.25f + level * 0.1f) * 7);

    public static int ItemRecoverShield(float level) => Up(level * 3 + (level * 0.1f + 2) * 7);

    public static int ItemRecoverSP(float level) => Up((level * 0.1f + 1) * 9);

    /// <summary>The more targets an item hits, the less damage it does to each.</summary>
    public static int ItemDealDamage(float level, SkillTargetType targetType)
    {
        var (attribute, weapon) = targetType switch
        {
            SkillTargetType.None or SkillTargetType.Target => (9, 3),
            SkillTargetType.Line => (7, 3),
            SkillTargetType.Adjacent => (7, 2),
            SkillTargetType.Row => (6, 2),
            _ => (6, 1),
        };
        return DamageBase(attribute, weapon, (int)level);
    }

    public static int ItemAttributeExtraDamage(int level) => Up(level / 2.7f + 2);
    public static int ItemAttributeExtraCriticalChance(int level) => Math.Clamp(level / 2, 1, 25);
    public static int ItemAttributeExtraCriticalDamage(int level) => Up(level * 1.5f);
    public static int ItemAttributeExtraDodgeChance(int level) => Math.Clamp(level / 3, 1, 25);
    public static int ItemAttributeExtraHP(int level) => Up(level * 3.7f);
    public static int ItemAttributeExtraHPRegen(int level) => level;
    public static int ItemAttributeExtraSPRegen(int level) => level / 3;
    public static int ItemAttributeExtraShield(int level) => Up(level * 2.8f);
    public static int ItemAttributeExtraSP(int level) => Up(level / 1.6f);
    public static int ItemAttributeExtraShieldRegen(int level) => Up(level * 0.85f);
    /// <summary>Serves weapons and armour alike.</summary>
    public static float ItemAttributeExtraWeapon(int level) => Math.Clamp(level / 10f / 3, 0, 10);
    public static int ItemAttributeExtraThreat(int level) => level / 2 + 2;
    public static int ItemAttributeExtraInitiative(int level) => level / 3;

    // ---------------------------------------------------------------- ship duels

    public static int SpaceshipBase(int level) => level * SPACE_BATTLE_POWER_BASE;

    public static int SpaceshipEnergyMax(int spaceshipPower) => (int)(spaceshipPower * SPACE_BATTLE_ENERGY_MAX);

    public static int SpaceshipDamageRange(int level, float percentage, float multiplier) =>
        (int)(SpaceshipBase(level) * percentage * multiplier * SPACE_BATTLE_DAMAGE_COEFICIENT);

    /// <summary>Small ships are weaker than their die: only from level 10 on does the whole hull count.</summary>
    public static int SpaceshipHP(int level) =>
        (int)(SpaceshipBase(level) * SPACE_BATTLE_HP_COEFICIENT * Math.Clamp(level * 0.1f, 0, 1));

    public static int SpaceshipRepairMin(int level) => SpaceshipRepaired(level, SPACE_BATTLE_RECOVER_MIN);

    public static int SpaceshipRepairMax(int level) => SpaceshipRepaired(level, SPACE_BATTLE_RECOVER_MAX);

    public static float SpaceshipBuffDodge(int currentCharge) => currentCharge * 0.01f * SPACE_BATTLE_BUFF_DODGE_BASE;

    /// <summary>The charge that one battery pack gives to a ship with this die.</summary>
    public static int ItemSpaceshipBatteryPack(SpaceshipDice die) => die switch
    {
        SpaceshipDice.D8 or SpaceshipDice.D10 => 3,
        SpaceshipDice.D12 => 4,
        SpaceshipDice.D20 => 5,
        SpaceshipDice.D30 => 6,
        _ => 2,
    };

    static int SpaceshipRepaired(int level, float roll) => (int)(SpaceshipBase(level) * roll * SPACE_BATTLE_RECOVER_COEFICIENT);

    static int Up(float value) => (int)MathF.Ceiling(value);

    /// <summary>Halves go to the even neighbour: 3.5 and 4.5 both become 4.</summary>
    static int Nearest(float value) => (int)MathF.Round(value);
}
