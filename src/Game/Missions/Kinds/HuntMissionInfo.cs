namespace Orvane.Mission;

/// <summary>Beat a pack and its leader at their lair.</summary>
public sealed class HuntMissionInfo : MissionCreateInfo
{
    const int LargestPack = 100;
    const string Victory = "VICTORY";

    public bool EliteDefeated { get; set; }

    /// <summary>How many of the pack are left.</summary>
    public int EliteCount { get; set; }

    public override string? ClosingStory => IsOver ? MissionPrefix + Victory : null;

    bool IsOver => EliteDefeated && EliteCount == 0;

    /// <summary>
    /// Called after every battle at the lair. Where a story or the medbay follows, the result screen's own way on is dropped.
    /// </summary>
    public void OnHuntBattleComplete(int minionsDefeated, bool elitePresent)
    {
        var (result, battle) = (ResultManager.Instance, GroundCombatManager.Instance);
        (battle.HuntBattle, battle.HuntElitePresent) = (false, false);
        if (result.Result == ResultType.Defeat)
        {
            result.OnCloseAction.RemoveAll();
            if (elitePresent) Tell("PLAYERSDEFEATED", () => MedbayManager.Open());
            else MedbayManager.Open();
            return;
        }

        EliteCount = Math.Clamp(EliteCount - minionsDefeated, 0, LargestPack);
        StoryPrefs.SetInt(MissionFlags.HuntMinionCount, EliteCount);
        EliteDefeated |= elitePresent;
        if (!IsOver && !elitePresent) return;
        result.OnCloseAction.RemoveAll();
        if (IsOver) TellClosingStory();
        else Tell("ENEMYDEFEATED");
    }
}
