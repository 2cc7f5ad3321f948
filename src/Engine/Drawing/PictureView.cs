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
    /// <summary>How far an outline and the ink round it are spread, in canvas units.</summary>
    const float OutlineBlur = 0.55f, OutlineInkBlur = 0.85f;

    /// <summary>A size or a tint that has lasted so many frames gets textures of its own.</summary>
    const int SteadyFrames = 3;

    /// <summary>While it grows or shrinks by this share a frame, nobody sees that a texture of so many bytes isn't smoothed.</summary>
    const float RushingZoom = .015f, LargeTexture = 400_000;

    /// <summary>A picture of fewer pixels, such as a fighter, is painted whole in a new size; scenery follows piece by piece.</summary>
    const int FewPixels = 300_000;

    /// <summary>A picture is reflected a little inside its margin, where round shapes still reach.</summary>
    const float Seam = 14;

    readonly TextureCache textures = World.Current.Get<TextureCache>();
    readonly SnapshotCache snapshot = new();
    Steadiness<float> size;
    Steadiness<SKColor> tints;
    (ImmutableArray<PicturePiece> Pieces, long Frame, float Wanted) lastDrawn;
    float snapshotScale;

    public Picture? Picture { get; set; }

    /// <summary>Turns, moves, hides and shows the named groups.</summary>
    public Pose Pose { get; } = new();

    /// <summary>Faces the other way; the light still comes from the left.</summary>
    public bool Mirrored { get; set; }

    /// <summary>Multiplies the picture's colours. A transparent one fades the picture.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Shown without colours: out of reach, or out of order.</summary>
    public bool Grey { get; set; }

    /// <summary>The colour of an edge round the whole silhouette; an invisible one draws none.</summary>
    public SKColor OutlineColour { get; set; }

    /// <summary>Above 0, its ink lines are so many canvas units wide, however large or small it is shown.</summary>
    public float InkWidth { get; set; }

    /// <summary>Moves, but not much: as long as it looks the same, it is drawn as one copy where that is faster.</summary>
    public bool MostlyStill { get; set; }

    /// <summary>Where it ends, to the left and right it goes on as its own mirror image: scenery in a wide window.</summary>
    public bool ReflectsAtSides { get; set; }

    /// <summary>Draws it with its top left corner at the zero point of the canvas.</summary>
    /// <param name="scale">Canvas units a unit of the picture.</param>
    public void Draw(SKCanvas canvas, float scale)
    {
        var tint = Tint.Multiplied(Pose.Tint);
        if (Picture == null || tint.Alpha == 0) return;
        var before = canvas.Save();
        canvas.Scale(scale);
        var (frame, pass) = Plan(canvas.TotalMatrix, scale);
        var pieces = textures.Cut(Picture, Pose, Mirrored);
        PaintMissing(pieces, pass);
        var opaque = tint.WithAlpha(255);
        var body = pass with { Style = pass.Style with { Grey = Grey }, Tint = opaque, KeepsTint = tints.Count(opaque) >= SteadyFrames };

        if (OutlineColour.Alpha > 0) DrawOutline(canvas, pieces, frame, pass);
        if (tint.Alpha < 255) DrawFaded(canvas, tint.Alpha / 255f, pieces, frame, body);
        else if (IsWorthASnapshot(pass)) DrawSnapshot(canvas, pieces, frame, body);
        else DrawBody(canvas, pieces, frame, body);
        canvas.RestoreToCount(before);
    }

    /// <summary>What has just come into sight is painted at once; in a new size, only what is small and only if there is time.</summary>
    void PaintMissing(ImmutableArray<PicturePiece> pieces, in Pass pass)
    {
        if (pieces != lastDrawn.Pieces || textures.Frame > lastDrawn.Frame + 1)
            textures.PaintMissing(Shown(pieces), pass.Style, pass.Wanted, inAnySize: true);
        else if (pass.Wanted != lastDrawn.Wanted && textures.HasTimeToPaint && IsSmall(Picture!, pass.Wanted))
        {
            textures.PaintMissing(Shown(pieces), pass.Style, pass.Wanted, inAnySize: false);
            lastDrawn.Wanted = pass.Wanted;
        }
        lastDrawn.Pieces = pieces;
        lastDrawn.Frame = textures.Frame;
    }

    void DrawFaded(SKCanvas canvas, float strength, ImmutableArray<PicturePiece> pieces, SKMatrix frame, Pass pass) =>
        Fading.Draw(canvas, strength, onto => DrawBody(onto, pieces, frame, pass));

    /// <summary>Draws the copy that was kept, and makes a new one first if the picture looks different by now.</summary>
    void DrawSnapshot(SKCanvas canvas, ImmutableArray<PicturePiece> pieces, SKMatrix frame, Pass pass)
    {
        snapshotScale = pass.Shown;
        var room = SKRect.Inflate(SKRect.Create(Picture!.Size), Picture.SideMargin, Picture.Margin);
        var pixels = SKRectI.Ceiling(SKMatrix.CreateScale(pass.Shown, pass.Shown).MapRect(room));
        var state = HashCode.Combine(RuntimeHelpers.GetHashCode(Picture), Mirrored,
            pass.Style, pass.Tint, pass.Shown, Pose.VisibleHash(pass.Shown));
        snapshot.Draw(canvas, state, pixels, frame, (onto, place) => DrawPieces(onto, pieces, place, pass with { MayStretch = false }));
    }

    void DrawBody(SKCanvas canvas, ImmutableArray<PicturePiece> pieces, SKMatrix frame, in Pass pass)
    {
        if (!ReflectsAtSides)
        {
            DrawPieces(canvas, pieces, frame, pass);
            return;
        }
        SKRect seen = canvas.DeviceClipBounds;
        var side = Picture!.SideMargin - Seam;
        var left = MathF.Round(frame.MapPoint(-side, 0).X);
        var right = MathF.Round(frame.MapPoint(Picture.Size.Width + side, 0).X);
        DrawStrip(canvas, seen with { Left = left, Right = right }, pieces, frame, pass);
        DrawStrip(canvas, seen with { Right = left }, pieces, frame, pass with { Reflection = SKMatrix.CreateScale(-1, 1, left, 0) });
        DrawStrip(canvas, seen with { Left = right }, pieces, frame, pass with { Reflection = SKMatrix.CreateScale(-1, 1, right, 0) });
    }

    void DrawStrip(SKCanvas canvas, SKRect pixels, ImmutableArray<PicturePiece> pieces, SKMatrix frame, in Pass pass)
    {
        if (pixels.Width <= 0) return;
        using var restore = new SKAutoCanvasRestore(canvas);
        canvas.ResetMatrix();
        canvas.ClipRect(pixels);
        DrawPieces(canvas, pieces, frame.PostConcat(pass.Reflection), pass);
    }

    /// <summary>
    /// Chooses the size of the textures. What pops up, or grows under the pointer, keeps those of its usual size, and a zoom
    /// gets others in steps. At rest it gets exact ones on whole pixels: sharper, and much faster without a graphics card.
    /// </summary>
    (SKMatrix Frame, Pass Pass) Plan(SKMatrix frame, float scale)
    {
        var usual = textures.PixelsPerUnit * scale;
        var zoom = MathF.Round(MathF.Log2(Math.Max(frame.MapRadius(1) / usual, 1e-3f)) * 1024) / 1024;     // 1 is twice the usual size
        var shown = usual * MathF.Pow(2, zoom);
        var rushing = Math.Abs(size.Last / shown - 1) > RushingZoom && size.HasChanged && !textures.HasGraphicsCard;
        var framesInThisSize = size.Count(shown);
        var upright = frame is { SkewX: 0, SkewY: 0, ScaleX: > 0 } && Math.Abs(frame.ScaleY / frame.ScaleX - 1) < 1e-4f;
        var nearZoom = MathF.Round(zoom * 2) / 2;
        if (size.HasChanged) nearZoom = Math.Min(nearZoom, 1);      // huge textures are only worth painting at rest
        var wanted = upright && framesInThisSize >= SteadyFrames ? shown : usual * MathF.Pow(2, nearZoom);
        var aligned = upright && (zoom == 0 || !size.JustChanged);
        if (aligned) frame = SKMatrix.CreateScaleTranslation(shown, shown, MathF.Round(frame.TransX), MathF.Round(frame.TransY));
        var style = TextureStyle.Plain with { InkPixels = InkWidth * textures.PixelsPerUnit };
        return (frame, new Pass(style, shown, wanted, aligned, MayStretch: zoom != 0 || size.HasChanged) { Rushing = rushing });
    }

    static bool IsSmall(Picture picture, float scale) => picture.Size.Width * picture.Size.Height * scale * scale < FewPixels;

    /// <summary>It needs exact textures of all pieces, so figures that come to rest together take turns, frame by frame.</summary>
    bool IsWorthASnapshot(in Pass pass) => MostlyStill && pass.Aligned && pass.Wanted == pass.Shown && !textures.HasGraphicsCard
        && (snapshotScale == pass.Shown || textures.HasTimeToPaint);

    /// <summary>The pieces spread in ink, and over that a little less in the colour; the picture covers all but the edges.</summary>
    void DrawOutline(SKCanvas canvas, ImmutableArray<PicturePiece> pieces, SKMatrix frame, Pass pass)
    {
        foreach (var (colour, blur) in (ReadOnlySpan<(SKColor, float)>)[(Tones.Ink, OutlineInkBlur), (OutlineColour, OutlineBlur)])
        {
            var style = pass.Style with { Tint = colour.WithAlpha(255), SpreadPixels = blur * textures.PixelsPerUnit };
            DrawPieces(canvas, pieces, frame, pass with { Style = style, Tint = SKColors.White.WithAlpha(OutlineColour.Alpha) });
        }
    }

    IEnumerable<StaticPiece> Shown(ImmutableArray<PicturePiece> pieces) => pieces.SelectMany(piece => piece switch
    {
        StaticPiece still => [still],
        Joint joint when Pose[joint.Name].Shown ?? !joint.Hidden => Shown(joint.Pieces),
        _ => [],
    });

    void DrawPieces(SKCanvas canvas, ImmutableArray<PicturePiece> pieces, SKMatrix place, in Pass pass)
    {
        foreach (var piece in pieces)
        {
            if (piece is StaticPiece sheet) DrawPiece(canvas, sheet, place, pass);
            else if (piece is Joint joint && Pose[joint.Name] is var limb && (limb.Shown ?? !joint.Hidden))
            {
                var around = place;     // what is reflected twice is as it was drawn
                if (limb.PassesBy) around = place.PostConcat(pass.Reflection);
                else if (limb.IsRead && !pass.Reflection.IsIdentity)
                    around = place.PreConcat(SKMatrix.CreateScale(-1, 1, joint.Origin.X, 0));
                if (limb.Transform == LimbTransform.None) DrawPieces(canvas, joint.Pieces, around, pass);
                else DrawPieces(canvas, joint.Pieces, around.PreConcat(LimbMatrix(joint.Origin, limb.Transform)),
                    pass with { Aligned = false });
            }
        }
    }

    void DrawPiece(SKCanvas canvas, StaticPiece piece, SKMatrix place, in Pass pass)
    {
        var (texture, tint) = ChooseTexture(piece, pass);
        if (texture == null) return;
        var exact = pass.Aligned && texture.Scale == pass.Shown;
        place = exact
            ? SKMatrix.CreateScaleTranslation(MathF.Sign(place.ScaleX), 1, place.TransX, place.TransY)
            : place.PreConcat(SKMatrix.CreateScale(1 / texture.Scale, 1 / texture.Scale));
        place = place.PreConcat(SKMatrix.CreateTranslation(texture.Corner.X, texture.Corner.Y));

        if (!textures.HasGraphicsCard && (place.SkewX != 0 || place.SkewY != 0 || tint != SKColors.White))
        {
            textures.Resampler.Draw(canvas, texture.Image, place, tint);
            return;
        }
        using var paint = (TextureStyle.Plain with { Tint = tint }).ColourPaint();
        canvas.SetMatrix(place);
        var smooth = !exact && !(pass.Rushing && texture.Bytes > LargeTexture);        // smoothing takes three times as long
        canvas.DrawImage(texture.Image, 0, 0, smooth ? new(SKFilterMode.Linear) : SKSamplingOptions.Default, paint);
    }

    /// <summary>A texture for a piece, if there is one yet, and the tint that is still to be put on it.</summary>
    (Texture? Texture, SKColor Tint) ChooseTexture(StaticPiece piece, in Pass pass)
    {
        if (pass.KeepsTint && pass.Tint != SKColors.White && IfInTime(piece, pass.Style with { Tint = pass.Tint }, pass) is { } tinted)
            return (tinted, SKColors.White);
        if (pass.Style.SpreadPixels > 0)        // many outlines at once may take a few frames to close
            return (IfInTime(piece, pass.Style, pass), pass.Tint);
        var texture = textures.Find(piece, pass.Style, pass.Shown) ?? textures.Get(piece, pass.Style, pass.Wanted, pass.MayStretch);
        return (texture, pass.Tint);
    }

    /// <summary>The texture, or null while this frame has no time left to paint it.</summary>
    Texture? IfInTime(StaticPiece piece, TextureStyle style, in Pass pass) =>
        textures.Find(piece, style, pass.Shown)
        ?? (textures.HasTimeToPaint
            ? textures.Get(piece, style, pass.Wanted, mayStretch: false)
            : textures.Find(piece, style, pass.Wanted));

    SKMatrix LimbMatrix(SKPoint origin, LimbTransform transform)
    {
        var way = Mirrored ? -1 : 1;
        return SKMatrix.CreateTranslation(origin.X + transform.X * way, origin.Y + transform.Y)
            .PreConcat(SKMatrix.CreateRotationDegrees(transform.Turn * way))
            .PreConcat(SKMatrix.CreateScale(transform.ScaleX, transform.ScaleY))
            .PreConcat(SKMatrix.CreateTranslation(-origin.X, -origin.Y));
    }

    /// <summary>One round through all pieces.</summary>
    /// <param name="Style">Which textures are taken.</param>
    /// <param name="Shown">Pixels a unit of the picture on the screen.</param>
    /// <param name="Wanted">The same for textures that have to be painted.</param>
    /// <param name="Aligned">The picture stands upright on whole pixels.</param>
    /// <param name="MayStretch">Textures of another size will do for a few frames.</param>
    readonly record struct Pass(TextureStyle Style, float Shown, float Wanted, bool Aligned, bool MayStretch)
    {
        public SKColor Tint { get; init; } = SKColors.White;

        /// <summary>What has turned the picture into its mirror image beside the frame.</summary>
        public SKMatrix Reflection { get; init; } = SKMatrix.Identity;

        /// <summary>The tint has lasted, and is worth textures of its own.</summary>
        public bool KeepsTint { get; init; }

        /// <summary>Its size changes fast, and the processor has to do the work.</summary>
        public bool Rushing { get; init; }
    }

    /// <summary>Counts for how many frames in a row a value has been the same.</summary>
    struct Steadiness<T> where T : IEquatable<T>
    {
        int frames;

        public T Last { get; private set; }
        public bool HasChanged { get; private set; }
        public readonly bool JustChanged => HasChanged && frames == 1;

        public int Count(T value)
        {
            if (frames > 0 && !value.Equals(Last)) (frames, HasChanged) = (0, true);
            Last = value;
            return frames = Math.Min(frames + 1, SteadyFrames);
        }
    }
}
