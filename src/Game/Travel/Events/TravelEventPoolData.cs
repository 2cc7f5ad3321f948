using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>
/// The events that can be drawn: the groups that stories have added, and those of the side mission. The campaign keeps the
/// names of the groups, so that the pools can be filled again from a save.
/// </summary>
public sealed class TravelEventPoolData
{
    public List<TravelEventData> TravelEventDataPool { get; } = [];
    public List<TravelEventData> MissionCreateEventDataPool { get; } = [];

    static CampaignData Campaign => GameManager.Instance.SlotData.CampaignData;

    public void Load()
    {
        TravelEventDataPool.Clear();
        TravelEventDataPool.AddRange(Campaign.LoadedEventGroups.SelectMany(EventsOf));
        AddMissionGroup(Campaign.LoadedMissionEventGroups);
    }

    public void AddGroup(string group)
    {
        Campaign.LoadedEventGroups.Add(group);
        TravelEventDataPool.AddRange(EventsOf(group));
    }

    /// <summary>A group that was added twice stays once.</summary>
    public void RemoveGroup(string group)
    {
        Campaign.LoadedEventGroups.Remove(group);
        foreach (var data in EventsOf(group)) TravelEventDataPool.Remove(data);
    }

    /// <summary>Takes the place of the group of the mission before.</summary>
    public void AddMissionGroup(string group)
    {
        Campaign.LoadedMissionEventGroups = group;
        MissionCreateEventDataPool.Clear();
        MissionCreateEventDataPool.AddRange(EventsOf(group));
    }

    public void RemoveMissionGroup() => AddMissionGroup("");

    public void RemoveEvent(TravelEventData eventToRemove) =>
        TravelEventDataPool.RemoveAll(data => data.LocalizationID == eventToRemove.LocalizationID);

    public TravelEventData[] GetValidEvents(TravelEventData.SystemType systemType)
    {
        var withMission = Campaign.SideMission is { } mission
            && TravelEventRules.MissionEventsApply(mission, GameManager.Instance.CurrentGateId, IsGateOfThisSystem);
        return [.. TravelEventDataPool.Concat(withMission ? MissionCreateEventDataPool : [])
            .Where(data => (data.System & systemType) != 0)];
    }

    static bool IsGateOfThisSystem(string name) => SpaceTravelManager.Instance.GetGate(name) != null;

    static TravelEventData[] EventsOf(string group) => World.Current.Get<TravelEventLibrary>().Group(group);
}
