namespace Orvane.GroundCombat;

/// <summary>What a battle brings, and what it costs.</summary>
public static class RewardRules
{
    const int MostBossExperience = 500, BossExperiencePerLevel = 5, UsualDrops = 3;

    /// <summary>Every survivor gets all of it: 125 at level 10.</summary>
    public static int BossExperience(int averageLevel, float bonus) =>
        Up(Math.Clamp(averageLevel * BossExperiencePerLevel + GameFormulas.XP_BOSS, 0, MostBossExperience) * bonus);

    /// <summary>Enemies worth 100 give 33 to each of three survivors.</summary>
    public static int SharedExperience(
        IEnumerable<GroundCombatResult.EnemyAttributesPoints> enemies, int heroLevel, int survivors, float bonus) =>
        Up(enemies.Sum(enemy => GameFormulas.Experience(enemy.AttributePoints, enemy.Level, heroLevel)) / Math.Max(1, survivors) * bonus);

    public static int CreditsWithPerk(int credits) => Up(credits * GameFormulas.GROUND_COMBAT_PERK_1);

    public static int ExperienceLost(int nextLevelExperience) => (int)(nextLevelExperience * GameFormulas.LOST_EXPERIENCE_ON_DEATH);

    public static int CreditsLost(int credits) => Up(credits * GameFormulas.LOST_CREDIT_ON_DEATH);

    /// <summary>Takes away the fourth drop, and no more: four leave three, six leave five.</summary>
    public static ItemInfo[] Loot(IEnumerable<ItemInfo> shuffledDrops) =>
        [.. shuffledDrops.Where((drop, index) => index != UsualDrops && !string.IsNullOrEmpty(drop.ItemID))];

    static int Up(float value) => (int)MathF.Ceiling(value);
}
