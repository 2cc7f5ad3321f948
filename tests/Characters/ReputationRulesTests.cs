/*
 * Pins down the arithmetic of ReputationRules with plain numbers: each digit of the first test's
 * text becomes a perk of that episode, and Spread writes its result into the perks themselves.
 */
namespace Tests;

public sealed class ReputationRulesTests
{
    [Theory]
    [InlineData("111", "200 400 600")]
    [InlineData("22", "1266 1732")]     // 1400 / 3 is 466
    [InlineData("3", "2600")]
    [InlineData("121", "266 1500 266")]     // torn apart, the first episode counts from one again
    public void Perks_are_spread_below_the_end_of_their_episode(string episodes, string expected)
    {
        var perks = episodes.Select(episode => new ReputationPerk(episode - '0', "")).ToArray();

        ReputationRules.Spread(perks);

        Assert.Equal(expected, string.Join(' ', perks.Select(perk => perk.Reputation)));
    }

    /// <summary>
    /// The bonus enlarges losses too, and the fraction is cut off the change before it is added:
    /// -15 * 1.25 is -18.75, so 100 becomes 82, not 81.
    /// </summary>
    [Theory]
    [InlineData(100, 10, 0.25f, 112)]
    [InlineData(100, -15, 0.25f, 82)]
    [InlineData(5, -40, 0, 0)]
    [InlineData(int.MaxValue - 1, 10, 0, int.MaxValue)]
    public void Reputation_never_falls_below_nothing(int reputation, int value, float bonus, int expected) =>
        Assert.Equal(expected, ReputationRules.Changed(reputation, value, bonus));
}
