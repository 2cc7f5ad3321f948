using System.Numerics;
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A planet in the sky of a scenery, without ink: a globe whose spots wander, perhaps a ring, moons and a haze.</summary>
public sealed class FarPlanet : Node
{
    /// <summary>The equator is seen a little from above and hangs a little askew.</summary>
    const float Tilt = .28f, Lean = -14;

    const float MoonRadius = .3f, RingRadius = 1.7f, RingWidth = .4f;

    /// <summary>Degrees round the axis, height from -1 to 1, and size.</summary>
    static readonly (float Around, float Height, float Size)[] spots =
        [(0, .35f, .42f), (55, -.4f, .3f), (110, .05f, .24f), (170, .55f, .3f), (215, -.2f, .45f), (285, .3f, .2f), (320, -.55f, .26f)];

    /// <summary>Canvas units for a size of 1.</summary>
    public float Radius { get; set; }
    public float GlobeSize { get; set; }
    public SKColor Colour { get; set; }

    public bool HasRing { get; set; }
    public SKColor RingColour { get; set; }

    /// <summary>Degrees round the axis.</summary>
    public float GlobeTurn { get; set; }
    public float RingTurn { get; set; }

    /// <summary>The width of the lit haze at which the globe's is twice its size; 0 without one.</summary>
    public float AtmosphereRange { get; set; }

    public FarMoon? Moon1 { get; set; }
    public FarMoon? Moon2 { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        using var back = canvas.Moved(0, 0, Radius);
        using var paint = new SKPaint { IsAntialias = true };
        paint.Color = Colour.Lit().Faded(.14f);
        foreach (var share in (ReadOnlySpan<float>)[.5f, .44f]) canvas.DrawCircle(0, 0, AtmosphereRange * share, paint);

        DrawCompanions(canvas, paint, near: false);
        DrawBall(canvas, paint, default, GlobeSize, Colour, GlobeTurn);
        DrawCompanions(canvas, paint, near: true);
    }

    void DrawCompanions(SKCanvas canvas, SKPaint paint, bool near)
    {
        foreach (var moon in (ReadOnlySpan<FarMoon?>)[Moon1, Moon2])
        {
            if (moon == null || moon.Place.Z < 0 != near) continue;
            DrawBall(canvas, paint, new(moon.Place.X, -moon.Place.Y - moon.Place.Z * Tilt), moon.Size * MoonRadius, moon.Colour, 0);
        }
        if (HasRing) DrawHalfRing(canvas, near);
    }

    void DrawHalfRing(SKCanvas canvas, bool near)
    {
        using var back = canvas.Moved(0, 0, GlobeSize);
        canvas.RotateDegrees(Lean);
        canvas.Scale(1, Tilt);
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = RingWidth };
        var oval = new SKRect(-RingRadius, -RingRadius, RingRadius, RingRadius);
        paint.Color = RingColour.Lit().Faded(.75f);
        canvas.DrawArc(oval, near ? 0 : 180, 180, useCenter: false, paint);

        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(RingTurn));       // a clump of ice shows that it turns
        (paint.Style, paint.Color) = (SKPaintStyle.Fill, Tones.Lamp);
        if (sin > 0 == near) canvas.DrawCircle(cos * RingRadius, sin * RingRadius, RingWidth / 3, paint);
    }

    static void DrawBall(SKCanvas canvas, SKPaint paint, SKPoint middle, float size, SKColor colour, float turn)
    {
        using var back = canvas.Moved(middle.X, middle.Y, size);
        using var globe = new SKRoundRect(new(-1, -1, 1, 1), 1);
        canvas.ClipRoundRect(globe, antialias: true);
        canvas.DrawColor(colour, SKBlendMode.SrcOver);

        paint.Color = colour.Lit().Faded(.6f);
        foreach (var (around, height, wide) in spots)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(around - turn));
            if (cos > 0) canvas.DrawOval(sin * MathF.Sqrt(1 - height * height), -height, wide * cos, wide / 2, paint);
        }

        using var night = new SKPaint
        {
            IsAntialias = true,
            Style = SKPaintStyle.Stroke,
            StrokeWidth = 1,
            Color = Theme.InkOnPaper.Faded(.5f),
        };
        canvas.DrawCircle(-.4f, -.3f, 1.55f, night);
    }
}

/// <summary>A moon on its way round a far planet; lengths are radii of a planet of size 1.</summary>
public sealed class FarMoon(float distance, float size, SKColor colour)
{
    Quaternion pivot = Quaternion.Identity;

    public float Size => size;
    public SKColor Colour => colour;

    /// <summary>Where the planet is, with y upwards and z away from the viewer.</summary>
    public Vector3 Place => Vector3.Transform(new(distance, 0, 0), pivot);

    public void Turn(Vector3 degrees)
    {
        var step = Vector3.DegreesToRadians(degrees);
        pivot = Quaternion.Normalize(Quaternion.CreateFromYawPitchRoll(step.Y, step.X, step.Z) * pivot);
    }
}
