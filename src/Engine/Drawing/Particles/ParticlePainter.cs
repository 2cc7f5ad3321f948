/*
 * Draws one particle round the zero point of a canvas, as a shape or as a picture. Both ways scale
 * the canvas and leave it so, which is why the caller saves and restores it round each particle.
 * One paint serves all shapes, so what one drawing sets on it lasts until another changes it.
 */
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws single particles for one node, with paint and pictures that it keeps from frame to frame.</summary>
public sealed class ParticlePainter
{
    const float RingLine = .09f, StreakLine = .2f, PlusLine = .3f, StarWaist = .26f;      // shares of the size

    static readonly SKPath star = Geometry.Path([.. Enumerable.Range(0, 8).Select(corner =>
    {
        var (sin, cos) = MathF.SinCos(corner * MathF.PI / 4);
        return corner % 2 == 0 ? new SKPoint(sin / 2, cos / 2) : new SKPoint(sin * StarWaist / 2, cos * StarWaist / 2);
    })], closed: true);

    /// <summary>
    /// Each arm gives an inner corner and its two outer ones, so four quarter turns close the
    /// outline with 12 points.
    /// </summary>
    static readonly SKPath plus = Geometry.Path([.. Enumerable.Range(0, 4).SelectMany(arm => SKMatrix.CreateRotationDegrees(90 * arm)
        .MapPoints([new(PlusLine / 2, -PlusLine / 2), new(.5f, -PlusLine / 2), new(.5f, PlusLine / 2)]))], closed: true);

    readonly SKPaint paint = new() { IsAntialias = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    readonly Dictionary<Emitter, PictureView> views = [];

    internal void DrawShape(SKCanvas canvas, Emitter emitter, float size, SKColor colour)
    {
        canvas.Scale(size);
        paint.BlendMode = emitter.Additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
        if (emitter.Shape == ParticleShape.Glow)
        {
            DrawGlow(canvas, colour);
            return;
        }
        // The canvas is already scaled, so ink 1 at size 4 becomes .25 here and 1 unit again when
        // drawn. It goes first, to lie below the shape.
        if (emitter.Ink > 0) DrawUnitShape(canvas, emitter.Shape, Tones.Ink.WithAlpha(colour.Alpha), emitter.Ink / size);
        DrawUnitShape(canvas, emitter.Shape, colour, 0);
    }

    internal void DrawPicture(SKCanvas canvas, Emitter emitter, float size, SKColor colour)
    {
        if (!views.TryGetValue(emitter, out var view))
            views[emitter] = view = new() { Picture = PictureLibrary.Shipped.Need(emitter.Picture) };
        var whole = view.Picture!.Size;
        view.Tint = colour;
        // With a largest size of 8, a particle of size 4 and a picture 100 wide, .5 times .08
        // makes it 4 wide.
        canvas.Scale(size / emitter.Size.Max);      // all of them share the textures of the largest
        var scale = emitter.Size.Max / whole.Width;
        canvas.Translate(-whole.Width * scale / 2, -whole.Height * scale / 2);
        view.Draw(canvas, scale);
    }

    void DrawGlow(SKCanvas canvas, SKColor colour)
    {
        SKColor[] colours = [colour, colour.WithAlpha((byte)(colour.Alpha / 3)), colour.WithAlpha(0)];
        using var light = SKShader.CreateRadialGradient(default, .5f, colours, [0, .45f, 1], SKShaderTileMode.Clamp);
        paint.Style = SKPaintStyle.Fill;
        // The paint's alpha also fades its shader, so a colour left by another particle could dim
        // the glow.
        paint.Color = SKColors.White;
        paint.Shader = light;
        canvas.DrawRect(-.5f, -.5f, 1, 1, paint);
        paint.Shader = null;
    }

    /// <summary>A shape of size 1, grown on every side by a share of that.</summary>
    void DrawUnitShape(SKCanvas canvas, ParticleShape shape, SKColor colour, float grown)
    {
        var line = shape switch { ParticleShape.Ring => RingLine, ParticleShape.Streak => StreakLine, _ => 0 };
        paint.Style = line > 0 ? SKPaintStyle.Stroke : grown > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        paint.Color = colour;
        // Half of a stroke falls outside the outline, hence twice the growth: .25 needs a width of
        // .5, or .59 on a ring.
        paint.StrokeWidth = line + 2 * grown;
        switch (shape)
        {
            case ParticleShape.Streak: canvas.DrawLine(-.5f, 0, .5f, 0, paint); break;
            case ParticleShape.Star: canvas.DrawPath(star, paint); break;
            case ParticleShape.Plus: canvas.DrawPath(plus, paint); break;
            case ParticleShape.Square: canvas.DrawRect(-.5f, -.35f, 1, .7f, paint); break;
            default: canvas.DrawCircle(0, 0, .5f, paint); break;
        }
    }
}
