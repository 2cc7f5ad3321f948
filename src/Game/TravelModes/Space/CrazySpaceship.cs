/*
 * Shakes the ship's model on every leg of a flight, then hands over to the main quest's story. The
 * agent's travel reports count the legs, and its question whether it may move on is where the
 * flight is cut short. A flight that finishes first starts the story too.
 */
using System.Numerics;
using Engine.Scene;
using Engine.Time;

namespace Orvane.SpaceTravel;

/// <summary>
/// While a story flag says so, the ship shakes wildly on its way,
/// and the main mission's story takes over where it stops.
/// </summary>
public sealed class CrazySpaceship(HexAgent agent) : Component
{
    const float ShakeSeconds = 1, Wildness = 2;

    bool doCrazyship, isStart;
    int steps;

    SceneObject? Model => Owner.GetBelow<ShipModel>();

    protected override void OnActivated()
    {
        steps = 0;
        // Kept in a field, so that deactivation undoes just what activation did, even if the flag
        // has changed meanwhile.
        doCrazyship = StoryPrefs.GetBool(TravelFlags.CrazyShip);
        if (!doCrazyship) return;
        agent.onTravelUpdate.Add(OnTravelUpdate);
        SpaceTravelManager.Instance.EventsEnabled = false;
        (agent as TweenAgent)?.CanMove.Add(CanMove);
    }

    protected override void OnDeactivated()
    {
        if (!doCrazyship) return;
        agent.onTravelUpdate.Remove(OnTravelUpdate);
        SpaceTravelManager.Instance.EventsEnabled = true;
        (agent as TweenAgent)?.CanMove.Remove(CanMove);
    }

    void OnTravelUpdate(int currentNodeID, int destinationNodeID, HexAgent.Status status)
    {
        isStart = status == HexAgent.Status.Start;
        if (status == HexAgent.Status.Finish && steps > 0) GoToNextStory();
        if (status is not (HexAgent.Status.Start or HexAgent.Status.Move)) return;
        steps++;
        Model?.MoveTo(new(Jolt(), Jolt(), Jolt()), ShakeSeconds).From(Vector3.Zero).Eased(Eases.Shake);
    }

    float Jolt() => World.Sparkle.Float(-Wildness, Wildness);

    bool CanMove(TweenAgent _)
    {
        // After Start, steps is 1 and isStart true, so the ship may go; after Move, isStart is
        // false, and the next question starts the story and refuses.
        if (isStart || steps < 1) return true;
        GoToNextStory();
        return false;
    }

    void GoToNextStory()
    {
        // Cleared first, so that a Finish reported after a refused move finds 0 steps and doesn't
        // start the story again.
        steps = 0;
        if (MissionManager.Instance.GetMissionFromGroup(MissionGroup.MainQuest) is { } mission)
            MissionManager.Instance.StartMissionStory(mission);
    }
}
