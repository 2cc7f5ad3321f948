/*
 * Checks the rules of battle as plain functions, without starting a game. A turn order is written
 * as a string with one letter per fighter; TurnRules rearranges the list in place, and the tests
 * compare the list afterwards. The other tables put rolls, counts and health on both sides of a
 * limit, so a shifted comparison shows up as one failing row.
 */
using Orvane.GroundCombat.Commands;

namespace Tests;

public sealed class BattleRulesTests
{
    /// <summary>Capitals are living enemies.</summary>
    [Theory]
    [InlineData("abXcY", 0, "bXacY", true)]
    [InlineData("abXcY", 3, "abXYc", true)]
    [InlineData("aXbc", 3, "aXcb", false)]      // round the end of the order: it comes again in the next round
    [InlineData("abc", 1, "abc", false)]
    public void Who_waits_acts_after_the_next_enemy(string before, int position, string after, bool anotherMovedUp)
    {
        // True means that somebody else now stands at the given position: in "bXacY" that is "b",
        // so the caller must not step on.
        var order = before.ToList();
        Assert.Equal(anotherMovedUp, TurnRules.Wait(order, position, char.IsUpper));
        Assert.Equal(after, string.Concat(order));
    }

    /// <summary>
    /// The slowed one goes directly before the acting one, the last place of the cycle. In "adbc"
    /// this pushes "b" from 1 to 2, hence true.
    /// </summary>
    [Theory]
    [InlineData(1, 3, "adbc", true)]
    [InlineData(2, 0, "bacd", false)]
    [InlineData(2, 2, "abcd", false)]
    public void The_slowed_come_last(int acting, int slowed, string after, bool actingMoved)
    {
        var order = "abcd".ToList();
        Assert.Equal(actingMoved, TurnRules.SlowDown(order, acting, slowed));
        Assert.Equal(after, string.Concat(order));
    }

    [Theory]
    [InlineData(1, 3, "abdc")]
    [InlineData(2, 1, "bacd")]      // has acted, and begins the next round; "c" is still the one that acts
    [InlineData(2, 2, "cabd")]      // fell in its own turn; "d" comes next all the same
    public void Whoever_is_brought_forward_comes_next_but_not_twice_in_a_round(int acting, int next, string after)
    {
        var order = "abcd".ToList();
        TurnRules.BringForward(order, acting, next);
        Assert.Equal(after, string.Concat(order));
    }

    /// <summary>
    /// Each fighter holds as many tickets as its threat, but at least one: 3, 1 and 1 make five,
    /// and -2 still gets ticket 3.
    /// </summary>
    [Fact]
    public void Targets_are_drawn_by_threat_and_everybody_can_be_drawn() =>
        Assert.Equal([0, 0, 0, 1, 2], Enumerable.Range(0, 5).Select(ticket => TurnRules.HolderOf(ticket, [3, -2, 1])));

    [Theory]
    [InlineData(90, false, false, false)]
    [InlineData(90.5f, false, false, true)]
    [InlineData(40.5f, false, true, true)]
    [InlineData(100, true, true, false)]
    public void A_dodge_chance_of_ten_needs_a_roll_above_ninety(float roll, bool helpless, bool attackerBlind, bool dodges) =>
        Assert.Equal(dodges, DamageRules.Dodges(roll, 10, helpless, attackerBlind));

    /// <summary>
    /// The bonus scales the percentages: 30 × 1.1 = 33 covers 31.5, which 30 + 0.1 would not.
    /// </summary>
    [Theory]
    [InlineData(15, 0, "first")]
    [InlineData(30.5f, 0, null)]        // the gap between two entries
    [InlineData(31.5f, 0, "second")]
    [InlineData(31.5f, .1f, "first")]
    [InlineData(55, 0, null)]
    [InlineData(55, .1f, "second")]
    public void Each_drop_has_its_own_stretch_of_the_roll(float roll, float bonus, string? drop) => Assert.Equal(drop, DropRules.Pick(
        [new() { itemID = "first", percentage = 30 }, new() { itemID = "second", percentage = 20 }], roll, hasPerk3: false, bonus)?.ItemID);

    /// <summary>
    /// Only the fourth goes; the fifth and sixth are kept.
    /// </summary>
    [Theory]
    [InlineData(3, 3)]
    [InlineData(4, 3)]
    [InlineData(6, 5)]
    public void The_fourth_drop_is_lost(int dropped, int kept) =>
        Assert.Equal(kept, RewardRules.Loot(Enumerable.Repeat(new ItemInfo("thing", 1), dropped)).Length);

    /// <summary>
    /// A roll of 0 already lies within a running sum of 0, so weightless entries have to be passed
    /// over.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(50, 1)]
    [InlineData(50.1f, 2)]
    public void An_entry_without_weight_is_never_picked(float roll, int entry) =>
        Assert.Equal(entry, BehaviourRules.Pick([0, 50, 50], roll));

    /// <summary>
    /// The lowest band that applies wins, limits included, and a 0 in it counts as a weight.
    /// </summary>
    [Theory]
    [InlineData(100, 7)]
    [InlineData(50.1f, 1)]
    [InlineData(50, 60)]
    [InlineData(10, 0)]
    public void The_weight_of_a_command_depends_on_health(float health, float weight) =>
        Assert.Equal(weight, new FighterBehaviourBase { weight = 1, hp100 = 7, lowerHP50 = 60, lowerHP10 = 0 }.WeightAt(health));

    /// <summary>
    /// A repeated ID must neither throw nor replace the earlier entry.
    /// </summary>
    [Fact]
    public void In_the_older_lists_the_first_of_an_id_counts()
    {
        var enemies = new EnemyData { enemies = [new() { ID = "a", Level = 2 }, new() { ID = "a", Level = 3 }] };
        var kinds = new EnemyTagData { tags = [new() { ID = "b" }, new() { ID = "b" }] };
        enemies.InitializerDictionary();
        kinds.InitializerDictionary();

        Assert.Equal(2, enemies.enemiesRef["a"].Level);
        Assert.Same(kinds.tags[0], kinds.tagsRef["b"]);
    }
}
