/*
 * Offers a story to a journey through space or across a planet by putting PlayStory into the
 * manager's NextMidStory. The space kind does so as it connects; the planet kind decides anew at
 * each OnUpdateMission, by whether the map has a place to which a mission leads. PlayStory marks
 * the story as played, disconnects, saves and starts the script.
 */
using Engine.Scene;

namespace Orvane.Mission;

/// <summary>A story that breaks into a journey, once.</summary>
public abstract class MidStoryMissionInfo : MissionCreateInfo
{
    public string? MidStoryMission { get; set; }
    public bool StoryAlreadyPlayed { get; set; }

    /// <param name="onEnd">Lets the journey go on.</param>
    public void PlayStory(Action onEnd)
    {
        // Set before the save, so that a game continued from it does not offer the story again.
        StoryAlreadyPlayed = true;
        Disconnect();
        SaveManager.Instance.Save(SaveCategory.Campaign);
        StoryManager.Instance.StartScriptSkein(MidStoryMission ?? "", onFinish: onEnd, keepNPC: true);
    }
}

/// <summary>A story on the way through space.</summary>
public sealed class MidSpaceStoryMissionInfo : MidStoryMissionInfo
{
    public override void Disconnect() => SpaceTravelManager.Instance.NextMidStory -= PlayStory;

    protected override void Connect()
    {
        if (!StoryAlreadyPlayed) SpaceTravelManager.Instance.NextMidStory = PlayStory;
    }
}

/// <summary>A story on the way across a planet on which some mission has a place to go to.</summary>
public sealed class MidPlanetaryStoryMissionInfo : MidStoryMissionInfo
{
    static PlanetaryTravelManager Planet => PlanetaryTravelManager.Instance;

    public override void Disconnect()
    {
        Planet.OnUpdateMission.Remove(CheckStartMission);
        Planet.NextMidStory -= PlayStory;
    }

    protected override void Connect() => Planet.OnUpdateMission.Add(CheckStartMission);

    void CheckStartMission()
    {
        if (StoryAlreadyPlayed) return;
        var missions = MissionManager.Instance;
        var planet = Planet.HexGenerator.CurrentModuleID;
        var leadsAboard = missions.GetMissionByPriority()?.HasLocation(HUBManager.Bridge) == true;
        // A mission with a place here counts only if the first of its spots has a gate, so an
        // empty list never does. One without counts if the mission of highest priority leads to
        // the bridge and the spaceport has a gate.
        var hasDestination = missions.GetAllMissions().Any(mission => mission.GetLocation(planet) is { } target
            ? target.SubLocationNames is [var spot, ..] && Planet.GetGate(spot) != null
            : leadsAboard && Planet.GetGate(LandingRules.SpaceportOf(planet)) != null);
        Log.Info("[MidStoryMissionInfo].CheckStartMission() " + (hasDestination ? "Registered" : "Could't find the destination id."));
        Planet.NextMidStory = hasDestination ? PlayStory : null;
    }
}
