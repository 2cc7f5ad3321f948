/*
 * Checks the rules that change a hero's numbers: earning experience, deriving combat values from
 * attributes, and recovering a share of a maximum. Each test calls CharacterRules directly with
 * plain values, so no game or world is needed.
 */
namespace Tests;

public sealed class CharacterRulesTests
{
    /// <summary>
    /// An award is added first and the stored threshold then subtracted: 90 + 30 - 100 leaves 20,
    /// and 89 is what level 2 asks for next. A loss stops at 0, and a negative award brings no
    /// level even with 411 against 112, whereas an award of 0 does.
    /// </summary>
    [Theory]
    [InlineData(1, 90, 100, 30, /* level */ 2, 20, 89, 1)]
    [InlineData(2, 0, 89, 500, 3, 411, 112, 1)]         // one level at a time, whatever is left over
    [InlineData(3, 411, 112, 0, 4, 299, 131, 1)]        // which waits for the next award
    [InlineData(99, 700, 764, 100, 99, 800, 764, 0)]    // the last level goes on collecting
    [InlineData(5, 20, 148, -50, 5, 0, 148, 0)]
    [InlineData(3, 411, 112, -11, 3, 400, 112, 0)]      // nor does anybody learn from a defeat
    public void Experience_makes_levels(
        int level, int experience, int next, int award, int newLevel, int left, int newNext, int points)
    {
        var hero = new CharacterLevel { CurrentLevel = level, CurrentExperience = experience, NextLevelExperience = next };

        Assert.Equal(newLevel > level, CharacterRules.Earn(hero, award));

        Assert.Equal((newLevel, left, newNext, points),
            (hero.CurrentLevel, hero.CurrentExperience, hero.NextLevelExperience, hero.SkillPoints));
    }

    [Fact]
    public void The_values_of_a_fighter_follow_from_the_attributes()
    {
        var hero = new CombatAttributes { Power = 6, Body = 4, Mind = 3, Sense = 5, RecoverSP = 2, Ranged = true };

        CharacterRules.Derive(hero, level: 5, weapon: 1, armor: 1);

        Assert.Equal((45, 10, 23, 4), (hero.MaxHP, hero.MaxSP, hero.MaxShield, hero.RecoverShieldBase));
        Assert.Equal((3, 8), (hero.InitiativeMin, hero.InitiativeMax));
        // The base damage is 17, spread to 0.8 and 1.2 times. The critical value starts from the
        // rounded maximum: 21 x 1.5.
        Assert.Equal((14, 21, 32), (hero.DamageMin, hero.DamageMax, hero.CriticalDamage));      // 13.6, 20.4, 31.5
        Assert.Equal((9, 3, 10), (hero.CriticalBase, hero.DodgeBase, hero.Threat));
        // Derive writes into the hero it is given and leaves these two as they were.
        Assert.Equal((2, true), (hero.RecoverSP, hero.Ranged));
    }

    /// <summary>
    /// Capped at the maximum but not at 0: 10 - 25 stays -15, so a caller that must not kill has to
    /// set its own lower limit.
    /// </summary>
    [Theory]
    [InlineData(10, 25, 0.5f, 22)]      // 22.5 goes to the even neighbour
    [InlineData(24, 25, 0.5f, 25)]
    [InlineData(10, 25, -1, -15)]
    public void Recovery_is_a_share_of_the_maximum(int value, int max, float share, int expected) =>
        Assert.Equal(expected, CharacterRules.Recovered(value, max, share));
}
