using Engine.Scene;

namespace Orvane.MissionCreate;

/// <summary>What the campaign has unlocked for the composer, and what a finished mission changes about it.</summary>
public sealed partial class MissionCreateManager
{
    static readonly (string Id, Classes Class, string Achievement)[] lockedClasses =
    [
        ("CLASS-HEAVY", Classes.Heavy, "medic"), ("CLASS-NEGOTIATOR", Classes.Negotiator, "spacepope"),
        ("CLASS-MEDTECH", Classes.Medtech, "battlemedic"), ("CLASS-SAVAGE", Classes.Savage, "thatsbrutal"),
    ];

    MissionCreateData Unlocked => Campaign.MissionCreate ??= InitializeMissionCreateData();

    /// <summary>What a new campaign knows: main missions alone, and not offered yet.</summary>
    public MissionCreateData InitializeMissionCreateData()
    {
        ResetReputation(ComposerRules.Main);
        return new() { MissionTypes = { new(new(ComposerRules.Main, null, visible: false)) } };
    }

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
        ResetReputation(typeId);
    }

    /// <summary>Adds a choice to one step of a type; an unknown type is added hidden.</summary>
    public void AddMissionCreateData(
        string typeId, int stepIndex, string dataId, string? dataLocalizationId, bool dataVisibility, int dataReputation)
    {
        if (FindType(typeId) == null) AddMissionCreateType(typeId, null, dataVisibility: false, dataReputation);
        var steps = FindType(typeId)!.TypeParams;
        if (stepIndex >= steps.Length) return;
        var choices = (steps[stepIndex] ??= new()).TypeData;
        if (choices.Exists(choice => choice.NameInfo.Id == dataId))
        {
            Log.Info($"Data {dataId} exist.");
            return;
        }
        choices.Add(new(dataId, dataLocalizationId, dataVisibility));
        ResetReputation(dataId);
    }

    /// <summary>Takes a class away. With its last class the type goes, too.</summary>
    public void RemoveClassData(string dataId)
    {
        if (FindType(ComposerRules.Class) is not { } type)
        {
            Log.Warn($"Type {ComposerRules.Class} doesn't exist.");
            return;
        }
        var classes = type.TypeParams.FirstOrDefault()?.TypeData ?? [];
        if (classes.RemoveAll(option => option.NameInfo.Id == dataId) == 0) Log.Warn($"Data {dataId} not found.");
        if (classes.Count == 0) Unlocked.MissionTypes.Remove(type);
    }

    public void SetEnableMissionCreate(bool enable)
    {
        foreach (var type in Campaign.MissionCreate?.MissionTypes ?? [])
            if (type.TypeInfo is { NameInfo.Id: not ComposerRules.Main } info) info.Visible = enable;
    }

    /// <summary>The class mission is done: it is offered no more, and its class can be played.</summary>
    public void ClearClassMission()
    {
        if (MissionManager.Instance.ClassMission is not { } mission) return;
        var classId = ComposerRules.ClassOfQuest(mission.QuestNameId ?? "");
        RemoveClassData(classId);
        UnlockClass(classId);
    }

    /// <summary>What this campaign has freed stays free, also when the player's own record was lost since.</summary>
    public void FreeEarnedClasses()
    {
        var offered = FindType(ComposerRules.Class)?.TypeParams.FirstOrDefault()?.TypeData ?? [];
        foreach (var (id, locked, _) in lockedClasses)
        {
            var wasOffered = Campaign.EnabledBiomes.Contains(CustomModuleData.Load(locked.ToString().ToUpperInvariant())!.Biome);
            var isDone = wasOffered && !offered.Exists(option => option.NameInfo.Id == id);
            if (isDone && GameManager.Instance.GameData.BlockedClasses.HasFlag(locked)) UnlockClass(id);
        }
    }

    public void UnlockClass(string classId)
    {
        var data = GameManager.Instance.GameData;
        var achievements = AchievementsManager.Instance;
        foreach (var (_, freed, achievement) in lockedClasses.Where(locked => locked.Id == classId))
        {
            data.BlockedClasses &= ~freed;
            achievements.UpdateAchievementValue(achievement, -1);
        }
        if (!lockedClasses.Any(locked => data.BlockedClasses.HasFlag(locked.Class))) achievements.UpdateAchievementValue("classy", -1);
    }

    /// <summary>Answers what the choices of the side mission are worth. Afterwards they are worth less, and all others more.</summary>
    public int UpdateReputation()
    {
        if (MissionManager.Instance.SideMission == null || string.IsNullOrEmpty(Campaign.CurrentMissionCreateIDs)) return 0;
        var chosen = Campaign.CurrentMissionCreateIDs.Split('|');
        var total = 0;
        var decayReduction = GameManager.Instance.PerkStats.ReputationDecayReduction;
        foreach (var key in StoryPrefs.GetIntKeys().Where(key => key.Contains(MissionFlags.Reputation("")) && !key.Contains("MAIN")))
        {
            var value = StoryPrefs.GetInt(key);
            if (chosen.Contains(key)) total += value;
            StoryPrefs.SetInt(key, ComposerRules.ReputationAfterMission(value, chosen.Contains(key), decayReduction));
        }
        return total;
    }

    public void EndMissionCreate()
    {
        TravelEventManager.Instance.TravelEventPoolData.RemoveMissionGroup();
        OnMissionEnded.Raise();
        StoryManager.Instance.Reset();
        SaveManager.Instance.SaveEverything();
    }

    MissionCreateTypeInfo? FindType(string typeId) => Unlocked.MissionTypes.Find(type => type.TypeInfo?.NameInfo.Id == typeId);

    static void ResetReputation(string id) => StoryPrefs.SetInt(MissionFlags.Reputation(id), ComposerRules.StartingReputation);
}
