using System.Numerics;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.SpaceTravel;

/// <summary>The point that the view comes back to: it trails the ship, or for a while something else. It also works the zoom.</summary>
public sealed class Follower(Camera camera, SceneObject spaceshipTransform) : Component
{
    /// <summary>Map units from the middle of the view to its upper edge, at the usual distance.</summary>
    public const float MinZoom = 7, MaxZoom = 25;

    const float Speed = 3, ZoomPerWheelStep = 2, ZoomSpeed = 14;

    Sequence? tour;
    float shownZoom = MaxZoom;

    /// <summary>What the camera is gliding to.</summary>
    public float Zoom { get; set => field = Math.Clamp(value, MinZoom, MaxZoom); } = MaxZoom;

    /// <summary>How many times farther off than usual the view is, for a large map.</summary>
    public float Distance { get; set; } = 1;

    /// <summary>Canvas units a map unit, at the usual distance.</summary>
    public float MapUnit => camera.Zoom * camera.HalfHeight / MaxZoom;

    public SceneObject SpaceshipTransform => spaceshipTransform;

    /// <summary>When that is gone, it is the ship again.</summary>
    public SceneObject TargetTransform
    {
        get => field is { Alive: true } ? field : spaceshipTransform;
        set;
    }

    public void FollowTarget(SceneObject target) => TargetTransform = target;

    public void FollowTarget(SceneObject target, float time) => FollowTargets([target], time);

    public void StopFollowTarget() => TargetTransform = spaceshipTransform;

    /// <summary>Visits one after the other, all of them within that time, and comes back to the ship.</summary>
    public void FollowTargets(SceneObject[] targets, float time)
    {
        StopFollowTargets();
        tour = Run(FollowTargetsUpdate(targets, time));
    }

    public void StopFollowTargets()
    {
        tour?.Stop();
        StopFollowTarget();
    }

    protected override void OnDeactivated() => StopFollowTargets();

    protected override void OnFrame()
    {
        var seconds = World.Clock.FrameTime;
        Owner.Position = Vector3.Lerp(Owner.Position, TargetTransform.WorldPosition, Math.Min(1, seconds * Speed));

        if (SpaceTravelUI.Instance.TakesInput && World.Get<Pointer>().IsOver(camera))
            Zoom -= World.Get<Input>().Wheel * ZoomPerWheelStep;
        shownZoom = Math.Abs(Zoom - shownZoom) < .02f ? Zoom : float.Lerp(shownZoom, Zoom, Math.Min(1, seconds * ZoomSpeed));
        camera.HalfHeight = shownZoom * Distance;
    }

    IEnumerator<Wait> FollowTargetsUpdate(SceneObject[] targets, float time)
    {
        yield return Wait.Frame;
        foreach (var target in targets)
        {
            TargetTransform = target;
            yield return Wait.Seconds(time / targets.Length);
        }
        StopFollowTarget();
    }
}
