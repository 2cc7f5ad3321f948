using System.Numerics;
using Engine.Content;
using Engine.Scene;
using Engine.Time;

/// <summary>
/// Drives three numbers of its object by curves. Each axis draws its curve from a list, so that copies of one decoration don't
/// move in step. It is set up anew whenever it is switched on.
/// </summary>
public abstract class AxisCurveAnimator : Component, IAuthoredComponent
{
    [Flags]
    public enum Axis { x = 1, y = 2, z = 4 }

    public enum CurveSpace { Local, World }

    public readonly List<Curve> animCurveX = [], animCurveY = [], animCurveZ = [];

    /// <summary>At the end of its curve an axis draws the next one from all; with only startLoop, from those before its first.</summary>
    public bool randomStartLoop, startLoop;

    public bool playOnAwake = true;
    public bool delayVariation;
    public float delayVariationMin, delayVariationMax;
    public CurveSpace space;
    public Axis myAxis;

    readonly CurveTrack[] tracks;
    readonly int[] startIndices = new int[3];
    bool isSetUp;

    protected AxisCurveAnimator() => tracks = [new(animCurveX), new(animCurveY), new(animCurveZ)];

    /// <summary>The numbers of the animated axes, 0 for x.</summary>
    protected IEnumerable<int> Flagged => Enumerable.Range(0, 3).Where(axis => myAxis.HasFlag((Axis)(1 << axis)));

    /// <summary>The axes that begin again at the end of their curve.</summary>
    protected virtual IEnumerable<int> Looping => Flagged;

    /// <summary>Looks at the object before it is moved, and answers what the axes that are not animated hold.</summary>
    protected abstract Vector3 Rest();

    protected abstract void Apply(Vector3 values);

    protected virtual bool BeginsWithStartIndex(int axis) => false;

    protected override void OnActivated() => Run(Animate());

    protected override void OnDeactivated()
    {
        StopSequences();
        isSetUp = false;
    }

    protected override void OnFrame()
    {
        if (!isSetUp || !(randomStartLoop || startLoop)) return;
        foreach (var axis in Looping.Where(axis => tracks[axis].HasEnded))
            tracks[axis].Restart(World.Sparkle, among: randomStartLoop ? tracks[axis].Count : startIndices[axis]);
    }

    IEnumerator<Wait> Animate()
    {
        if (delayVariation) yield return Wait.Seconds(World.Sparkle.Float(delayVariationMin, delayVariationMax));

        var rest = Rest();
        for (var axis = 0; axis < 3; axis++) tracks[axis].Hold(rest[axis]);
        foreach (var axis in Flagged)
        {
            startIndices[axis] = World.Sparkle.Int(0, tracks[axis].Count);
            if (BeginsWithStartIndex(axis)) tracks[axis].Select(startIndices[axis]);
            else tracks[axis].Draw(World.Sparkle);
        }
        isSetUp = true;

        while (playOnAwake)
        {
            foreach (var track in tracks) track.Advance(World.Clock.FrameTime);
            Apply(new(tracks[0].Value, tracks[1].Value, tracks[2].Value));
            yield return Wait.Frame;
        }
    }
}

/// <summary>Lets a prop float or drift. Only its first animated axis draws new curves; the others play theirs on.</summary>
public sealed class AnimatePositionWithCurves : AxisCurveAnimator
{
    protected override IEnumerable<int> Looping => Flagged.Take(1);

    protected override bool BeginsWithStartIndex(int axis) => axis == 0;

    protected override Vector3 Rest() => space == CurveSpace.World ? Owner.WorldPosition : Vector3.Zero;

    protected override void Apply(Vector3 values)
    {
        if (space == CurveSpace.World) Owner.WorldPosition = values;
        else Owner.Position = values;
    }
}

/// <summary>Lets a thing pulse. In local space the curves are added to the scale it had, in world space they are its scale.</summary>
public sealed class AnimateScaleWithCurves : AxisCurveAnimator
{
    Vector3? initialScale;

    protected override Vector3 Rest()
    {
        initialScale = space == CurveSpace.Local ? Owner.Scale : null;
        return space == CurveSpace.Local ? Vector3.Zero : Owner.Scale;
    }

    protected override void Apply(Vector3 values) => Owner.Scale = (initialScale ?? Vector3.Zero) + values;

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        Owner.Scale = initialScale ?? Owner.Scale;      // or it would grow with every visit
        initialScale = null;
    }
}
