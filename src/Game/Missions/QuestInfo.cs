namespace Orvane.Mission;

/// <summary>The hub's three mission tiles, under which quests are listed.</summary>
public enum QuestType { MainQuest, SideQuest, ClassQuest }

/// <summary>A mission with the keys of the name and the description under which it is listed.</summary>
public sealed record QuestInfo(string QuestNameId, string QuestDescriptionId, MissionInfo Mission)
{
    public QuestType Type => Mission.Group switch
    {
        MissionGroup.SideQuest => QuestType.SideQuest,
        MissionGroup.ClassQuest => QuestType.ClassQuest,
        _ => QuestType.MainQuest,
    };
}
