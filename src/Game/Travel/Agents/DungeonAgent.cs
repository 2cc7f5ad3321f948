using Engine.Drawing;
using Engine.Scene;
using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>The party in a dungeon: it walks from room to room, and only through those in which it has been.</summary>
public sealed class DungeonAgent(IReadOnlySet<int> visitedNodes) : HexAgent
{
    int newDestination = -1;

    /// <summary>Seconds from one room to the next.</summary>
    public float Time { get; init; } = 1;
    public Ease Curve { get; init; } = Eases.InOutSine;

    /// <summary>A destination chosen on the way stops the party in the next room, from where it sets off again.</summary>
    public override void SetDestination(int destinationID)
    {
        if (!IsReady() || (destinationID == LastNodeID && !Restarting)) return;
        newDestination = hasPath && !Restarting ? destinationID : -1;
        if (newDestination < 0) SetOff(destinationID, visitedNodes);
    }

    public override void Stop()
    {
        newDestination = -1;
        base.Stop();
    }

    /// <summary>For every figure of the party.</summary>
    public void SetTrigger(string id)
    {
        foreach (var animator in Owner.GetAllBelow<Animator>())
            if (animator.IsActive) animator.SetTrigger(id);
    }

    protected override IEnumerator<Wait> FollowPath(int[] path)
    {
        if (Restarting) yield return Wait.For(Walk(path));
        while (Path == path && newDestination < 0 && PathIndex < path.Length - 1)
        {
            var before = Advance();
            DispachTravelEvent(LastNodeID, currentNodeID, before == LastNodeID ? Status.Start : Status.Move);
            SetTrigger("Play");
            yield return Wait.For(Walk(path));
        }
        if (Path != path) yield break;

        Arrive();
        var queued = newDestination;
        newDestination = -1;
        if (queued >= 0 && !isPaused && Owner.ActiveInTree) SetDestination(queued);
    }

    IEnumerator<Wait> Walk(int[] path)
    {
        var (origin, way) = (Owner.Position, PlaceOf(currentNodeID) - Owner.Position);
        Face(way);
        for (var passed = 0f; passed < Time;)
        {
            yield return Wait.Frame;
            if (Path != path) yield break;
            if (!isPaused) passed = Math.Min(Time, passed + World.Clock.FrameTime);
            Owner.Position = origin + way * Curve(passed / Time);
        }
    }
}
