/*
 * Story commands that set, change, rename or queue missions. CommandSkeinMissionVariables rewrites
 * the mission of a group, replaces its companion object and starts the new one.
 * CommandUpdateMissionLocation alters just the parts it is given, CommandRenameQuest the names of
 * the main mission, and CommandSetNextMainMission prepares a mission to be taken later. They share
 * their state through MissionManager and StoryPrefs. The order of steps matters: the old companion
 * ends before it is replaced, and objectives are compared before they are overwritten.
 */
using Engine.Content;
using Engine.Flow;
using Engine.Scene;

namespace Orvane.Mission;

/// <summary>A command that changes where a mission leads. It saves, so a continued game goes on from here.</summary>
public abstract class ObjectiveCommand : Command
{
    public HUB HUBType = HUB.Land;

    protected static MissionManager Missions => MissionManager.Instance;

    /// <summary>
    /// Passing false switches the warning off again, so commands call this for ordinary missions
    /// too.
    /// </summary>
    protected static void WarnOfBoss(bool isBoss) => DungeonMasterManager.Instance.UI.SetGinormusTableAnimation("Warning", isBoss);
}

/// <summary>Sets what a mission asks for, where, and which story is played there.</summary>
public sealed class CommandSkeinMissionVariables : ObjectiveCommand
{
    [Id<TextKeys>] public string Objective = "";
    public MissionType Type;
    public MissionGroup Group;
    public List<LocationInfo> TargetLocations = [];
    [Id<StoryIds>] public string NextMission = "";
    public bool startAutomatic, nextMissionIsBoss, OpenHUB, SubscribeToPlanetLoad;
    public int CollectCount;
    public string ItemToCollect = "";

    /// <summary>With both it is played in space.</summary>
    public bool activateStoryMidPlanetary, activateStoryMidSpace;
    [Id<StoryIds>] public string midTravelStory = "";

    public override string GetSummary() =>
        $"{Type} {string.Join(", ", TargetLocations.Select(target => target.LocationName))} -> {NextMission}";

    public override IEnumerable<string> FindFaults()
    {
        // Checks the authored data and does not stop OnEnter, which runs with an empty list as
        // well.
        if (TargetLocations.Count == 0) yield return "the mission leads nowhere: it needs a <TargetLocation>";
    }

    protected override void OnEnter()
    {
        StoryManager.Instance.Reset();
        // An existing mission of the group is changed in place and so keeps what is not set below,
        // such as its name. A new one is made when the group has none.
        var mission = Missions.GetMissionFromGroup(Group) ?? new();
        Missions.SetMissionByGroup(Group, mission);
        // The old companion must end while it is still attached, because its place is taken a few
        // steps further down. A class quest's companion is replaced without this call.
        if (Group != MissionGroup.ClassQuest) mission.CurrentCreateMission?.OnEnd();

        // Compared before UpdateQuestObjective receives the new objective. Going from A to B
        // records A as the last objective; running the command again with B leaves A there instead
        // of replacing it with B.
        var isNew = mission.CurrentObjective != Objective;      // or it was told before a break
        if (isNew) mission.LastObjective = mission.CurrentObjective ?? "";
        // The list is copied, so later changes to the mission's list don't reach the command's own
        // data.
        mission.UpdateQuestObjective(
            Type, Group, [.. TargetLocations], Objective, nextMissionIsBoss, NextMission, CollectCount, ItemToCollect, startAutomatic);
        mission.SubscribeToPlanetLoad = SubscribeToPlanetLoad;
        // Must follow UpdateQuestObjective, because KindOfType reads the targets from the mission.
        // It also writes story flags, and does so even when its result is not used on the next
        // line.
        var kind = KindOfType(mission);
        // A class quest gets a plain companion. For other groups a story on the way wins over the
        // kind of the type, and with neither the companion becomes null.
        mission.CurrentCreateMission = Group == MissionGroup.ClassQuest ? new() { MissionGroup = Group } : MidStory() ?? kind;
        if (SubscribeToPlanetLoad) Missions.WatchPlanetLoad();
        mission.CurrentCreateMission?.OnStart();

        WarnOfBoss(nextMissionIsBoss);
        // Saved after OnStart, so its changes are included, and before the hub opens.
        SaveManager.Instance.SaveEverything();
        if (OpenHUB) HUBManager.OpenOrCurrent(HUBType);
        Continue();
    }

