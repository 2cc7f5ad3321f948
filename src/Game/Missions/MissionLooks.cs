using SkiaSharp;

namespace Orvane.Mission;

/// <summary>Each kind of mission has one colour and one sign, in the hub and on the maps.</summary>
public static class MissionLooks
{
    public static SKColor Colour(this MissionGroup group) => group switch
    {
        MissionGroup.SideQuest => Theme.Harm,
        MissionGroup.ClassQuest => Theme.SensesAttribute,
        _ => Theme.Choice,
    };

    public static string Sign(this MissionGroup group) => group switch
    {
        MissionGroup.SideQuest => Signs.OfAction("missionside"),
        MissionGroup.ClassQuest => Signs.OfAction("missionclass"),
        _ => Signs.Mission,
    };
}
