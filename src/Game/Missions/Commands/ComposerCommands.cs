/*
 * Story commands that fill, switch, start and tidy up the mission composer. The two Add commands
 * register types and clients with MissionCreateManager, and CommandEnableMissionCreate turns
 * composing on or off. CommandMissionCreateVariables reads the player's choices from StoryPrefs,
 * builds a MissionInfo with a companion object for its type, and makes it the side mission.
 * CommandCreateMissionReward closes the cycle by telling the manager that the composed mission is
 * over. Commands that override OnEnter call Continue last, which lets the story go on.
 */
using Engine.Content;
using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Makes a type of mission known to the composer.</summary>
public sealed class CommandAddMissionCreateType : Command
{
    [Id<TextKeys>] public string missionTypeId = "";
    [Id<TextKeys>] public string localizationId = "";
    public bool visible = true;
    public int reputation = ComposerRules.StartingReputation;

    public override string GetSummary() => "Add mission type " + missionTypeId;

    protected override void OnEnter()
    {
        MissionCreateManager.Instance.AddMissionCreateType(missionTypeId, localizationId, visible, reputation);
        Continue();
    }
}

/// <summary>Makes a client known to the composer.</summary>
public sealed class CommandAddMissionCreateNPC : Command
{
    [Id<TextKeys>] public string missionTypeId = "";
    [Id<TextKeys>] public string missionNPC_Id = "";
    [Id<TextKeys>] public string localizationId = "";
    public bool visible = true;
    public int reputation = ComposerRules.StartingReputation;

    public override string GetSummary() => $"Add NPC {missionNPC_Id} to mission {missionTypeId}";

    public override IEnumerable<string> FindFaults()
    {
        // Type and client are looked up as a pair, so a client who has a row for another type is
        // still reported.
        if (!ClientRules.All.Contains((missionTypeId, missionNPC_Id)))
            yield return $"ClientRules has no row by which \"{missionNPC_Id}\" could give a mission of the type {missionTypeId}";
    }

    protected override void OnEnter()
    {
        MissionCreateManager.Instance.AddMissionCreateData(missionTypeId, 0, missionNPC_Id, localizationId, visible, reputation);
        Continue();
    }
}

/// <summary>Shows or hides all but the main missions in the composer. Switching off also drops those that are running.</summary>
public sealed class CommandEnableMissionCreate : Command
{
    public bool enable;

    public override string GetSummary() => $"Set Mission Create as {enable}";

    protected override void OnEnter()
    {
        // The setting goes to two places: the story flag and the running manager. Change both
        // together, or they will disagree.
        StoryPrefs.SetBool(HubFlags.EnableMissionCreate, enable);
        MissionCreateManager.Instance.SetEnableMissionCreate(enable);
        if (!enable)
        {
            // Side and class missions are dropped here; the main mission is not touched.
            MissionManager.Instance.AbandonMission(MissionGroup.SideQuest);
            MissionManager.Instance.AbandonMission(MissionGroup.ClassQuest);
        }
        Continue();
    }
}

/// <summary>Ends a client's introduction: what the player has put together becomes the side mission.</summary>
public sealed class CommandMissionCreateVariables : MissionPopupCommand
{
    /// <summary>
    /// Reads the choices from the story flags, so these must be set before the command runs. The
    /// mission is filled first, then installed and started, and after that the game is saved and
    /// listeners are told.
    /// </summary>
    protected override void Announce()
    {
        var composer = MissionCreateManager.Instance;
        var prefix = composer.CreateMissionPrefix;
        var mission = new MissionInfo(prefix + "TITLE", prefix + "DESCRIPTION") { Group = MissionGroup.SideQuest };
        // Each case turns the flags of its type into targets and a companion. A type without a
        // case gets neither, and the call to OnStart below is then skipped.
        switch (composer.ChosenType)
        {
            case ComposerRules.Hunt:
                // The lair goes in as a spot within the planet, so the target is narrower than the
                // planet alone.
                Fill(MissionType.Hunt, new HuntMissionInfo { EliteCount = StoryPrefs.GetInt(MissionFlags.HuntMinionCount) },
                    [new(Flag(MissionFlags.HuntPlanet), Flag(MissionFlags.HuntLair))]);
                break;
            case ComposerRules.Collect:
                var count = StoryPrefs.GetInt(MissionFlags.CollectCount);
                var item = Flag(MissionFlags.CollectItem);
                Fill(MissionType.Collect, new CollectMissionInfo { CollectCount = count, ItemToCollect = item },
                    [new(Flag(MissionFlags.CollectPlanet))]);
                break;
            case ComposerRules.Escort:
                // Escort is the one type here that passes on a next story, named by the prefix and
                // SPACEPORT.
                Fill(MissionType.Escort, new EscortMissionInfo(),
                    [new(Flag(MissionFlags.EscortPlanet), Flag(MissionFlags.EscortSpaceport))],
                    prefix + "SPACEPORT");
                break;
            case ComposerRules.Intercept:
                // Starts with an empty list of targets, unlike the other types.
                Fill(MissionType.Intercept, new InterceptMissionInfo(), []);
                break;
        }
        Missions.SideMission = mission;
        // Runs after the mission has become the side mission, so a companion that looks it up
        // there finds it, and before the save, so what it changes in the saved state is kept.
        mission.CurrentCreateMission?.OnStart();
        SaveManager.Instance.SaveEverything();
        composer.OnMissionStarted.Raise();
        // Clears the amounts on the popup before it opens, since starting a mission earns nothing.
        Popup.TotalXP = Popup.Reputation = 0;
        Popup.StartMission(MissionGroup.SideQuest);

        // Sets objective and companion in one step, with the same prefix for both, so that their
        // text keys belong together.
        void Fill(MissionType type, MissionCreateInfo kind, List<LocationInfo> targets, string nextStory = "")
        {
            mission.UpdateQuestObjective(type, MissionGroup.SideQuest, targets, prefix + "OBJECTIVE1", isBoss: false, nextStory);
            (mission.CurrentCreateMission, kind.MissionPrefix) = (kind, prefix);
        }
    }

    /// <summary>
    /// A flag that was never set becomes an empty string, so the mission data holds no null.
    /// </summary>
    static string Flag(string key) => StoryPrefs.GetString(key) ?? "";
}

/// <summary>Tidies up after a composed mission. It pays nothing: <see cref="CommandEndQuest"/> does.</summary>
public sealed class CommandCreateMissionReward : Command
{
    protected override void OnEnter()
    {
        MissionCreateManager.Instance.EndMissionCreate();
        Continue();
    }
}
