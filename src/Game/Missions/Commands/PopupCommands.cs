using Engine.Content;
using Engine.Flow;

namespace Orvane.Mission;

/// <summary>A command that shows a mission popup. The story waits until that is closed, and the loot window after it.</summary>
public abstract class MissionPopupCommand : Command
{
    protected static MissionManager Missions => MissionManager.Instance;
    protected static MissionStartManager Popup => MissionStartManager.Instance;

    /// <summary>What the story has paid on its way to this popup.</summary>
    protected StoryPayments Paid => StoryPayments.Of(this);

    protected sealed override void OnEnter()
    {
        StoryManager.Instance.Reset();
        Popup.Items = [];
        Popup.OnCloseAction.Add(OnClosed);
        Announce();
        Paid.Clear();
    }

    /// <summary>Does the command's work, and opens one of the popups.</summary>
    protected abstract void Announce();

    protected virtual void OnClosed() => Continue();

    /// <summary>
    /// What the story has paid on its way to this popup, and what the mission adds, so that the popup agrees with the medal on the
    /// status bar. The small amount that comes with every step is not told alone.
    /// </summary>
    protected int ReputationToTell(int withTheStep)
    {
        return Paid.Reputation <= 0 ? 0 : WithBonus(Paid.Reputation) + WithBonus(withTheStep);

        static int WithBonus(int reputation) => ReputationRules.Changed(0, reputation, GameManager.Instance.PerkStats.ReputationBonus);
    }

    /// <summary>What the story has given all heroes together on its way to this popup.</summary>
    protected int ExperiencePaid => Paid.Experience * CharacterManager.Instance.MainCharacters.Count;

    protected static void Report(string eventName, string? mission, MissionGroup group) => AnalyticsManager.SendAnalytics(
        eventName, new() { ["mission"] = mission ?? "", ["missionGroup"] = group.ToString() }, sendPlaytime: true);
}

/// <summary>Begins a mission, or without override gives the most important one a new name.</summary>
public sealed class CommandStartQuest : MissionPopupCommand
{
    public MissionGroup missionGroup;
    [Id<TextKeys>] public string questNameId = "";
    [Id<TextKeys>] public string questDescriptionId = "";
    public bool overrideMissionInfo = true;

    public override string GetSummary() => questNameId;

    protected override void Announce()
    {
        if (overrideMissionInfo) Missions.SetMissionByGroup(missionGroup, Begin());
        else if (Missions.GetMissionByPriority() is { } mission)
            (mission.QuestNameId, mission.QuestDescriptionId) = (questNameId, questDescriptionId);
        (Popup.TotalXP, Popup.Reputation) = (ExperiencePaid, ReputationToTell(0));
        Popup.StartMission(missionGroup);
        Report("missionStart", questNameId, missionGroup);
    }

    /// <summary>The story marks the first objective only after the popup, which tells it all the same.</summary>
    MissionInfo Begin() => new(questNameId, questDescriptionId)
    {
        Group = missionGroup,
        CurrentObjective = ParentBlock.Commands.Skip(Index + 1).OfType<CommandSkeinMissionVariables>()
            .FirstOrDefault(next => next.Group == missionGroup)?.Objective,
    };
}

/// <summary>Shows that an objective is done and what the next one is, and pays a little for it.</summary>
public sealed class CommandUpdateQuest : MissionPopupCommand, IPays
{
    public bool noXP;
    public MissionGroup missionGroup;
    public bool OpenHUB;
    public HUB HUBType = HUB.Land;

    protected override void Announce()
    {
        Popup.TotalXP = ExperiencePaid + (noXP ? 0 : CharacterManager.Instance.GiveQuestXP(MissionRules.StepExperience, quest: false));
        Popup.Reputation = ReputationToTell(GameFormulas.REPUTATION_QUEST_UPDATE);
        Popup.UpdateMission(missionGroup);
        Missions.GetMissionFromGroup(missionGroup)?.CurrentCreateMission?.OnEnd();
        ReputationManager.Instance.UpdateReputation(GameFormulas.REPUTATION_QUEST_UPDATE, showVisualUpdate: false);
    }

    protected override void OnClosed()
    {
        if (OpenHUB) HUBManager.OpenOrCurrent(HUBType);
        Continue();
    }
}

/// <summary>Pays for a mission. A main mission keeps its slot until the next one is marked or queued; the others are gone.</summary>
public sealed class CommandEndQuest : MissionPopupCommand, IPays
{
    public MissionGroup missionGroup;

    /// <summary>One entry for each piece.</summary>
    [Id<ItemIds>] public string[] items = [];

    protected override void Announce()
    {
        Popup.TotalXP = Popup.Gold = Popup.Reputation = 0;
        Popup.CompleteQuestName = null;
        if (Missions.GetMissionFromGroup(missionGroup) is { } mission) Finish(mission);
        Popup.Items = [.. LootManager.ItemIdToItemInfo(items)];
        Popup.CompleteMission(missionGroup);
        SaveManager.Instance.SaveEverything();
    }

    void Finish(MissionInfo mission)
    {
        var reward = MissionRules.RewardFor(mission.Group, mission.Type);
        Popup.CompleteQuestName = mission.QuestNameId;
        if (mission.Group == MissionGroup.SideQuest) PaySideMission(reward);
        else Popup.TotalXP = ExperiencePaid + CharacterManager.Instance.GiveQuestXP(reward.Experience, quest: false);
        if (mission.Group == MissionGroup.MainQuest)
        {
            Popup.Reputation = ReputationToTell(GameFormulas.REPUTATION_QUEST_COMPLETE);
            ReputationManager.Instance.UpdateReputation(GameFormulas.REPUTATION_QUEST_COMPLETE, showVisualUpdate: false);
        }
        if (mission.Group == MissionGroup.ClassQuest) MissionCreateManager.Instance.ClearClassMission();
        CountKind(reward);

        var credits = MissionRules.Credits(reward, GameManager.Instance.PerkStats.MissionCreditBonus);
        InventoryManager.Instance.UpdateCredits(credits, showVisualUpdate: false);
        Popup.Gold = credits + Paid.Credits;
        if (mission.Group == MissionGroup.MainQuest) mission.CurrentCreateMission?.OnEnd();
        else Missions.EndMission(mission);
        Report("missionEnd", mission.QuestNameId, mission.Group);
    }

    static void PaySideMission(MissionReward reward)
    {
        AchievementsManager.Instance.UpdateAchievementValue("allmylove", 1);
        CharacterManager.Instance.GiveXP(reward.Experience, distribute: true, quest: false);
        Popup.TotalXP = reward.Experience;
        Popup.Reputation = ReputationManager.Instance.UpdateReputation(
            MissionCreateManager.Instance.UpdateReputation(), showVisualUpdate: false);
    }

    /// <summary>One mission of every kind is an achievement.</summary>
    static void CountKind(MissionReward reward)
    {
        var achievements = AchievementsManager.Instance;
        if (reward.ProgressKey != null) achievements.ProgressPrefs[reward.ProgressKey] = 1;
        if (MissionRules.ProgressKeys.All(achievements.ProgressPrefs.ContainsKey))
            achievements.UpdateAchievementValue("tantonarmyknife", -1);
    }
}
