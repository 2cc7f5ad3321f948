using SkiaSharp;

namespace Engine.Drawing;

/// <summary>How the named groups of a picture stand apart from the way they were drawn.</summary>
public sealed class Pose
{
    readonly SortedDictionary<string, Limb> limbs = new(StringComparer.Ordinal);

    /// <summary>The group of that name, free to be moved from now on. A picture without such a group doesn't mind.</summary>
    public Limb this[string group]
    {
        get
        {
            if (limbs.TryGetValue(group, out var limb)) return limb;
            limbs.Add(group, limb = new());
            Joints = string.Join(' ', limbs.Keys);
            return limb;
        }
    }

    /// <summary>The names of all groups that may move, in a fixed order.</summary>
    internal string Joints { get; private set; } = "";

    /// <summary>Everything stands again as it was drawn.</summary>
    public void Reset()
    {
        foreach (var limb in limbs.Values) limb.Reset();
    }
}

/// <summary>One movable group: what is set here comes on top of its drawn place.</summary>
public sealed class Limb
{
    /// <summary>Degrees about the group's own joint.</summary>
    public float Turn { get; set; }

    /// <summary>In units of the picture, y downwards.</summary>
    public SKPoint Offset { get; set; }

    public SKPoint Scale { get; set; } = new(1, 1);

    /// <summary>None leaves it as it was drawn: closed eyelids, for one, are drawn hidden.</summary>
    public bool? Shown { get; set; }

    internal bool IsMoved => Turn != 0 || Offset != default || Scale is not { X: 1, Y: 1 };

    internal void Reset()
    {
        (Turn, Offset, Scale, Shown) = (0, default, new(1, 1), null);
    }
}
