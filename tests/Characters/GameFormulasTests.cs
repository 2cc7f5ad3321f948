/*
 * Pins the number formulas for fighters, items, ships and rewards to worked results, so a changed
 * factor or rounding shows at once. Most formulas are pure and are compared directly. The random
 * ones need a World made first; they are either rolled often enough to show their bounds or seeded
 * to show that they repeat.
 */
using static GameFormulas;

namespace Tests;

public sealed class GameFormulasTests
{
    /// <summary>
    /// The value is multiplied by the share before rounding. FLOOR goes down and not towards zero,
    /// so -1.5 gives -2, and an unknown method gives 0 instead of throwing.
    /// </summary>
    [Theory]
    [InlineData(7, 0.5f, RoundMethod.CEIL, 4)]
    [InlineData(7, 0.5f, RoundMethod.ROUND, 4)]     // 3.5 goes up to the even neighbour
    [InlineData(5, 0.5f, RoundMethod.ROUND, 2)]     // and 2.5 down to it
    [InlineData(7, 0.5f, RoundMethod.FLOOR, 3)]
    [InlineData(-3, 0.5f, RoundMethod.FLOOR, -2)]
    [InlineData(7, 0.5f, (RoundMethod)9, 0)]
    public void A_range_rounds_as_told(float value, float percentage, RoundMethod method, int expected) =>
        Assert.Equal(expected, Range(value, percentage, method));

    [Fact]
    public void Attributes_and_level_make_a_fighter()
    {
        // The same fighter as in the CharacterRules test: power 6, body 4, mind 3, level 5. The
        // order of the arguments differs between formulas, with body before power here and mind
        // before body in Energy.
        Assert.Equal(45, Health(5, 4, 6));
        Assert.Equal(10, Energy(5, 3, 4));
        Assert.Equal(23, Shield(5, 3, 4, 1));
        Assert.Equal(4, ShieldRecover(23, 3, 5));   // 3.45
        Assert.Equal(17, DamageBase(6, 1, 5));
        // 5 / 0.6 is 8.33 and goes up to 9.
        Assert.Equal(9, CriticalBase(5));
        Assert.Equal(5, CriticalBase(3));           // 3 / 0.6 is 5, not a hair more
        Assert.Equal(24, CriticalDamage(17, 4));    // 23.8
        Assert.Equal(3, DodgeBase(5, 40));
        Assert.Equal(10, Threat(4, 6));
    }

    /// <summary>
    /// CharacterRules takes a hero's next threshold from the same curve, such as 89 for level 2, so
    /// changing it breaks those cases too.
    /// </summary>
    [Theory]
    [InlineData(1, 61)]
    [InlineData(2, 89)]
    [InlineData(5, 148)]
    [InlineData(20, 317)]
    [InlineData(21, 325)]       // 325.4996, a hair below the half
    [InlineData(50, 525)]
    [InlineData(98, 759)]
    [InlineData(99, 764)]
    public void Each_level_asks_for_more_experience(int level, int expected) => Assert.Equal(expected, XP(level));

    /// <summary>
    /// The 40 is what an enemy of the hero's own level is worth. The result is held between 0 and
    /// twice that, 80.
    /// </summary>
    [Theory]
    [InlineData(3, 3, 40)]
    [InlineData(10, 3, 80)]                         // never more than twice
    [InlineData(4, 3, 48)]                          // 47.6
    [InlineData(1, 9, 0)]
    public void Experience_depends_on_the_difference_in_level(int enemyLevel, int heroLevel, int expected) =>
        Assert.Equal(expected, Experience(40, enemyLevel, heroLevel));

    /// <summary>
    /// A tenth of the hit points, 200 to 20, but at most 40 where 1000 would bring 100. With add
    /// false the same 200 give just 1.
    /// </summary>
    [Theory]
    [InlineData(200, 1, true, 20)]
    [InlineData(1000, 1, true, 40)]
    [InlineData(200, 1, false, 1)]
    public void A_theft_brings_a_limited_sum(int hitPoints, float multiplier, bool add, int expected) =>
        Assert.Equal(expected, StealCredits(hitPoints, multiplier, add));

