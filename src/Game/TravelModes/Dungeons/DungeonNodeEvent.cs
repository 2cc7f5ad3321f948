using Engine.Content;
using Engine.Scene;
using Engine.Time;

namespace Orvane.DungeonTravel;

/// <summary>What happens in a room in the place of the die.</summary>
public abstract class DungeonNodeEvent : Component
{
    public abstract void OnStartEvent();
}

/// <summary>The boss. It shows itself a moment after its room; entering ends the dungeon and lets the mission's story go on.</summary>
public sealed class PlanetMissionBossBattle : DungeonNodeEvent, IAuthoredComponent
{
    const float SecondsHidden = 1, PopSeconds = .35f;

    static MissionInfo? Mission => MissionManager.Instance.GetMissionByPriority();

    public override void OnStartEvent()
    {
        if (!IsActive) return;
        GameManager.Instance.EndActiveManager();
        StoryManager.Instance.StartScriptSkein(Mission?.NextMission ?? "", keepNPC: true);
        if (!StoryManager.Instance.HasStoryPlaying && GameManager.Instance.ActiveManager == null)
            DungeonTravelManager.Instance.OnCloseDungeon();
    }

    /// <summary>Without a mission there is nobody to wait for, and the room is like any other.</summary>
    protected override void OnBegin()
    {
        if (Mission == null) Owner.Active = false;
        else CallLater(ShowFigure, SecondsHidden);
    }

    void ShowFigure()
    {
        foreach (var figure in Owner.Children)
        {
            figure.Active = true;
            figure.ScaleTo(1, PopSeconds).From(.2f).Eased(Eases.OutBack);
        }
    }
}
