using Engine.Scene;
using Orvane.Core;
using Orvane.Mission;

namespace Orvane.MissionCreate;

/// <summary>Lets the player put a mission together.</summary>
public sealed class MissionCreateManager : UnbuiltScreen<MissionCreateManager>
{
    /// <summary>The hub from which it was opened, until that has been returned to.</summary>
    public HUB OriginHUB { get; set; }

    /// <summary>Makes a type of mission known, or shows a known one again. Every type starts with the same reputation.</summary>
    public void AddMissionCreateType(string typeId, string? dataLocalizationId, bool dataVisibility, int dataReputation)
    {
        if (FindType(typeId) is { } known)
        {
            known.TypeInfo!.Visible = true;
            Log.Info($"Type {typeId} already exists.");
            return;
        }
        Unlocked.MissionTypes.Add(new(new(typeId, dataLocalizationId, dataVisibility)));
        StoryPrefs.SetInt(MissionFlags.Reputation(typeId), 10);
    }

    /// <summary>Adds a choice to one step of a type; an unknown type is added hidden.</summary>
    public void AddMissionCreateData(
        string typeId, int stepIndex, string dataId, string? dataLocalizationId, bool dataVisibility, int dataReputation)
    {
        if (FindType(typeId) == null) AddMissionCreateType(typeId, null, false, dataReputation);
        var steps = FindType(typeId)!.TypeParams;
        if (stepIndex >= steps.Length) return;
        var choices = (steps[stepIndex] ??= new()).TypeData;
        if (choices.Exists(choice => choice.NameInfo.Id == dataId))
        {
            Log.Info($"Data {dataId} exist.");
            return;
        }
        choices.Add(new(dataId, dataLocalizationId, dataVisibility));
        StoryPrefs.SetInt(MissionFlags.Reputation(dataId), 10);
    }

    MissionCreateData Unlocked => GameManager.Instance.SlotData.CampaignData.MissionCreate ??= InitializeMissionCreateData();

    MissionCreateTypeInfo? FindType(string typeId) => Unlocked.MissionTypes.Find(type => type.TypeInfo?.NameInfo.Id == typeId);

    /// <summary>What a new campaign knows: main missions alone, and not offered yet.</summary>
    public MissionCreateData InitializeMissionCreateData()
    {
        StoryPrefs.SetInt(MissionFlags.Reputation("MC_MAIN"), 10);
        return new() { MissionTypes = { new(new("MC_MAIN", null, visible: false)) } };
    }
}