    [Fact]
    public void A_skill_tag_grows_with_level_and_multiplier()
    {
        // The 17 is the DamageBase for the same attribute, weapon and level.
        DamageMinMaxTag(attribute: 6, weapon: 1, level: 5, multiplier: 2, out var min, out var max, percentage: 70);

        Assert.Equal((23, 28), (min, max));     // 1.45 x 17 = 24.65, so 25
    }

    [Fact]
    public void Items_grow_with_their_level()
    {
        // Goes up to 55, where rounding a half to the even neighbour would give 54.
        Assert.Equal(55, ItemHeal(10));     // 54.5
        Assert.Equal(51, ItemRecoverShield(10));
        Assert.Equal(18, ItemRecoverSP(10));
        Assert.Equal(46, ItemDealDamage(10.9f, SkillTargetType.Target));
        Assert.Equal(22, ItemDealDamage(10, SkillTargetType.BackRow));
        Assert.Equal(6, ItemAttributeExtraDamage(10));
        Assert.Equal((1, 25), (ItemAttributeExtraCriticalChance(1), ItemAttributeExtraCriticalChance(80)));
        Assert.Equal((1, 25), (ItemAttributeExtraDodgeChance(1), ItemAttributeExtraDodgeChance(80)));
        Assert.Equal(1.5f, ItemAttributeExtraWeapon(45));
    }

    [Fact]
    public void The_values_of_a_ship_follow_from_its_die()
    {
        Assert.Equal((75, 360), (SpaceshipHP(5), SpaceshipHP(12)));
        // Both bounds are cut off, not rounded up as fighters' values are: 10.8 gives 10.
        Assert.Equal((7, 10), (SpaceshipRepairMin(3), SpaceshipRepairMax(3)));      // 7.2 and 10.8
        Assert.Equal(32, SpaceshipDamageRange(10, 0.8f, 1));
        Assert.Equal(6, SpaceshipEnergyMax(4));
        // The larger die gets the smaller pack.
        Assert.Equal((2, 6), (ItemSpaceshipBatteryPack(SpaceshipDice.D100), ItemSpaceshipBatteryPack(SpaceshipDice.D30)));
    }

    [Fact]
    public void Rolls_reach_both_of_their_bounds()
    {
        // Only the making of the world matters here: the rolls need it but do not take it as an
        // argument.
        _ = new Engine.Scene.World(seed: 1);
        // Sorts 300 rolls and takes the first and the last. The pattern needs at least two
        // elements; anything shorter would give (0, 0).
        static (int, int) Bounds(Func<int> roll) =>
            Enumerable.Range(0, 300).Select(_ => roll()).Order().ToArray() is [var min, .., var max] ? (min, max) : default;

        // The same input as in the skill tag test, so the rolls must fill just the range announced
        // there, 23 to 28.
        Assert.Equal((23, 28), Bounds(() => RecoverBaseTag(attribute: 6, weapon: 1, level: 5, multiplier: 2, percentage: 70)));
        Assert.Equal((7, 10), Bounds(() => SpaceshipRepair(3, hpMax: 0)));
        Assert.Equal((8, 9), Bounds(() => Credits(3, 20)));
    }

    [Fact]
    public void A_seeded_roll_repeats_and_so_do_the_rolls_after_it()
    {
        _ = new Engine.Scene.World();
        // The tuple is evaluated from left to right, so the third, unseeded roll follows the one
        // with seed 8. That it repeats shows that a seed also settles the rolls made after it,
        // which matters to code that mixes both kinds.
        static (int, float, int) Rolls() =>
            (GameFormulas.RandomRange(1, 9999, seed: 7), GameFormulas.RandomRange(0f, 1f, seed: 8), GameFormulas.RandomRange(1, 9999));

        Assert.Equal(Rolls(), Rolls());
    }
}
