using System.Numerics;
using Engine.Scene;
using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>The ship on a planet: it hops from node to node.</summary>
public sealed class TweenAgent() : SteppingAgent(seconds: 2)
{
    /// <summary>The first hop waits until the circling model is this close to its node again.</summary>
    const float FirstNodeDistance = 0.7f;

    /// <summary>How much of this hop is done; none before the first.</summary>
    public float Percentage { get; private set; }

    /// <summary>Asked at every node but the last. One "no" ends the way there.</summary>
    public Vote<TweenAgent> CanMove { get; } = new();

    RotateAroundPlanet? Orbit => Owner.GetBelow<RotateAroundPlanet>();

    public bool ProcessCanMove() => CanMove.AllAgree(this);

    public override void Stop()
    {
        Rest();
        base.Stop();
    }

    protected override IEnumerator<Wait> FollowPath(int[] path)
    {
        if (!Restarting && path.Length > 1)
        {
            DispachTravelEvent(LastNodeID, path[1], Status.Start);
            while (Path == path && Orbit is { } orbit && Vector3.Distance(orbit.Place, Owner.Position) > FirstNodeDistance)
                yield return Wait.Frame;
        }

        while (Path == path)
        {
            yield return Wait.For(Hop(path));
            if (Path != path) yield break;
            var isAtStart = LastNodeID == currentNodeID;
            if ((NewDestination >= 0 && !isAtStart) || PathIndex == path.Length - 1 || !ProcessCanMove()) break;
            if (Path != path) yield break;
            Advance();
            Percentage = 0;
            if (!isAtStart) DispachTravelEvent(LastNodeID, currentNodeID, Status.Move);
        }
        if (Path != path) yield break;

        var queued = NewDestination;
        Rest();
        Arrive();
        if (queued >= 0 && Owner.ActiveInTree) SetDestination(queued);
    }

    /// <summary>Hops to the current node. What is left of a hop that was cut short takes its part of the time.</summary>
    IEnumerator<Wait> Hop(int[] path)
    {
        var origin = Owner.Position;
        var way = PlaceOf(currentNodeID) - Owner.Position;
        var left = Math.Min(1, way.Length() / HexLayout.Distance);
        if (left < 0.001f) yield break;
        Face(way);
        Orbit?.RotateToDirection = way;

        for (var passed = 0f; passed < left;)
        {
            yield return Wait.Frame;
            if (Path != path) yield break;
            speed = isPaused ? 0 : maxSpeed;
            if (isPaused) continue;
            passed = Math.Min(left, passed + World.Clock.FrameTime / Time);
            Percentage = 1 - left + passed;
            Owner.Position = origin + way * Curve(passed / left);
            if (Orbit is { } orbit) orbit.SpeedModifier = Math.Min(100, orbit.SpeedModifier + World.Clock.FrameTime * 20);
        }
    }

    void Rest()
    {
        Percentage = 0;
        if (Orbit is { } orbit) (orbit.RotateToDirection, orbit.SpeedModifier) = (Vector3.Zero, 1);
    }
}
