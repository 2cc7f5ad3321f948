using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>Swings about its own zero point: washing on a line, a sign, a waving arm.</summary>
public sealed class PropSwing : Component, IAuthoredComponent
{
    /// <summary>Degrees to either side, and the seconds from one side to the other. It begins on the side of the angle's sign.</summary>
    public float angle = 5, time = 2;

    protected override void OnActivated()
    {
        Owner.Angle = angle;
        Owner.TurnTo(-angle, time).Eased(Eases.InOutSine).ThereAndBack().Repeat();
    }

    protected override void OnDeactivated() => Tweens.Stop(Owner);
}
