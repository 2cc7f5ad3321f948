using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using Engine.Scene;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Shows a picture, cheaply enough for every frame: its pieces are textures, moved by the pose. Any number of views
/// share the textures of one picture.
/// </summary>
public sealed class PictureView
{
    /// <summary>Mixed in linear light, where colours of equal brightness become equal greys.</summary>
    static readonly SKColorFilter grey = SKColorFilter.CreateCompose(SKColorFilter.CreateLinearToSrgbGamma(),
        SKColorFilter.CreateCompose(SKColorFilter.CreateColorMatrix(
        [
            0.20f, 0.30f, 0.10f, 0, 0,
            0.19f, 0.30f, 0.12f, 0, 0,
            0.24f, 0.36f, 0.20f, 0, 0.02f,
            0, 0, 0, 1, 0,
        ]), SKColorFilter.CreateSrgbToLinearGamma()));

    readonly TextureCache textures = World.Current.Get<TextureCache>();
    readonly SnapshotCache snapshot = new();

    public Picture? Picture { get; set; }

    /// <summary>Turns, moves, hides and shows the named groups.</summary>
    public Pose Pose { get; } = new();

    /// <summary>Faces the other way; the light still comes from the left.</summary>
    public bool Mirrored { get; set; }

    /// <summary>Lies over the picture like coloured glass. A transparent one fades the picture.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Without colours: out of reach, or out of order.</summary>
    public bool Grey { get; set; }

    /// <summary>The colour of an edge round the whole silhouette; an invisible one draws none.</summary>
    public SKColor OutlineColour { get; set; }

    /// <summary>Moves, but not much: as long as it looks the same, it is drawn as one copy where that is faster.</summary>
    public bool MostlyStill { get; set; }

    /// <summary>Draws it with its top left corner at the zero point of the canvas.</summary>
    /// <param name="scale">Canvas units a unit of the picture.</param>
    public void Draw(SKCanvas canvas, float scale)
    {
        var tint = Tint.Multiplied(Pose.Tint);
        if (Picture == null || tint.Alpha == 0) return;
        var room = SKRect.Inflate(SKRect.Create(Picture.Size), PicturePiece.Margin, PicturePiece.Margin);
        var before = canvas.Save();
        if (OutlineColour.Alpha > 0)
        {
            using var ring = OutlinePaint(OutlineColour);
            canvas.SaveLayer(SKMatrix.CreateScale(scale, scale).MapRect(room), ring);
            canvas.Scale(scale);
            DrawPieces(canvas, scale, null);
            canvas.Restore();
        }
        canvas.Scale(scale);
        if (tint.Alpha < 255)
        {
            using var fading = new SKPaint { Color = SKColors.White.WithAlpha(tint.Alpha) };
            canvas.SaveLayer(room, fading);
        }
        using var look = ColourPaint(tint.WithAlpha(255));
        DrawPieces(canvas, scale, look);
        canvas.RestoreToCount(before);
    }

    void DrawPieces(SKCanvas canvas, float scale, SKPaint? look)
    {
        var frame = canvas.TotalMatrix;
        var pixelsPerUnit = PixelsPerUnit(frame, scale);
        var aligned = frame.SkewX == 0 && frame.SkewY == 0 && Math.Abs(frame.ScaleX / pixelsPerUnit - 1) < 0.001f
            && frame.ScaleX == frame.ScaleY;
        if (aligned)                                        // on whole pixels: sharper, and much faster without a graphics card
            frame = SKMatrix.CreateScaleTranslation(pixelsPerUnit, pixelsPerUnit, MathF.Round(frame.TransX), MathF.Round(frame.TransY));
        var pieces = textures.Cut(Picture!, Pose, Mirrored);
        if (!MostlyStill || !aligned || OutlineColour.Alpha > 0 || canvas.Context != null)
        {
            DrawPieces(canvas, pieces, frame, pixelsPerUnit, aligned, look);
            return;
        }
        var room = SKRectI.Ceiling(SKRect.Create(-PicturePiece.Margin * pixelsPerUnit, -PicturePiece.Margin * pixelsPerUnit,
            (Picture!.Size.Width + 2 * PicturePiece.Margin) * pixelsPerUnit,
            (Picture.Size.Height + 2 * PicturePiece.Margin) * pixelsPerUnit));
        var state = HashCode.Combine(RuntimeHelpers.GetHashCode(Picture), Mirrored, Grey,
            Tint.Multiplied(Pose.Tint), pixelsPerUnit, Pose.VisibleHash(pixelsPerUnit));
        snapshot.Draw(canvas, state, room, frame, (onto, place) => DrawPieces(onto, pieces, place, pixelsPerUnit, true, look));
    }

