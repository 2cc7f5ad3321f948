using System.Numerics;
using Engine.Content;
using Engine.Time;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// One kind of particle in an effect: when they are born, how they fly and what they look like. Lengths are canvas units
/// with y upwards, angles are degrees with 0 to the right and 90 up.
/// </summary>
public class Emitter
{
    /// <summary>Seconds from the start of a cycle to its burst, and to the first particle of its stream.</summary>
    public float Delay { get; init; }

    /// <summary>How many particles are born at once.</summary>
    public int Burst { get; init; }

    /// <summary>How many are born each second.</summary>
    public float Rate { get; init; }

    /// <summary>The middle of the place of birth, and the half width and half height of the ellipse round it.</summary>
    public Vector2 At { get; init; }
    public Vector2 Area { get; init; }

    /// <summary>Particles are born on the rim of the ellipse only.</summary>
    public bool OnRim { get; init; }

    /// <summary>Where the particles fly. By default it is away from the middle, and with a speed below 0 towards it.</summary>
    public Interval? Direction { get; init; }
    public Interval Speed { get; init; }

    /// <summary>Units a second squared, downwards.</summary>
    public float Gravity { get; init; }

    /// <summary>How fast they lose their speed: at 2, about a seventh is left after a second.</summary>
    public float Drag { get; init; }

    /// <summary>Degrees a second by which they circle the middle; in a flat area on a path as flat.</summary>
    public Interval Orbit { get; init; }

    public Interval Life { get; init; } = 1;
    public Interval Size { get; init; } = 3;
    public Interval Angle { get; init; }
    public Interval Spin { get; init; }

    /// <summary>Factors from birth (0) to death (1).</summary>
    public Curve SizeOverLife { get; init; } = Curve.Straight(0, 1);
    public Curve OpacityOverLife { get; init; } = Curve.Straight(0, 1, .6f, 1, 1, 0);

    /// <summary>Each particle gets one of them, and changes to the end colour if there is one.</summary>
    public List<SKColor> Colours { get; init; } = [SKColors.White];
    public SKColor? EndColour { get; init; }

    public ParticleShape Shape { get; init; }

    /// <summary>Takes the place of the shape, as wide as the particle's size.</summary>
    [Id<PictureIds>] public string Picture { get; init; } = "";

    /// <summary>The width of an ink line round the shape.</summary>
    public float Ink { get; init; }

    /// <summary>Adds its light to what lies below instead of covering it.</summary>
    public bool Additive { get; init; }

    /// <summary>Draws one particle round the zero point of the canvas.</summary>
    protected internal virtual void Draw(SKCanvas canvas, ParticlePainter painter, float size, SKColor colour)
    {
        if (Picture == "") painter.DrawShape(canvas, this, size, colour);
        else painter.DrawPicture(canvas, this, size, colour);
    }

    internal Particle Spawn(Chance chance, double moment, float? life)
    {
        var around = chance.Float(0, MathF.Tau);
        var offset = Unit(around) * Area * (OnRim ? 1 : MathF.Sqrt(chance.Float(0, 1)));
        var heading = Direction is { } direction ? Unit(float.DegreesToRadians(direction.Draw(chance)))
            : offset == Vector2.Zero ? Unit(around) : Vector2.Normalize(offset);
        return new(moment, life ?? Life.Draw(chance), offset, heading * Speed.Draw(chance), Size.Draw(chance),
            Angle.Draw(chance), Spin.Draw(chance), Orbit.Draw(chance), chance.Pick(Colours));
    }

    /// <summary>Where a particle is at an age. It is worked out from its birth, so a frame that isn't drawn costs nothing.</summary>
    internal Vector2 Place(in Particle particle, float age)
    {
        var flown = Drag > 0 ? (1 - MathF.Exp(-Drag * age)) / Drag : age;
        var fallen = Drag > 0 ? (age - flown) / Drag : age * age / 2;
        var place = particle.Offset + particle.Velocity * flown;
        if (particle.Orbit != 0)
        {
            var flat = new Vector2(1, Area is { X: > 0, Y: > 0 } ? Area.Y / Area.X : 1);
            place = Vector2.Transform(place / flat, Matrix3x2.CreateRotation(float.DegreesToRadians(particle.Orbit * age))) * flat;
        }
        return At + place + particle.LeftBehind - new Vector2(0, Gravity * fallen);
    }

    static Vector2 Unit(float radians) => new(MathF.Cos(radians), MathF.Sin(radians));
}

/// <summary>A streak lies along its flight; a glow is a disc without an edge.</summary>
public enum ParticleShape { Disc, Glow, Ring, Streak, Star, Square, Plus }

/// <summary>What chance gave a particle at its birth.</summary>
record struct Particle(
    double Born, float Life, Vector2 Offset, Vector2 Velocity, float Size, float Angle, float Spin, float Orbit, SKColor Colour)
{
    /// <summary>The way back to where its node was then.</summary>
    public Vector2 LeftBehind { get; set; }
}
