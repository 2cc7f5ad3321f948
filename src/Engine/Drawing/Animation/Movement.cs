using Engine.Scene;

namespace Engine.Drawing;

/// <summary>One layer of an animation while it runs: the state it is in, and the pose it comes from.</summary>
sealed class Movement
{
    readonly Animator animator;
    readonly AnimationLayer layer;
    readonly Dictionary<string, Bend> bends;

    AnimationState state;
    Dictionary<string, Bend> left = [];
    float time, heard, fade, faded;

    public Movement(Animator animator, AnimationLayer layer)
    {
        (this.animator, this.layer) = (animator, layer);
        bends = layer.Groups.ToDictionary(group => group, _ => Bend.None);
        state = layer.States[0];
        Begin();
    }

    public (string State, float Progress) Now => (state.Name, state.Clip.Seconds > 0 ? time / state.Clip.Seconds : 1);

    public void Enter(string name, float fade)
    {
        state = layer.States.First(state => state.Name == name);
        (left, this.fade, faded) = (new(bends), fade, 0);
        Begin();
        animator.Entered.Raise(name);
    }

    public void Step(float seconds)
    {
        var (current, before) = (state, heard);
        heard = time += seconds * state.Speed;
        faded += seconds;
        foreach (var call in state.Clip.CallsBetween(before, time))
        {
            animator.Called.Raise(call);
            if (state != current) return;                       // a listener has sent the figure elsewhere
        }
        foreach (var way in layer.Always.Where(way => way.To != state.Name).Concat(state.Next))
        {
            if (Now.Progress < way.After || !animator.Allows(way)) continue;
            animator.Use(way);
            Enter(way.To, way.Fade);
            return;
        }
    }

    /// <summary>Comes on top of what the layers before have done.</summary>
    public void Apply(Pose pose)
    {
        var (from, to, part) = state.Clip.At(time);
        foreach (var group in layer.Groups)
        {
            var bend = from[group].Towards(to[group], part);
            if (faded < fade) bend = left[group].Towards(bend, faded / fade);
            bends[group] = bend;
            pose[group].Bend = bend;
        }
        foreach (var (group, shown) in from.Shown) pose[group].Shown = shown;
        pose.Tint = pose.Tint.Through(from.Tint.Mixed(to.Tint, part));
    }

    void Begin()
    {
        time = state.Anywhere ? World.Current.Sparkle.Float(0, state.Clip.Seconds) : 0;
        heard = time > 0 ? time : -1;                           // what is called out at the very beginning counts, too
    }
}
