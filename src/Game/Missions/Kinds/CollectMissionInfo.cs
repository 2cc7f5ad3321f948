namespace Orvane.Mission;

/// <summary>Find a number of one thing by scanning the marked spots of a planet.</summary>
public sealed class CollectMissionInfo : MissionCreateInfo
{
    const int Spots = 3;
    const string Collected = "ITEMSCOLLECTED";

    /// <summary>How many are still missing.</summary>
    public int CollectCount { get; set; }
    public string? ItemToCollect { get; set; }

    public override string? ClosingStory => CollectCount < 1 && MissionGroup == MissionGroup.SideQuest ? MissionPrefix + Collected : null;

    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;
    LocationInfo? TargetHere => Mission?.GetLocation(Planet.HexGenerator.CurrentModuleID);

    public override void OnEnd()
    {
        base.OnEnd();
        HandIn();
    }

    /// <summary>Takes all that was found out of the bag.</summary>
    public void HandIn()
    {
        if (ItemToCollect is { } item && InventoryManager.Instance.HasItem(item))
            InventoryManager.Instance.RemoveItemFromInventory(item, -1);
    }

    public override void Disconnect()
    {
        Planet.OnUpdateMission.Remove(CheckStartMission);
        ScanningManager.Instance.OnScanComplete.Remove(OnScan);
    }

    protected override void Connect()
    {
        Planet.OnUpdateMission.Add(CheckStartMission);
        ScanningManager.Instance.OnScanComplete.Add(OnScan);
    }

    /// <summary>Marks new spots when none is left. The map may have been made anew since, and old spots may be gone.</summary>
    void CheckStartMission()
    {
        if (TargetHere is not { } target) return;
        var places = Planet.HexGenerator.ActiveNodes.Except(Planet.MineralNodesID).Select(id => Planet.HexGenerator.Nodes[id].NodeName);
        target.SubLocationNames.RemoveAll(spot => !places.Contains(spot));
        if (target.SubLocationNames.Count == 0) target.SubLocationNames = [.. Planet.GetRandomLocationNames(Spots, Planet.MineralNodesID)];
    }

    void OnScan(int totalSuccess)
    {
        var node = Planet.HexGenerator.Nodes.ElementAtOrDefault(Planet.ShipAgent.currentNodeID);
        if (node == null || TargetHere?.SubLocationNames.Remove(node.NodeName) != true) return;
        if (MissionGroup != MissionGroup.ClassQuest) CollectCount -= Math.Max(0, totalSuccess);
        StoryPrefs.SetInt(MissionFlags.CollectCount, CollectCount);     // first: the story's opening line may quote it

        if (MissionGroup == MissionGroup.SideQuest)
        {
            if (totalSuccess > 0 && CollectCount < 1) TellClosingStory();
            else Tell(totalSuccess < 1 ? "ITEMSFAIL" : "ITEMSFOUND");
        }
        else if (MissionGroup == MissionGroup.MainQuest && CollectCount < 1)
        {
            OnEnd();
            MissionManager.Instance.StartMissionStory(MissionGroup);
        }
    }
}
