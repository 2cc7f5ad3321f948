namespace Orvane.MissionCreate;

/// <summary>Follow-up stories for a side mission that goes by what is in the bag, where the usual one counts its scans.</summary>
public sealed partial class MissionCreateManager
{
    static CollectMissionInfo? Collecting => Missions.SideMission?.CurrentCreateMission as CollectMissionInfo;

    public void OnHuntVictory() => TellOfSideMission("ENEMYDEFEATED");

    /// <summary>Everything that was found is handed in.</summary>
    public void OnCollectVictory()
    {
        Collecting?.HandIn();
        TellOfSideMission("ITEMSCOLLECTED");
    }

    public void OnLocatingItemsFromFight()
    {
        ResultManager.Instance.OnCloseAction.Remove(OnLocatingItemsFromFight);
        TellOfFind("ITEMSFROMFIGHT");
    }

    public void OnLocatingItemsFromScan() => TellOfFind("ITEMSFROMSCAN");

    /// <summary>A client who has no story for that way of finding says what is said after any find.</summary>
    void TellOfFind(string notEnoughYet)
    {
        if (Collecting is not { ItemToCollect: { } item } wish) return;
        var missing = wish.CollectCount - InventoryManager.Instance.GetItemQuantityFromInventory(item);
        if (missing < 1)
        {
            OnCollectVictory();
            return;
        }
        StoryPrefs.SetInt(MissionFlags.CollectCount, missing);
        TellOfSideMission(StoryManager.Exists(wish.MissionPrefix + notEnoughYet) ? notEnoughYet : "ITEMSFOUND");
    }

    static void TellOfSideMission(string ending)
    {
        if (Missions.SideMission?.CurrentCreateMission is { } kind) Tell(kind.MissionPrefix + ending);
    }
}
