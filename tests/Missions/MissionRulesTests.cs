/*
 * Checks the arithmetic of reputation, pay, rank and planet choice by calling the rules directly,
 * with no game started. Each row is one case, and most sit at a limit where a changed comparison
 * or rounding would show.
 */
namespace Tests;

public sealed class MissionRulesTests
{
    /// <summary>
    /// A choice costs 12 points, less the share the perk saves: 30 becomes 18, 24 or 30. From 10 it
    /// would be -2, so 1 remains. A client left out gains 5.
    /// </summary>
    [Theory]
    [InlineData(10, true, 0, 1)]        // never below 1
    [InlineData(30, true, 0, 18)]
    [InlineData(30, true, .5f, 24)]
    [InlineData(30, true, 1, 30)]
    [InlineData(10, false, 1, 15)]
    public void What_was_chosen_is_worth_less_next_time(int value, bool chosen, float perk, int next) =>
        Assert.Equal(next, ComposerRules.ReputationAfterMission(value, chosen, perk));

    [Theory]
    [InlineData("TANTON", "MC_INTERCEPT", false, true, true)]
    [InlineData("FORBIDDEN", "MC_HUNT", true, false, false)]
    [InlineData("PLUTO", "MC_HUNT", false, false, false)]       // the way down is not known yet
    [InlineData("PLUTO", "MC_HUNT", true, false, true)]
    [InlineData("RAWR", "MC_INTERCEPT", false, false, false)]
    [InlineData("WEIRD", "MC_INTERCEPT", false, false, true)]
    [InlineData("WEIRD", "MC_INTERCEPT", false, true, false)]        // no room beside the main mission's ships
    public void Planets_are_offered_where_the_mission_can_be_played(string planet, string type, bool wayDown, bool main, bool offered) =>
        Assert.Equal(offered, ComposerRules.Suits(planet, type, wayDown, main));

    [Theory]
    [InlineData(MissionType.Hunt, 18)]      // 18.75 is cut off
    [InlineData(MissionType.Reach, 0)]
    public void A_side_mission_pays_by_its_type(MissionType type, int credits) =>
        Assert.Equal(credits, MissionRules.Credits(MissionRules.RewardFor(MissionGroup.SideQuest, type), bonus: .25f));

    /// <summary>
    /// 799 and 800 lie on both sides of a step, and 9000 shows that the rank stops at 6.
    /// </summary>
    [Theory, InlineData(799, 1), InlineData(800, 2), InlineData(4500, 6), InlineData(9000, 6)]
    public void The_rank_rises_with_each_episode_s_most(int reputation, int rank) => Assert.Equal(rank, ReputationRules.Rank(reputation));
}
