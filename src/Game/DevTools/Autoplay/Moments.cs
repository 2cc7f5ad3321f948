using Engine.Storage;

namespace Orvane.DevTools.Autoplay;

/// <summary>A game as it was saved, and what its player knew.</summary>
/// <param name="Story">The one that was being told, if any was.</param>
/// <param name="IsOnTheWay">On a map, where nobody goes the same way twice.</param>
/// <param name="Fights">So many were won up to then, and <paramref name="Deeds"/> counts the stories, too.</param>
sealed record SavedMoment(
    NewFile[] Files, Memories Memories, string Story, bool IsOnTheWay, int Fights, int Deeds, MissionSteps Steps, double Seconds,
    string Where)
{
    /// <summary>To be compared with itself: as soon as the party can act, all has to be as it was.</summary>
    public RestingPoint AsItWas() => new(new(Files), Fights, null, Steps, Seconds);
}

/// <summary>Where the party can act again, with everything that it has by then.</summary>
/// <param name="Place">None where any will do.</param>
sealed record RestingPoint(Books Books, int Fights, string? Place, MissionSteps Steps, double Seconds)
{
    public static string Here =>
        GameManager.Instance is { SlotData: not null } game ? $"{game.CurrentGateId}/{game.CurrentCityId}" : "no campaign";

    /// <summary>The party can act, and nothing waits to be saved.</summary>
    public static bool IsReached => SaveManager.Instance.Slot != SlotGameData.None
        && HUBManager.Instance.UI.IsOpen && !SaveManager.Instance.IsWaiting;
}

/// <summary>What each mission asks for.</summary>
public readonly record struct MissionSteps(string? Main, string? Class, string? Side)
{
    public static MissionSteps Now => new(
        Missions.MainMission?.CurrentObjective, Missions.ClassMission?.CurrentObjective, Missions.SideMission?.CurrentObjective);

    static MissionManager Missions => MissionManager.Instance;
}
