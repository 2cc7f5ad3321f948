using Engine.Content;

/// <summary>What has to be done.</summary>
public enum MissionType { Reach, Collect, CollectMaterial, Hunt, Infiltrate, Escort, Intercept, CollectDrop }

/// <summary>What it is done for: the story, somebody on the way, or a hero's own past. There is one mission of each at a time.</summary>
public enum MissionGroup { MainQuest, SideQuest, ClassQuest }

/// <summary>One mission of the party: what to do, where, and which story comes next.</summary>
public sealed class MissionInfo
{
    /// <summary>What a mission is called until its story has given it a name.</summary>
    public const string DefaultName = "QUEST_DEFAULT", DefaultDescription = "QUEST_DEFAULT_DESCRIPTION";

    public MissionInfo() { }

    public MissionInfo(string questNameId, string questDescriptionId)
    {
        QuestNameId = questNameId;
        QuestDescriptionId = questDescriptionId;
    }

    public List<EnemyInfo> EnemiesToDefeat { get; set; } = [];

    // Where the story goes on after a battle that it started.
    public string? WinBattleBlock { get; set; }
    public string? BattleFlowchartName { get; set; }

    // Keys into the texts.
    public string? QuestNameId { get; set; }
    public string? QuestDescriptionId { get; set; }
    public MissionType Type { get; set; }
    public MissionGroup Group { get; set; }
    public string? CurrentObjective { get; set; }
    public string? LastObjective { get; set; }

    /// <summary>What the last popup asked for. A chapter may mark other objectives since, only to be found again after a break.</summary>
    public string? AnnouncedObjective { get; set; }

    public List<LocationInfo>? TargetLocations { get; set; }
    public int CollectCount { get; set; }
    public string? ItemToCollect { get; set; }
    public string? NextMission { get; set; }
    public bool IsBoss { get; set; }
    public MissionCreateInfo? CurrentCreateMission { get; set; }
    public bool StartMissionAutomatically { get; set; }
    public bool SubscribeToPlanetLoad { get; set; }

    /// <summary>The next thing to do. Name, kind and the objective before stay as they are.</summary>
    public void UpdateQuestObjective(
        MissionType type, MissionGroup group, List<LocationInfo> targetLocations, string missionObjective, bool isBoss,
        string nextMission, int collectCount = 0, string itemToCollect = "", bool startAutomatically = false)
    {
        Type = type;
        Group = group;
        TargetLocations = targetLocations;
        CurrentObjective = missionObjective;
        (IsBoss, NextMission, StartMissionAutomatically) = (isBoss, nextMission, startAutomatically);
        CollectCount = collectCount;
        ItemToCollect = itemToCollect;
        EnemiesToDefeat = [];
        PopulateQuestLocationVariables();
    }

    /// <summary>Lets texts quote the first place. Where it has no spot, that flag keeps its old value.</summary>
    public void PopulateQuestLocationVariables()
    {
        if (TargetLocations is not [var first, ..]) return;
        StoryPrefs.SetString(MissionFlags.Location(Group), first.LocationName);
        if (first.SubLocationNames is [var spot, ..]) StoryPrefs.SetString(MissionFlags.SubLocation(Group), spot);
    }

    public LocationInfo? GetLocation(string locationName) => TargetLocations?.Find(target => target.LocationName == locationName);

    public bool HasLocation(string locationName) => GetLocation(locationName) != null;

    public bool HasSubLocation(string subLocationName) =>
        TargetLocations?.Exists(target => target.SubLocationNames.Contains(subLocationName)) == true;

    public bool HasSubLocationOnLocation(string subLocationName, string locationName) =>
        GetLocation(locationName)?.SubLocationNames.Contains(subLocationName) == true;

    public List<string> GetTargetLocationNames() => TargetLocations?.ConvertAll(target => target.LocationName) ?? [];
}

/// <summary>A place that a mission leads to, and the spots there that count; without any, all do.</summary>
public sealed class LocationInfo
{
    public LocationInfo() { }

    public LocationInfo(string locationName, params string[] subLocationNames)
    {
        LocationName = locationName;
        SubLocationNames = [.. subLocationNames];
    }

    [Id<MissionPlaceIds>] public string LocationName { get; set; } = "";
    [Id<MissionPlaceIds>] public List<string> SubLocationNames { get; set; } = [];
}

/// <summary>An enemy that a mission wants beaten.</summary>
public sealed class EnemyInfo
{
    public string? EnemyId { get; set; }
    public int EnemyLevel { get; set; }
}
