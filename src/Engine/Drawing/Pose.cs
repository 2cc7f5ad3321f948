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

    /// <summary>Flashes red when hurt, say; comes on top of the tint of the whole view.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>The names of all groups that may move, in a fixed order.</summary>
    internal string Joints { get; private set; } = "";

    /// <summary>Stays the same number as long as nobody would see a difference: a quarter of a degree, half a pixel.</summary>
    /// <param name="pixelsPerUnit">Pixels a unit of the picture.</param>
    internal int VisibleHash(float pixelsPerUnit)
    {
        var seen = new HashCode();
        foreach (var limb in limbs.Values)
        {
            var transform = limb.Transform;
            seen.Add(limb.Shown);
            seen.Add((int)MathF.Round(transform.Turn * 4));
            seen.Add((int)MathF.Round(transform.X * pixelsPerUnit * 2));
            seen.Add((int)MathF.Round(transform.Y * pixelsPerUnit * 2));
            seen.Add((int)MathF.Round(transform.ScaleX * 200));
            seen.Add((int)MathF.Round(transform.ScaleY * 200));
        }
        return seen.ToHashCode();
    }
}

/// <summary>One movable group.</summary>
public sealed class Limb
{
    public LimbTransform Transform { get; set; } = LimbTransform.None;

    /// <summary>Degrees about the group's own joint, clockwise.</summary>
    public float Turn { get => Transform.Turn; set => Transform = Transform with { Turn = value }; }

    /// <summary>Shows or hides the limb. Null leaves it as it was drawn: closed eyelids, for one, are drawn hidden.</summary>
    public bool? Shown { get; set; }

    /// <summary>It crosses the whole window, and must not meet its own mirror image where the picture is reflected.</summary>
    public bool PassesBy { get; set; }

    /// <summary>It says something, like the hands of a clock: where the picture is reflected, it stands the right way round.</summary>
    public bool IsRead { get; set; }
}

/// <summary>
/// How far a group is from where it was drawn: a turn in degrees, a way in units of the picture with y downwards, and
/// a width and height, which are 1 as drawn.
/// </summary>
public readonly record struct LimbTransform(float Turn, float X, float Y, float ScaleX, float ScaleY)
{
    public static readonly LimbTransform None = new(0, 0, 0, 1, 1);

    public LimbTransform Towards(LimbTransform other, float part) => new(
        Turn + (other.Turn - Turn) * part,
        X + (other.X - X) * part,
        Y + (other.Y - Y) * part,
        ScaleX + (other.ScaleX - ScaleX) * part,
        ScaleY + (other.ScaleY - ScaleY) * part);
}
