/*
 * Runs one layer for its Animator, which calls Step on each layer and then, if there is a picture,
 * Apply. Step moves time on, raises the events passed and takes at most one transition; Apply
 * writes the pose and remembers it in transforms. Enter copies that memory into left, from where
 * the new state fades in.
 */
using Engine.Scene;

namespace Engine.Drawing;

/// <summary>One layer of an animation while it runs: the state it is in, and the pose it comes from.</summary>
sealed class LayerPlayer
{
    readonly Animator animator;
    readonly AnimationLayer layer;
    readonly Dictionary<string, LimbTransform> transforms;

    AnimationState state;
    Dictionary<string, LimbTransform> left = [];
    /// <summary>
    /// Time runs on through loops without wrapping; heard is the moment up to which events were
    /// raised; faded counts seconds since Enter, unscaled by the state's speed.
    /// </summary>
    float time, heard, fade, faded;

    public LayerPlayer(Animator animator, AnimationLayer layer)
    {
        (this.animator, this.layer) = (animator, layer);
        transforms = layer.Groups.ToDictionary(group => group, _ => LimbTransform.None);
        state = layer.States[0];
        Begin();
    }

    public (string State, float Progress) CurrentState => (state.Name, state.Clip.Seconds > 0 ? time / state.Clip.Seconds : 1);

    public void Enter(string name, float fade)
    {
        state = layer.States.First(state => state.Name == name);
        // Has to be a copy, because Apply overwrites transforms while the fade still reads left.
        left = new(transforms);
        this.fade = fade;
        faded = 0;
        Begin();
        animator.Entered.Raise(name);
    }

    public void Step(float seconds)
    {
        var (current, before) = (state, heard);
        heard = time += seconds * state.Speed;
        faded += seconds;
        foreach (var call in state.Clip.EventsBetween(before, time))
        {
            animator.EventReached.Raise(call);
            if (state != current) return;       // a listener has sent the figure elsewhere
        }
        // Ways from Always come before the state's own, and the first that is allowed wins.
        foreach (var transition in layer.Always.Where(transition => transition.To != state.Name).Concat(state.Next))
        {
            if (CurrentState.Progress < transition.After || !animator.Allows(transition)) continue;
            animator.ConsumeTriggers(transition);
            Enter(transition.To, transition.Fade);
            return;
        }
    }

    /// <summary>Comes on top of what the layers before have done.</summary>
    public void Apply(Pose pose)
    {
        var (from, to, part) = state.Clip.At(time);
        foreach (var group in layer.Groups)
        {
            var transform = from[group].Towards(to[group], part);
            // With a fade of 0.1 and 0.05 seconds gone, the group stands halfway between the two.
            if (faded < fade) transform = left[group].Towards(transform, faded / fade);
            transforms[group] = transform;
            pose[group].Transform = transform;
        }
        foreach (var (group, shown) in from.Shown) pose[group].Shown = shown;
        pose.Tint = pose.Tint.Multiplied(from.Tint.Mixed(to.Tint, part));
    }

    void Begin()
    {
        time = state.Anywhere ? World.Current.Sparkle.Float(0, state.Clip.Seconds) : 0;
        // EventsBetween leaves out its start, so only a start below 0 lets an event at 0 through.
        heard = time > 0 ? time : -1;       // what is called out at the very beginning counts, too
    }
}