    void DrawPieces(SKCanvas canvas, ImmutableArray<PicturePiece> pieces, SKMatrix place, float pixelsPerUnit, bool aligned, SKPaint? look)
    {
        foreach (var piece in pieces)
        {
            if (piece is StaticPiece sheet)
            {
                var texture = textures.Get(sheet, pixelsPerUnit);
                canvas.SetMatrix(place.PreConcat(SKMatrix.CreateScale(1 / pixelsPerUnit, 1 / pixelsPerUnit)));
                canvas.DrawImage(texture.Image, texture.Corner, aligned ? SKSamplingOptions.Default : new(SKFilterMode.Linear), look);
            }
            else if (piece is Joint joint)
            {
                var limb = Pose[joint.Name];
                var still = limb.Transform == LimbTransform.None;
                if (limb.Shown ?? !joint.Hidden)
                    DrawPieces(canvas, joint.Pieces, still
                        ? place
                        : place.PreConcat(LimbMatrix(joint.Origin, limb.Transform)), pixelsPerUnit, aligned && still, look);
            }
        }
    }

    SKMatrix LimbMatrix(SKPoint origin, LimbTransform transform)
    {
        var way = Mirrored ? -1 : 1;
        return SKMatrix.CreateTranslation(origin.X + transform.X * way, origin.Y + transform.Y)
            .PreConcat(SKMatrix.CreateRotationDegrees(transform.Turn * way))
            .PreConcat(SKMatrix.CreateScale(transform.ScaleX, transform.ScaleY))
            .PreConcat(SKMatrix.CreateTranslation(-origin.X, -origin.Y));
    }

    /// <summary>
    /// The pixels a unit for which textures are made. What pops up, or grows under the pointer, keeps those of its usual
    /// size; only a camera that comes much closer or goes far away gets others, in steps.
    /// </summary>
    float PixelsPerUnit(SKMatrix frame, float scale)
    {
        var usual = textures.PixelsPerUnit * scale;
        var zoom = MathF.Sqrt(MathF.Abs(frame.ScaleX * frame.ScaleY - frame.SkewX * frame.SkewY)) / usual;
        return zoom == 0 ? usual : usual * MathF.Pow(2, MathF.Round(MathF.Log2(zoom) * 2) / 2);
    }

    SKPaint? ColourPaint(SKColor tint)
    {
        if (!Grey && tint == SKColors.White) return null;
        var glass = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        return new() { ColorFilter = Grey ? SKColorFilter.CreateCompose(glass, grey) : glass };
    }

    /// <summary>Turns a silhouette into a coloured edge with a thin line of ink round it.</summary>
    static SKPaint OutlinePaint(SKColor colour)
    {
        using var ink = Widened(0.85f, Tones.Ink);
        using var ring = Widened(0.55f, colour.WithAlpha(255));
        return new() { ImageFilter = SKImageFilter.CreateMerge(ink, ring), Color = SKColors.White.WithAlpha(colour.Alpha) };

        static SKImageFilter Widened(float units, SKColor colour) => SKImageFilter.CreateColorFilter(SKColorFilter.CreateColorMatrix(
        [
            0, 0, 0, 0, colour.Red / 255f,
            0, 0, 0, 0, colour.Green / 255f,
            0, 0, 0, 0, colour.Blue / 255f,
            0, 0, 0, 14, -0.6f,
        ]), SKImageFilter.CreateBlur(units, units));
    }
}
