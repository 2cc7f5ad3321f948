using static FormationTile;
using static Orvane.GroundCombat.FighterEnemy.EnemySize;

namespace Tests;

public sealed class SetupRulesTests
{
    static readonly Contender plain = new(Level: 10, Power: 4, Body: 4, Weapon: 1);

    [Theory]
    [InlineData(10, false, 13.1)]
    [InlineData(10, true, 17.4)]
    [InlineData(12, false, 18.5)]
    [InlineData(8, false, 11.3)]
    public void Levels_above_the_party_count_three_times_as_much_as_those_below(int level, bool elite, double strength) =>
        Assert.Equal(strength, SetupRules.Strength(plain with { Level = level, Elite = elite }, partyLevel: 10), .001);

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 0)]
    [InlineData(4, 1)]
    [InlineData(5, 2)]
    [InlineData(7, 3)]
    [InlineData(10, 4)]
    public void More_enemies_earn_more_perks(int enemies, int perks) =>
        Assert.Equal(perks, SetupRules.Perks(SetupRules.Difficulty([plain, plain, plain, plain], Enumerable.Repeat(plain, enemies))));

    /// <summary>
    /// Three Reminders of the party's level fall to four heroes in a few moves, and six of them usually win. Two heroes lose to
    /// a pair now and then, and to three of them nearly always. Three, who have learnt a little, lose every other time to five.
    /// </summary>
    [Theory]
    [InlineData(2, 4, 0)]
    [InlineData(3, 4, 1)]
    [InlineData(4, 4, 2)]
    [InlineData(2, 3, 1)]
    [InlineData(3, 3, 2)]
    [InlineData(0, 2, 0)]
    [InlineData(2, 2, 1)]
    [InlineData(3, 2, 2)]
    public void A_fight_is_called_hard_only_when_it_is(int perks, int heroes, int grade) =>
        Assert.Equal(grade, SetupRules.Grade(perks, heroes));

    [Theory]
    [InlineData(1, false, true)]
    [InlineData(2, false, false)]       // better things, for elites alone
    [InlineData(2, true, true)]
    [InlineData(3, true, false)]        // marbles, for everybody else
    [InlineData(3, false, true)]
    public void A_perk_is_lit_only_if_it_concerns_somebody(int perk, bool elite, bool concerned) =>
        Assert.Equal(concerned, SetupRules.Concerns(perk, [elite]));

    [Fact]
    public void Enemies_far_below_the_party_count_as_nothing() =>
        Assert.Equal(0, SetupRules.Difficulty([plain with { Level = 30 }], [plain with { Level = 1 }]));

    [Fact]
    public void Nobody_stands_behind_a_large_enemy() => Assert.Equal(
        [("large", FRONT_TOP), ("a", FRONT_CENTER), ("b", BACK_CENTER)],
        SetupRules.Place([("a", 1, Normal), ("large", 1, Large), ("b", 1, Normal)]).Select(enemy => (enemy.ID, enemy.Formation)));
}
