/*
 * Moves the party one room per step. FollowPath advances the path, announces the step and waits
 * for Walk, which shifts the object. Both compare their array with Path after waiting, so a
 * replaced path ends without arrival.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>The party in a dungeon: it walks from room to room, and only through those in which it has been.</summary>
public sealed class DungeonAgent(IReadOnlySet<int> visitedNodes) : SteppingAgent(seconds: 1, visitedNodes)
{
    /// <summary>Starts an animation of every figure of the party.</summary>
    public void SetTrigger(string id)
    {
        foreach (var animator in Owner.GetAllBelow<Animator>())
            if (animator.IsActive) animator.SetTrigger(id);
    }

    protected override IEnumerator<Wait> FollowPath(int[] path)
    {
        // Restarting holds only during OnActivated, so it is read before any wait.
        if (Restarting) yield return Wait.For(Walk(path));
        while (Path == path && NewDestination < 0 && PathIndex < path.Length - 1)
        {
            var before = Advance();
            // On path 4, 5, 6 from rest, before and LastNodeID are 4 and 4 (Start), then 4 and 5
            // (Move).
            DispachTravelEvent(LastNodeID, currentNodeID, before == LastNodeID ? Status.Start : Status.Move);
            SetTrigger("Play");
            yield return Wait.For(Walk(path));
        }
        if (Path != path) yield break;

        Arrive();
        var queued = NewDestination;
        // Left set, it would end the next path's loop before its first step.
        NewDestination = -1;
        if (queued >= 0 && !isPaused && Owner.ActiveInTree) SetDestination(queued);
    }

    IEnumerator<Wait> Walk(int[] path)
    {
        var origin = Owner.Position;
        var way = PlaceOf(currentNodeID) - Owner.Position;
        Face(way);
        for (var passed = 0f; passed < Time;)
        {
            yield return Wait.Frame;
            if (Path != path) yield break;
            // A pause stops progress mid-step; the cap keeps the fraction at most 1.
            if (!isPaused) passed = Math.Min(Time, passed + World.Clock.FrameTime);
            Owner.Position = origin + way * Curve(passed / Time);
        }
    }
}
