using SkiaSharp;

namespace Orvane.Mission;

/// <summary>Each kind of mission has one colour, in the hub and on the maps.</summary>
public static class MissionColours
{
    public static SKColor Colour(this MissionGroup group) => group switch
    {
        MissionGroup.SideQuest => Theme.Harm,
        MissionGroup.ClassQuest => Theme.SensesAttribute,
        _ => Theme.Choice,
    };
}
