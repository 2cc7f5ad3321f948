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
    /// <param name="sharpness">Pixels a unit of the picture.</param>
    internal int Seen(float sharpness)
    {
        var seen = new HashCode();
        foreach (var limb in limbs.Values)
        {
            var bend = limb.Bend;
            seen.Add(limb.Shown);
            seen.Add((int)MathF.Round(bend.Turn * 4));
            seen.Add((int)MathF.Round(bend.X * sharpness * 2));
            seen.Add((int)MathF.Round(bend.Y * sharpness * 2));
            seen.Add((int)MathF.Round(bend.Wide * 200));
            seen.Add((int)MathF.Round(bend.High * 200));
        }
        return seen.ToHashCode();
    }
}

/// <summary>One movable group.</summary>
public sealed class Limb
{
    public Bend Bend { get; set; } = Bend.None;

    /// <summary>Degrees about the group's own joint, clockwise.</summary>
    public float Turn { get => Bend.Turn; set => Bend = Bend with { Turn = value }; }

    /// <summary>None leaves it as it was drawn: closed eyelids, for one, are drawn hidden.</summary>
    public bool? Shown { get; set; }
}

/// <summary>
/// How far a group is from where it was drawn: a turn in degrees, a way in units of the picture with y downwards, and
/// a width and height, which are 1 as drawn.
/// </summary>
public readonly record struct Bend(float Turn, float X, float Y, float Wide, float High)
{
    public static readonly Bend None = new(0, 0, 0, 1, 1);

    public Bend Towards(Bend other, float part) => new(
        Turn + (other.Turn - Turn) * part,
        X + (other.X - X) * part,
        Y + (other.Y - Y) * part,
        Wide + (other.Wide - Wide) * part,
        High + (other.High - High) * part);
}
