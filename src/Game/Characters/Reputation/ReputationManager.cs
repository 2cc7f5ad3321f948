using Engine.Content;
using Engine.Scene;

/// <summary>The one place where the party's reputation changes, and the perks that come with a good one.</summary>
public sealed class ReputationManager : Singleton<ReputationManager>
{
    /// <summary>Where the episode's digit stands in the name of a perk, such as "REPUTATION-1-2-EXPERIENCE".</summary>
    const int DigitPlace = 11;

    public IReadOnlyList<string> ReputationTitles { get; } = [.. Enumerable.Range(1, 6).Select(rank => $"REPUTATION_RANK_{rank}")];

    public List<ReputationPerk> reputationPerks { get; } = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        SetReputationPerks();
    }

    public void SetReputationPerks()
    {
        if (reputationPerks.Count == 0)
        {
            foreach (var file in ContentFolder.Shipped.All(ResourcesPath.REPUTATION_PATH_DATA))
            {
                var name = Path.GetFileName(file.Path);
                if (name.ElementAtOrDefault(DigitPlace) is >= '1' and <= '6' and var digit) reputationPerks.Add(new(digit - '0', name));
                else Log.Error(
                    $"{file.Name} does not tell its episode: the {DigitPlace + 1}th character of its name has to be a digit from 1 to 6.");
            }
        }
        SetReputationPerPerk();
    }

    public void SetReputationPerPerk() => ReputationRules.Spread(reputationPerks);

    public int CountPerksPerEpisode(int episode) => reputationPerks.Count(perk => perk.Episode == episode);

    /// <summary>Answers what has really come of it, with the perks' bonus.</summary>
    public int UpdateReputation(int value, bool showVisualUpdate)
    {
        var game = GameManager.Instance;
        var campaign = game.SlotData.CampaignData;
        var before = campaign.Reputation;
        campaign.Reputation = ReputationRules.Changed(campaign.Reputation, value, game.PerkStats.ReputationBonus);
        game.CalculateGlobalPlayerStats(newGame: false);
        if (campaign.Reputation >= GameFormulas.MaxReputationPerEpisode[^1])
            AchievementsManager.Instance.UpdateAchievementValue("superstar", -1);
        if (showVisualUpdate) GameStatusManager.Instance.UpdateReputation();
        return campaign.Reputation - before;
    }
}
