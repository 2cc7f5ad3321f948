using System.ComponentModel.DataAnnotations;
using Engine.Storage;

/// <summary>How far the story of one campaign has come.</summary>
public sealed class CampaignData : ICheckedRecord, IPartlyReadable
{
    public SpaceshipDice SpaceshipDice { get; set; }
    public List<string>? SpaceshipSlots { get; set; }
    [Range(0, int.MaxValue)] public int Reputation { get; set; }
    public List<string>? EnabledReputationPerks { get; set; }
    public List<string> ModulesNotSelected { get; set; } = [];
    public List<Biome> EnabledBiomes { get; set; } = [];
    public CosmaraData CosmaraData { get; set; } = new();
    public bool FirstNPCTalk { get; set; } = true;

    /// <summary>The groups from which random travel events are drawn.</summary>
    public List<string> LoadedEventGroups { get; } = [];
    public string LoadedMissionEventGroups { get; set; } = "";

    /// <summary>What the player may put missions together from.</summary>
    public MissionCreateData? MissionCreate { get; set; }
    public string? CurrentMissionCreateIDs { get; set; }
    public List<NPCTalkData>? NPCTalkData { get; set; }

    public MissionInfo? MainMission { get; set; }
    public MissionInfo? SideMission { get; set; }
    public MissionInfo? ClassMission { get; set; }
    public MissionInfo? NextMission { get; set; }

    // The story flags, keys and values side by side; StoryPrefs holds them while the game runs.
    public List<string>? StoryPrefsIntKeys { get; set; }
    [Range(int.MinValue, int.MaxValue)] public List<int>? StoryPrefsIntValues { get; set; }
    public List<string>? StoryPrefsFloatKeys { get; set; }
    public List<float>? StoryPrefsFloatValues { get; set; }
    public List<string>? StoryPrefsStringKeys { get; set; }
    public List<string>? StoryPrefsStringValues { get; set; }
    public List<string>? StoryPrefsBoolKeys { get; set; }
    public List<bool>? StoryPrefsBoolValues { get; set; }

    public SpaceBattleData? SpaceBattleData { get; set; }
    public BiomeLocalizationID? BiomeLocalizationID { get; set; }

    bool IPartlyReadable.HasLosses => IsBlank(SideMission) || IsBlank(ClassMission) || !(
        ParallelLists.Match(StoryPrefsIntKeys, StoryPrefsIntValues) && ParallelLists.Match(StoryPrefsFloatKeys, StoryPrefsFloatValues)
        && ParallelLists.Match(StoryPrefsStringKeys, StoryPrefsStringValues)
        && ParallelLists.Match(StoryPrefsBoolKeys, StoryPrefsBoolValues));

    /// <summary>Looks for the flag without which the opening would begin again, in the middle of the campaign.</summary>
    public string? FindFault() => StoryPrefsBoolKeys?.IndexOf(StoryFlags.PlayerCreated) >= (StoryPrefsBoolValues?.Count ?? 0)
        ? $"{StoryFlags.PlayerCreated} has no value"
        : null;

    void IPartlyReadable.DropRemains()
    {
        if (IsBlank(SideMission)) SideMission = null;
        if (IsBlank(ClassMission)) ClassMission = null;
    }

    static bool IsBlank(MissionInfo? mission) => mission is { QuestNameId: null, CurrentObjective: null, CurrentCreateMission: null };

    public NPCTalkData? GetNPCTalk(string missionID) => NPCTalkData?.Find(talk => talk.MissionID == missionID);
}
