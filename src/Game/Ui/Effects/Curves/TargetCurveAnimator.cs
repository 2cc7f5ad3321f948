using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>What the animators of colour and opacity share: whom they animate, and that they begin again with a new curve.</summary>
public abstract class TargetCurveAnimator : Component, IAuthoredComponent
{
    public bool randomStartLoop;
    public bool playOnAwake = true;

    /// <summary>Animates the object at the path <see cref="target"/>, below its own or beside it.</summary>
    public bool useTarget;
    public string target = "";

    /// <summary>Animates the last object below its own that is switched on and has another name.</summary>
    public bool visibleChildrenMode;

    /// <summary>The tracks that were given a curve by the set-up.</summary>
    private protected List<CurveTrack> Animated { get; } = [];

    protected override void OnFrame()
    {
        if (!randomStartLoop) return;
        foreach (var track in Animated.Where(track => track.HasEnded)) track.Restart(World.Sparkle, among: track.Count);
    }

    /// <summary>The object to animate, if it is of the kind that can be; otherwise that is logged.</summary>
    protected T? FindTarget<T>() where T : class
    {
        var found = visibleChildrenMode ? Owner.GetAllBelow<SceneObject>().LastOrDefault(item => item.Name != Owner.Name)
            : useTarget ? Owner.FindNear(target)
            : Owner;
        if (found is not T) Log.Error("ERROR: THERE IS NO RENDERER IN THIS GAME OBJECT!");
        return found as T;
    }

    private protected IEnumerator<Wait> Animate(CurveTrack[] tracks, Action apply)
    {
        while (true)
        {
            foreach (var track in tracks) track.Advance(World.Clock.FrameTime);
            apply();
            yield return Wait.Frame;
        }
    }
}
