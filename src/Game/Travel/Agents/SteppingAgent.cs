using Engine.Time;

namespace Orvane.TravelSystem;

/// <summary>Goes from node to node, each step in the same time. A destination chosen on the way is taken up at the next node.</summary>
/// <param name="through">When given, its ways lead through these nodes only.</param>
public abstract class SteppingAgent(float seconds, IReadOnlySet<int>? through = null) : HexAgent
{
    /// <summary>Seconds from one node to the next.</summary>
    public float Time { get; init; } = seconds;
    public Ease Curve { get; init; } = Eases.InOutSine;

    /// <summary>The destination that waits for the end of this step, or -1.</summary>
    protected int NewDestination { get; set; } = -1;

    public override void SetDestination(int destinationID)
    {
        if (!IsReady() || (destinationID == LastNodeID && !Restarting)) return;
        NewDestination = hasPath && !Restarting ? destinationID : -1;
        if (NewDestination < 0) SetOff(destinationID, through);
    }

    public override void Stop()
    {
        NewDestination = -1;
        base.Stop();
    }
}
