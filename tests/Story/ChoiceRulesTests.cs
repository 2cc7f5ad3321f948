namespace Tests;

/// <summary>Who speaks up when the party is asked.</summary>
public sealed class ChoiceRulesTests
{
    // Each player as POWER, BODY, MIND, SENSE; the answer as the number of whoever speaks for each of them.
    [Theory]
    [InlineData("3333", "- - - -")]     // nobody is good enough
    [InlineData("4333", "1 - - -")]
    [InlineData("5733", "- 1 - -")]                     // nobody speaks twice; it is what they are better at
    [InlineData("5733 4333", "2 1 - -")]                // and the next best takes the other
    [InlineData("5733 9333", "2 1 - -")]
    [InlineData("6633", "1 - - -")]     // equally good at both: the coin decides
    [InlineData("9876 8765 7654 6543", "1 2 3 -")]
    [InlineData("3334 3335", "- - - 2")]
    public void Everybody_speaks_for_what_they_are_best_at(string party, string speakers)
    {
        var players = party.Split(' ').Select(player => new BaseAttributes
        {
            Power = player[0] - '0',
            Body = player[1] - '0',
            Mind = player[2] - '0',
            Sense = player[3] - '0',
        }).ToArray();
        var chosen = ChoiceRules.Speakers(players, coin: () => false);
        Assert.Equal(speakers, string.Join(' ', chosen.Select(speaker => speaker < 0 ? "-" : $"{speaker + 1}")));
    }
}
