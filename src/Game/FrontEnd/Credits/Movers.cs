using System.Numerics;
using Engine.Scene;

/// <summary>Moves its object steadily along its own axes, in units a second.</summary>
public class BasicMovement : Component
{
    public float velocityX, velocityY;

    protected Vector3 Velocity { get; set; }

    protected override void OnBegin() => Velocity = new(velocityX, velocityY, 0);

    protected override void OnFrame() =>
        Owner.Position += Vector3.Transform(Velocity * World.Clock.FrameTime,
            Matrix4x4.CreateRotationZ(float.DegreesToRadians(Owner.Angle)));
}

/// <summary>On anything but a text this is the end marker: it stops at the middle line, and closes the credits.</summary>
public sealed class BasicMovementShmup : BasicMovement
{
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Owner is Label || Owner.Position.Y < 0) return;
        Enabled = false;
        CreditsManager.Instance.Close();
    }
}

/// <summary>Knows where the last screen of the credits is.</summary>
public sealed class EndIncrement : Singleton<EndIncrement>
{
    public SceneObject? TheEndScreenContainer { get; init; }
}
