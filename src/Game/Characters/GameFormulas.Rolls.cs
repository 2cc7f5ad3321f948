using Engine.Scene;

/// <summary>The formulas that leave something to the dice of the running game.</summary>
public static partial class GameFormulas
{
    /// <summary>Any whole number between the bounds, both included.</summary>
    public static int RandomRange(int min, int max) => World.Current.Dice.Int(min, max + 1);

    public static float RandomRange(float min, float max) => World.Current.Dice.Float(min, max);

    /// <summary>Seeds the game's dice first, so all later rolls follow from the seed, too.</summary>
    public static int RandomRange(int min, int max, int seed)
    {
        World.Current.Dice.Reseed((ulong)seed);
        return RandomRange(min, max);
    }

    public static float RandomRange(float min, float max, int seed)
    {
        World.Current.Dice.Reseed((ulong)seed);
        return RandomRange(min, max);
    }

    /// <summary>A twenty-sided die against an attribute.</summary>
    public static bool AttributeRoll(int attribute, out int numberDice)
    {
        numberDice = RandomRange(1, 20);
        return numberDice >= LeastRoll(attribute);
    }

    /// <summary>What that die must show: with 6 points, 14 is enough.</summary>
    public static int LeastRoll(int attribute) => 20 - attribute;

    public static int Credits(int enemyLevel, int enemyTotalAttributsPoints)
    {
        var credits = Up(enemyLevel * 0.5f * (enemyTotalAttributsPoints / 4));
        return RandomRange(Up(credits * CREDITS_MIN), Up(credits * CREDTIS_MAX));
    }

    public static int DamageBaseTag(int attribute, float weapon, int level, int multiplier, int percentage)
    {
        DamageMinMaxTag(attribute, weapon, level, multiplier, out var min, out var max, percentage);
        return RandomRange(min, max);
    }

    public static int RecoverBaseTag(int attribute, float weapon, int level, int multiplier, int percentage) =>
        DamageBaseTag(attribute, weapon, level, multiplier, percentage);

    /// <summary>The hull makes no difference.</summary>
    public static int SpaceshipRepair(int level, int hpMax) =>
        SpaceshipRepaired(level, RandomRange(SPACE_BATTLE_RECOVER_MIN, SPACE_BATTLE_RECOVER_MAX));

    public static int SpaceshipSpecialAttack(int level, int charge) =>
        (int)(SpaceshipBase(level) * (charge * 0.5f)
            * RandomRange(SPACE_BATTLE_SPECIAL_ATTACK_MIN, SPACE_BATTLE_SPECIAL_ATTACK_MAX) * SPACE_BATTLE_DAMAGE_COEFICIENT);
}
