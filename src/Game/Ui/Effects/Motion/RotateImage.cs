using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>Turns by half a round, again and again: for what looks the same upside down, such as a fan or a waiting sign.</summary>
public sealed class RotateImage : Component, IAuthoredComponent
{
    public float time = 2;

    float startAngle;

    protected override void OnActivated()
    {
        Tweens.Stop(Owner);
        startAngle = Owner.Angle;
        Owner.TurnTo(180, time).Repeat();
    }

    protected override void OnDeactivated()
    {
        Tweens.Stop(Owner);
        Owner.Angle = startAngle;       // or every later round would only be the rest of this one
    }
}
