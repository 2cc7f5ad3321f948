using static GameFormulas;

namespace Orvane.SpaceBattle;

/// <summary>The numbers of a duel that hold for both ships, and what the party adds to its own.</summary>
public static class DuelRules
{
    public const int AttackCost = 1, RepairCost = 2, MissileCost = 3;

    const int ChargeCap = 30;

    /// <summary>A ship without a die would have no hull: it fights as the smallest one.</summary>
    public static SpaceshipDice OrSmallest(this SpaceshipDice dice) => dice == SpaceshipDice.None ? SpaceshipDice.D4 : dice;

    public static int MostCharge(int level) => Math.Min(SpaceshipEnergyMax(level), ChargeCap);

    /// <summary>A roll equal to the evade misses.</summary>
    public static bool Hits(float roll, float evade) => roll > evade;

    /// <summary>The repairs that come with a shield boost: one for each 4 charge.</summary>
    public static int FreeRepairs(int charge) => (int)(charge / SPACE_BATTLE_BUFF_DODGE_REPAIR);

    /// <summary>
    /// The party's die leans to its high end, where it is five times as likely as at the low one. A D4 shows 1 to 4 in 14, 17, 24
    /// and 45 rolls of a hundred.
    /// </summary>
    /// <param name="draw">Any number from 0 to 1.</param>
    public static int ChargeRoll(int level, float draw) => Math.Min(level, (int)(1 + level * MathF.Atan(2 * draw) / MathF.Atan(2)));

    public static bool PartyHas(SkillCommand command, int level) => level >= command switch
    {
        SkillCommand.BuffAttack => 6,
        SkillCommand.BuffDodge => 8,
        SkillCommand.SpecialAttack => 10,
        _ => 0,
    };

    /// <summary>What the doomsday device makes of one charge, on average.</summary>
    public static int DoomsdayPerCharge(int level) => 2 * level;

    public static int HullBonus(int body) => 2 * body;

    /// <summary>Added after the missiles' factor, not multiplied by it.</summary>
    public static int DamageBonus(int power) => (int)MathF.Ceiling(power * 1.5f);

    public static float PartyEvade(int sense, float shieldBonus) => Math.Min(sense / 100f, SPACE_BATTLE_EVADE_MAX) * (1 + shieldBonus);

    /// <summary>How much a repair of the party's ship brings. With 20 MIND a D4 repairs 16 to 24.</summary>
    public static (int Min, int Max) PartyRepair(int level, int mind)
    {
        return (At(SPACE_BATTLE_RECOVER_MIN), At(SPACE_BATTLE_RECOVER_MAX));

        int At(float end) => (int)MathF.Ceiling(SpaceshipBase(level) * end * (mind / 100f + SPACE_BATTLE_RECOVER_COEFICIENT));
    }
}
