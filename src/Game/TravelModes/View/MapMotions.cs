using System.Numerics;
using Engine.Audio;
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Orvane.SpaceTravel;

/// <summary>Turns its object round the upright axis, so that what is below it goes round in circles.</summary>
public sealed class ParentRotate : Component, IAuthoredComponent
{
    /// <summary>Degrees a second.</summary>
    public float angle = 30;

    protected override void OnFrame() =>
        Owner.Rotation = Owner.Rotation with { Y = (Owner.Rotation.Y + angle * World.Clock.FrameTime) % 360 };
}

/// <summary>Goes part of the way with the camera, and so seems to be far behind the map.</summary>
public sealed class ParallaxBackground : Component, IAuthoredComponent
{
    public float amount = 0.5f;

    Vector3 home;

    protected override void OnBegin() => home = Owner.Position;

    /// <summary>What keeps its size must not drift further when the camera comes closer.</summary>
    protected override void OnLateFrame()
    {
        if (Owner.GetBelow<Billboard>() is not { Camera: { } camera } seen) return;
        var behind = (camera.Focus - home) * (1 - amount);
        Owner.Position = camera.Focus - (seen.KeepsSize ? behind / camera.Magnification : behind);
    }
}

/// <summary>Keeps its object where another one is.</summary>
public sealed class FollowTransform(SceneObject target) : Component
{
    protected override void OnLateFrame() => Owner.WorldPosition = target.WorldPosition;
}

/// <summary>A place that leads to another map is twice as large as one that is only landed on.</summary>
public sealed class PlanetSize : Component, IAuthoredComponent
{
    protected override void OnBegin()
    {
        if (Owner.Get<ModuleGate>()?.NextModule != null) Owner.Scale *= 2;
    }
}

/// <summary>Counts a number of the animation on its object up while that is in one state, so that it can leave it after a time.</summary>
public sealed class AddFloatParameter : Component, IAuthoredComponent
{
    public string state = "", floatParameter = "";
    public float operand = 1;
    public bool perSeconds;

    protected override void OnFrame()
    {
        if (Owner.Get<Animator>() is { } animator && animator.CurrentState().State == state)
            animator.Set(floatParameter, animator.Number(floatParameter) + operand * (perSeconds ? World.Clock.FrameTime : 1));
    }
}

/// <summary>Starts a playlist whenever its object is shown.</summary>
public sealed class PlayMusic : Component, IAuthoredComponent
{
    [Id<PlaylistIds>] public string musicId = "";

    protected override void OnActivated() => AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.IdleTravel, musicId);
}
