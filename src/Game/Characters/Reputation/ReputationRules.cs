namespace Orvane.CharacterSystem;

/// <summary>How reputation changes, and from which reputation on each perk holds.</summary>
public static class ReputationRules
{
    /// <summary>
    /// Spreads the perks of each episode evenly below what can be reached in it: three perks of the first episode,
    /// which ends at 800, come at 200, 400 and 600. Perks of one episode stand side by side, or their count starts anew.
    /// </summary>
    public static void Spread(IReadOnlyList<ReputationPerk> perks)
    {
        var (episode, place) = (0, 0);
        foreach (var perk in perks)
        {
            place = perk.Episode == episode ? place + 1 : 1;
            episode = perk.Episode;
            var start = episode == 1 ? 0 : GameFormulas.MaxReputationPerEpisode[episode - 2];
            var end = GameFormulas.MaxReputationPerEpisode[episode - 1];
            perk.Reputation = start + place * ((end - start) / (perks.Count(other => other.Episode == episode) + 1));
        }
    }

    /// <summary>The rank from 1 to 6: one more for each episode whose maximum has been reached.</summary>
    public static int Rank(int reputation) => 1 + GameFormulas.MaxReputationPerEpisode.SkipLast(1).Count(maximum => reputation >= maximum);

    /// <summary>The bonus makes losses greater, too: a famous party falls further.</summary>
    public static int Changed(int reputation, int value, float bonus) =>
        (int)Math.Clamp((long)reputation + (int)(value * (1 + bonus)), 0, int.MaxValue);
}

/// <summary>A perk that holds from a certain reputation on.</summary>
public sealed class ReputationPerk(int episode, string perkId)
{
    public int Episode => episode;
    public string PerkId => perkId;
    public int Reputation { get; set; }
}
