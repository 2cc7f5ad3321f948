namespace Orvane.GroundCombat.Commands;

/// <summary>Whether a blow lands, and what it does.</summary>
public static class DamageRules
{
    const int BlindnessPenalty = 50;

    /// <summary>The roll goes from 1 to 100. The stunned and the confused never dodge.</summary>
    public static bool Dodges(float roll, int dodge, bool helpless, bool attackerBlind) =>
        !helpless && roll > 100 - (attackerBlind ? BlindnessPenalty : 0) - dodge;

    public static bool IsCritical(float roll, int criticalChance) => roll > 100 - criticalChance;

    /// <summary>What gets through a shield: 30 against 10 are 20.</summary>
    public static int PastShield(int damage, int shield) => Math.Max(0, damage - shield);

    /// <summary>How much of a side is left: 30 of 40 and 0 of 60 hit points are 0.3.</summary>
    public static float ShareOfHealth(IEnumerable<(int HP, int MaxHP)> side)
    {
        var everybody = side.ToArray();
        return everybody.Sum(one => one.HP) / (float)everybody.Sum(one => one.MaxHP);
    }

    /// <summary>A victim of 95 hit points heals the Fury by 9.</summary>
    public static int SlayerHeal(int victimMaxHP) => (int)(victimMaxHP * GameFormulas.ROLEPLAYER_SLAYER);
}
