using Engine.Scene;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Moves a picture by an animation: the game sets switches, and the figure finds its way from state to state.</summary>
public sealed class Animator : Component
{
    readonly Dictionary<string, float> switches = [];
    LayerPlayer[] layers = [];
    Animation? animation;

    /// <summary>A new one begins in its first state. The switches stay as they are.</summary>
    public Animation? Animation
    {
        get => animation;
        set
        {
            animation = value;
            Restart();
        }
    }

    /// <summary>Who is moved: the picture on the same object, unless somebody names another.</summary>
    public PictureView? View { get; set; }

    public float Speed { get; set; } = 1;

    /// <summary>A movement has come to a point at which something must happen: the blow lands, the shot leaves.</summary>
    public Signal<string> EventReached { get; } = new();

    /// <summary>The name of a state that has just begun.</summary>
    public Signal<string> Entered { get; } = new();

    /// <summary>Sets a trigger, which stays set until a transition consumes it.</summary>
    public void SetTrigger(string trigger) => switches[trigger] = 1;
    public void ResetTrigger(string trigger) => switches[trigger] = 0;
    public void Set(string flag, bool value) => switches[flag] = value ? 1 : 0;
    public void Set(string number, float value) => switches[number] = value;

    /// <summary>Whether a flag is set, or a trigger still waits to be used.</summary>
    public bool IsSet(string name) => Number(name) != 0;
    public float Number(string name) => switches.GetValueOrDefault(name);

    /// <summary>What a layer, usually the main one, is doing, and how much of it is done; every round of a loop counts for 1.</summary>
    public (string State, float Progress) CurrentState(int layer = 0) => layer < layers.Length ? layers[layer].CurrentState : ("", 0);

    /// <summary>Begins a state at once, whatever the switches say.</summary>
    public void Play(string state, int layer = 0) => layers[layer].Enter(state, fade: 0);

    public void Restart()
    {
        layers = [.. animation?.Layers.Select(layer => new LayerPlayer(this, layer)) ?? []];
        if (IsActive) Step(0);
    }

    protected override void OnCreate() => View ??= (Owner as PictureNode)?.View;

    protected override void OnActivated()
    {
        World.Get<Animators>().Add(this);
        Restart();
    }

    protected override void OnDeactivated() => World.Get<Animators>().Remove(this);

    internal void Step(float seconds)
    {
        if (animation == null) return;
        foreach (var layer in layers) layer.Step(seconds * Speed);
        if (View == null || animation == null) return;      // without a picture it is a plain state machine

        View.Pose.Tint = SKColors.White;
        foreach (var group in animation.Layers.SelectMany(layer => layer.Switched)) View.Pose[group].Shown = null;
        foreach (var layer in layers.Reverse()) layer.Apply(View.Pose);
    }

    internal bool Allows(Transition transition) =>
        transition.When.All(condition => condition.Holds(Number(condition.Switch)));

    /// <summary>Triggers that led somewhere are used up.</summary>
    internal void ConsumeTriggers(Transition transition)
    {
        foreach (var condition in transition.When)
            if (animation!.Switches.Any(known => known.Name == condition.Switch && known.Kind == SwitchKind.Trigger))
                ResetTrigger(condition.Switch);
    }
}

/// <summary>Lets all figures move on, after tweens and before the picture.</summary>
sealed class Animators : WorldService
{
    readonly List<Animator> active = [];

    public void Add(Animator animator) => active.Add(animator);
    public void Remove(Animator animator) => active.Remove(animator);

    protected override void OnJoined() => World.At(Stage.Animation, () =>
    {
        foreach (var animator in active.ToArray())
            if (animator.IsActive && animator.Alive) animator.Step(World.Clock.FrameTime);
    });
}
