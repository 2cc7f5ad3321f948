/*
 * Compares the slot's reputation with the threshold held by each of ReputationManager's perks, and
 * adds those reached to the stats.
 */
namespace Orvane.CharacterSystem;

/// <summary>Every perk that the party's reputation has reached.</summary>
sealed class ReputationPerks : PerkSource
{
    protected override int Order => 2;

    public override void AddTo(PerkStats stats, SlotData slot)
    {
        var perks = ReputationManager.Instance.reputationPerks;
        var reached = perks.Where(perk => slot.CampaignData.Reputation >= perk.Reputation).ToArray();
        foreach (var perk in reached) stats.AddPerk(ResourcesPath.REPUTATION_PATH_DATA + perk.PerkId);
        // Without perks both counts are 0, so the first test withholds the achievement.
        if (reached.Length > 0 && reached.Length == perks.Count) AchievementsManager.Instance.UpdateAchievementValue("wannabehero", -1);
    }
}
