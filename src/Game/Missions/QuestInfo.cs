namespace Orvane.Mission;

/// <summary>Under which of the hub's three mission tiles a quest is listed.</summary>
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
