using System.Numerics;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>The ship in a star system: it flies to any node in one straight line, at one speed.</summary>
public sealed class FreeAgent : HexAgent
{
    float timer;

    /// <summary>Where the flight began.</summary>
    public Vector3 InitialPos { get; private set; }

    /// <summary>How much of the flight is done; at rest, all of it.</summary>
    public float Percentage =>
        Path is [_, var destination] && Vector3.Distance(InitialPos, PlaceOf(destination)) is > 0 and var distance
            ? timer * maxSpeed / distance
            : 1;

    public override void SetDestination(int destinationID)
    {
        if (!IsReady()) return;
        Path = [currentNodeID, destinationID];
        PathIndex = 1;
        InitialPos = Owner.Position;
        speed = maxSpeed;
        timer = 0;
        Face(PlaceOf(destinationID) - InitialPos);
        DispachTravelEvent(currentNodeID, destinationID, Status.Start);
    }

    /// <summary>There is nothing to start again: the flight goes on with the next frame.</summary>
    protected override void OnActivated() { }

    protected override void OnFrame()
    {
        if (Path is not [_, var destination] || isPaused) return;
        var part = Percentage;
        Owner.Position = Vector3.Lerp(InitialPos, PlaceOf(destination), Math.Min(1, part));
        timer += World.Clock.FrameTime;
        if (part < 1) return;
        currentNodeID = destination;
        Arrive();
    }
}
