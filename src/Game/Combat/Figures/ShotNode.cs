/*
 * Draws a single projectile, with its streak and muzzle flash, as a function of one number, way.
 * Whoever adds the node calls Fly, which moves way from 0 past 1 and then destroys the node. Draw
 * reads way anew for each picture: it paints the streak as liquid or light first and the
 * projectile over it, and At turns every part of the way into a point on the canvas.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>One shot on its way over the field. Its streak follows it into the target, and then it is gone.</summary>
public sealed class ShotNode(ShotDef shot, Vector2 from, Vector2 to) : FieldNode("shot")
{
    const float PictureScale = FigureLook.UsualScale, StreakWidth = 2.4f, FlashRadius = 7, FlashShare = .45f;
    const float LiquidInk = .55f, LiquidWave = 1.4f;
    const int StreakPieces = 6, LiquidPieces = 20;

    readonly PictureView view = new() { Picture = shot.Picture };

    /// <summary>1 at the target; it goes on until the end of the streak is there, too.</summary>
    float way;

    public void Fly(float seconds, float delay)
    {
        // Distance and time grow by the same factor, so the pace does not depend on the streak.
        // With a trailLength of .3 and .25 s, way runs to 1.3 in .325 s, and at an even pace the
        // target is reached after .25 s.
        var end = 1 + shot.trailLength;
        Tweens.Change(this, "flight", () => way, value => way = value, end, seconds * end).After(delay).Then(Destroy);
    }

    protected override void Draw(SKCanvas canvas)
    {
        // A shot that still waits for its delay stays unseen, flash included.
        if (way <= 0) return;
        if (shot.pours > 0) DrawLiquid(canvas);
        else if (shot.trail.Alpha > 0) DrawLight(canvas);
        if (way > 1) return;

        var here = At(way);
        // A point slightly further on gives the direction of flight. At also works beyond 1, so
        // this holds at the target, too.
        var ahead = At(way + .02f);
        var picture = view.Picture!;
        canvas.Translate(here);
        canvas.RotateDegrees(shot.spin != 0 ? shot.spin * way : float.RadiansToDegrees(MathF.Atan2(ahead.Y - here.Y, ahead.X - here.X)));
        canvas.Scale(float.Lerp(1, shot.growth, way));
        // Comes last, so that the picture turns and grows around its middle and not around its
        // corner.
        canvas.Translate(-picture.Size.Width / 2 * PictureScale, -picture.Size.Height / 2 * PictureScale);
        view.Draw(canvas, PictureScale);
    }

    void DrawLiquid(SKCanvas canvas)
    {
        // The tail stays at the muzzle until the head is trailLength ahead; after the hit the head
        // waits at the target while the tail catches up.
        var tail = Math.Clamp(way - shot.trailLength, 0, 1);
        var head = Math.Min(1, way);
        var points = new SKPoint[LiquidPieces + 1];
        for (var i = 0; i <= LiquidPieces; i++)
        {
            var part = float.Lerp(tail, head, (float)i / LiquidPieces);
            // The wave is 0 where part equals way, so in flight the stream always meets the
            // projectile.
            points[i] = At(part) + new SKPoint(0, LiquidWave * MathF.Sin((way - part) * 28));
        }
        var stream = Contour.Way(points);
        // From wide to narrow, each stroke over the last, which leaves a rim of .55 on both sides:
        // for pours of 4 the widths are 5.1, 4 and 1.
        canvas.Stroke(stream, Theme.Ink, shot.pours + 2 * LiquidInk);
        canvas.Stroke(stream, shot.trail, shot.pours);
        canvas.Stroke(stream, SKColors.White, shot.pours / 4, .6f);
    }

    void DrawLight(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true };
        for (var piece = 0; piece < StreakPieces; piece++)
        {
            // Piece 0 is next to the projectile, and later ones are thinner and fainter. Clamping
            // leaves no length to pieces before the muzzle or past the target: at way .12 with a
            // trailLength of .3, only the first three are drawn.
            var head = way - shot.trailLength * piece / StreakPieces;
            var strength = 1 - (float)piece / StreakPieces;
            var start = Math.Clamp(head, 0, 1);
            var end = Math.Clamp(head - shot.trailLength / StreakPieces, 0, 1);
            if (start == end) continue;
            paint.Color = shot.trail.Faded(.25f + .6f * strength);
            paint.StrokeWidth = StreakWidth * (.3f + .7f * strength);
            canvas.DrawLine(At(start), At(end), paint);
        }
        if (way >= FlashShare) return;
        // Shrinks from 7 to 3.5 by the time the flash ends at .45 of the way.
        var radius = FlashRadius * (1 - way / FlashShare / 2);
        paint.Color = shot.trail.Faded(.75f);
        canvas.DrawOval(At(0), new(radius, radius * .7f), paint);
        paint.Color = Theme.Pointed;
        canvas.DrawOval(At(0), new(radius * .55f, radius * .35f), paint);
    }

    SKPoint At(float part)
    {
        // The arc is a parabola, 0 at both ends and full in the middle: an arc of 20 adds 15 at a
        // quarter of the way. The minus is there because the field counts upwards and the canvas
        // downwards.
        var place = Vector2.Lerp(from, to, part);
        return new(place.X, -(place.Y + shot.arc * 4 * part * (1 - part)));
    }
}
