/*
 * Checks three pure calculations of SkillRules against fixed tables, without a battle: the tiles
 * that a pattern reaches, the rage that is stored and the size of a bonus.
 */
using static FormationTile;

namespace Tests;

public sealed class SkillRulesTests
{
    /// <summary>
    /// A large enemy is named by its front tile and also fills the one behind. From BACK_TOP the
    /// neighbours are FRONT_TOP and BACK_CENTER; if a large enemy stands at FRONT_CENTER,
    /// BACK_CENTER is its back, so FRONT_CENTER is added.
    /// </summary>
    [Theory]
    [InlineData(SkillTargetType.Adjacent, FRONT_CENTER, NONE, FRONT_TOP | FRONT_BOTTOM | BACK_CENTER)]
    [InlineData(SkillTargetType.Adjacent, FRONT_BOTTOM, NONE, FRONT_CENTER | BACK_BOTTOM)]
    [InlineData(SkillTargetType.Adjacent, FRONT_TOP, FRONT_TOP, FRONT_CENTER | BACK_TOP | BACK_CENTER)]     // it is large itself
    [InlineData(SkillTargetType.Adjacent, BACK_TOP, FRONT_CENTER, FRONT_TOP | BACK_CENTER | FRONT_CENTER)]  // its neighbour is
    [InlineData(SkillTargetType.Adjacent, BACK_TOP, FRONT_BOTTOM, FRONT_TOP | BACK_CENTER)]
    [InlineData(SkillTargetType.Adjacent, NONE, NONE, NONE)]
    [InlineData(SkillTargetType.Line, BACK_BOTTOM, NONE, FRONT_BOTTOM)]
    [InlineData(SkillTargetType.Row, FRONT_TOP, FRONT_BOTTOM, FRONT_CENTER | FRONT_BOTTOM)]
    [InlineData(SkillTargetType.Row, BACK_TOP, FRONT_BOTTOM, BACK_CENTER | BACK_BOTTOM | FRONT_BOTTOM)]
    [InlineData(SkillTargetType.BackRow, FRONT_TOP, FRONT_TOP, BACK_TOP | BACK_CENTER | BACK_BOTTOM | FRONT_TOP)]
    public void A_pattern_also_reaches_large_enemies_through_their_back_tile(
        SkillTargetType pattern, FormationTile centre, FormationTile large, FormationTile reached) =>
        Assert.Equal(reached, SkillRules.Tiles(pattern, centre, large));

    /// <summary>
    /// Ten points at level 12 are stored as 24, but at level 40 no more than 50; a single point at
    /// level 3 already stores 5.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 5)]
    [InlineData(10, 12, 24)]
    [InlineData(10, 40, 50)]
    public void Rage_grows_with_the_level_between_its_limits(int rage, int level, int stored) =>
        Assert.Equal(stored, SkillRules.Rage(rage, level));

    /// <summary>
    /// A tenth of 1.9 would be 0.19 and is raised to 1, while a percentage of zero stays 0.
    /// </summary>
    [Theory]
    [InlineData(30, 5, 1.5f)]
    [InlineData(1.9f, 10, 1)]
    [InlineData(30, 0, 0)]
    public void A_percentage_is_worth_at_least_one(float own, float percentage, float bonus) =>
        Assert.Equal(bonus, SkillRules.Bonus(own, percentage, isPercentage: true), 0.001f);
}
