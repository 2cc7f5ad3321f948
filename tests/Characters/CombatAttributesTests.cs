/*
 * Checks the arithmetic on combat attributes, the random rolls made from them, and the limits on
 * hit points. Sums and percentages give new objects, while shield recovery is rolled by one call
 * and read by another.
 */
using Engine.Scene;

namespace Tests;

public sealed class CombatAttributesTests
{
    /// <summary>
    /// Made anew for each test, with a fixed seed so that the rolls repeat.
    /// </summary>
    readonly World world = new(seed: 7);

    [Fact]
    public void A_sum_adds_every_value_and_forgets_what_was_rolled()
    {
        // RecoverShield is 9 on both sides, so the 0 below shows that rolled values are dropped,
        // not added. Ranged is dropped as well, though both have it.
        var one = new CombatAttributes { Power = 2, MaxHP = 10, Threat = 3, Weapon = 1.2f, Ranged = true, RecoverShield = 9 };
        var other = new CombatAttributes { Power = 1, MaxHP = 5, Threat = -1, Weapon = -0.5f, Ranged = true, RecoverShield = 9 };

        var sum = one + other;

        Assert.Equal((3, 15, 2), (sum.Power, sum.MaxHP, sum.Threat));
        Assert.Equal(1.2f, sum.Weapon);     // a negative multiplier counts as none
        Assert.False(sum.Ranged);
        Assert.Equal(0, sum.RecoverShield);
        Assert.Equal(10, one.MaxHP);
    }

    [Fact]
    public void A_percentage_rounds_up()
    {
        var fighter = new CombatAttributes { MaxHP = 57, MaxSP = 80, Weapon = 1.3f };

        // The right side holds percentages: 20% of 57 is 11.4, so 12. MaxSP has none set and
        // becomes 0, and 20% of 1.3 goes up to a whole 1.
        var fifth = fighter * new CombatAttributes { MaxHP = 20, Weapon = 20 };

        Assert.Equal((12, 0, 1f), (fifth.MaxHP, fifth.MaxSP, fifth.Weapon));
        Assert.Equal((-12, 0f), ((fifth * -1).MaxHP, (fifth * -1).Weapon));      // read back, a multiplier is never negative
    }

    [Fact]
    public void Rolls_stay_within_their_bounds_and_reach_both()
    {
        var fighter = new CombatAttributes { InitiativeMin = 2, InitiativeMax = 5, DamageMin = 3, DamageMax = 5, RecoverShieldBase = 10 };
        // A sorted set drops repeats, so comparing it with the full list proves that both bounds
        // are reached, none is passed and no value between is missing.
        var initiatives = new SortedSet<int>();
        var damages = new SortedSet<int>();
        var shields = new SortedSet<int>();

        for (var i = 0; i < 200; i++)
        {
            initiatives.Add(fighter.RollInitiative());
            damages.Add(fighter.Damage);
            // Makes the roll that RecoverShield then shows, so it has to be called first.
            fighter.NextRecoverShield();
            shields.Add(fighter.RecoverShield);
        }

        // The bounds 2 and 5 come out 13 higher.
        Assert.Equal([15, 16, 17, 18], initiatives);
        Assert.Equal([3, 4, 5], damages);
        Assert.Equal([8, 9, 10, 11, 12, 13], shields);
    }

    [Theory]
    [InlineData(150, 120, 120)]
    [InlineData(-4, 120, 0)]
    [InlineData(80, 120, 80)]
    public void Hit_points_stay_in_their_bar_but_listeners_hear_what_was_meant(int value, int max, int stored)
    {
        var status = new StatusAttributes();
        var heard = new List<StatusAttributes.Change>();
        status.OnChangeValue.Add(heard.Add);

        status.SetHP(value, max);

        Assert.Equal(stored, status.HP);
        // The listener gets the unlimited value, such as 150 of 120 or -4, while HP keeps 120 or
        // 0.
        Assert.Equal([new(StatusAttributes.ValueType.HP, value, max)], heard);
        Assert.Empty(world.LogBuffer.Lines);
    }
}
