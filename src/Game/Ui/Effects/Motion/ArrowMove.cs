using System.Numerics;
using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>Lets an arrow bob above the place that it had when it was switched on.</summary>
public sealed class ArrowMove : Component, IAuthoredComponent
{
    const float Rise = 3, Seconds = .4f;

    Vector3 origin;

    /// <summary>Whether that is another place than the one it bobs above.</summary>
    public bool CheckPosition(Vector2 newPosition) => newPosition != new Vector2(origin.X, origin.Y);

    protected override void OnActivated()
    {
        origin = Owner.Position;
        Tweens.Stop(Owner);
        Owner.MoveBy(new(0, Rise, 0), Seconds).Eased(Eases.OutQuint).ThereAndBack().Repeat();
    }

    protected override void OnDeactivated()
    {
        Tweens.Stop(Owner);
        Owner.Position = origin;
    }
}