    /// <summary>
    /// Gives a companion for collect and intercept missions and null for other types. It stores the
    /// item or planet in the story flags as it goes.
    /// </summary>
    MissionCreateInfo? KindOfType(MissionInfo mission)
    {
        if (Type == MissionType.Collect)
        {
            StoryPrefs.SetString(MissionFlags.CollectItem, ItemToCollect);
            return new CollectMissionInfo
            {
                MissionGroup = MissionGroup.MainQuest,
                CollectCount = CollectCount,
                ItemToCollect = ItemToCollect,
            };
        }
        if (Type != MissionType.Intercept) return null;
        // The pattern fails for a null list as well as an empty one. Further places after the
        // first are ignored.
        if (mission.TargetLocations is not [var planet, ..])
        {
            Log.Error($"The intercept {Objective} names no planet.");
            return null;
        }
        StoryPrefs.SetString(MissionFlags.InterceptPlanet, planet.LocationName);
        StoryPrefs.SetString(MissionFlags.InterceptPlanetMain, planet.LocationName);
        return new InterceptMissionInfo { MissionGroup = MissionGroup.MainQuest };
    }

    /// <summary>
    /// Space is tested first, so with both switches on the story is played there.
    /// </summary>
    MissionCreateInfo? MidStory() =>
        activateStoryMidSpace ? new MidSpaceStoryMissionInfo { MissionGroup = Group, MidStoryMission = midTravelStory }
        : activateStoryMidPlanetary ? new MidPlanetaryStoryMissionInfo { MissionGroup = Group, MidStoryMission = midTravelStory }
        : null;
}

/// <summary>Changes place, objective or next story of a mission and leaves the rest, also its kind and its companion.</summary>
public sealed class CommandUpdateMissionLocation : ObjectiveCommand
{
    [Id<TextKeys>] public string Objective = "";
    public List<LocationInfo> TargetLocations = [];

    /// <summary>Story flags that hold the place, where it is not known beforehand.</summary>
    public string targetLocationKey = "", targetSubLocationKey = "";
    [Id<StoryIds>] public string NextMission = "";
    public MissionGroup missionGroup;
    public bool OpenHUB;

    protected override void OnEnter()
    {
        StoryManager.Instance.Reset();
        // A group without a mission is left as it is, but the command still saves, opens the hub
        // if asked and continues.
        if (Missions.GetMissionFromGroup(missionGroup) is { } mission) Update(mission);
        SaveManager.Instance.SaveEverything();
        if (OpenHUB) HUBManager.Open(HUBType);
        Continue();
    }

    /// <summary>
    /// Empty fields mean "leave as it is". A place named by a flag key wins over TargetLocations:
    /// with the key set, the list is not looked at, even if the flag itself is empty.
    /// </summary>
    void Update(MissionInfo mission)
    {
        if (targetLocationKey != "")
            mission.TargetLocations = [new(StoryPrefs.GetString(targetLocationKey) ?? "", SpotOfFlag())];
        else if (TargetLocations.Count > 0) mission.TargetLocations = [.. TargetLocations];
        if (NextMission != "") mission.NextMission = NextMission;
        // The right side is read before either property is written, so the old objective moves to
        // LastObjective before the new one takes its place.
        if (Objective != "") (mission.LastObjective, mission.CurrentObjective) = (mission.CurrentObjective, Objective);
    }

    /// <summary>Without one, the whole place counts.</summary>
    string[] SpotOfFlag() => StoryPrefs.GetString(targetSubLocationKey) is { Length: > 0 } spot ? [spot] : [];
}

/// <summary>Gives the main mission another name where a popup would spoil the scene.</summary>
public sealed class CommandRenameQuest : Command
{
    [Id<TextKeys>] public string questNameId = "";
    [Id<TextKeys>] public string questDescriptionId = "";

    public override string GetSummary() => questNameId;

    protected override void OnEnter()
    {
        // Both names are overwritten together, so an empty one would replace the current text too.
        // Without a main mission nothing changes.
        if (MissionManager.Instance.MainMission is { } mission)
            (mission.QuestNameId, mission.QuestDescriptionId) = (questNameId, questDescriptionId);
        Continue();
    }
}

/// <summary>Queues the next main mission, which the player takes from the composer.</summary>
public sealed class CommandSetNextMainMission : ObjectiveCommand
{
    [Id<StoryIds>] public string nextMission = "";
    public bool nextMissionIsBoss;
    public LocationInfo targetLocation = new();
    [Id<TextKeys>] public string objective = "OBJECTIVE_DEFAULT";
    public bool openHUB = true;

    public override string GetSummary() => "Next main mission: " + nextMission;

    protected override void OnEnter()
    {
        // An empty ID leaves both the queued and the current main mission alone; warning, hub and
        // save still follow.
        if (nextMission != "")
        {
            var next = Missions.NextMission = new(MissionInfo.DefaultName, MissionInfo.DefaultDescription);
            next.UpdateQuestObjective(MissionType.Reach, MissionGroup.MainQuest, [targetLocation],
                objective, nextMissionIsBoss, nextMission);
            // The current main mission is cleared, so the group has none until the queued one is
            // taken.
            Missions.MainMission = null;
        }
        WarnOfBoss(nextMissionIsBoss);
        if (openHUB) HUBManager.Open(HUBType);
        SaveManager.Instance.SaveEverything();
        Continue();
    }
}
