using System.Collections.Immutable;
using System.Diagnostics;
using System.Runtime.CompilerServices;
using Engine.Scene;
using Engine.Ui;

namespace Engine.Drawing;

/// <summary>
/// The pictures of a running game as pixels. Each piece is painted once for the size of the window; when memory runs
/// short, those that were not seen for longest go first.
/// </summary>
public sealed class TextureCache : WorldService
{
    /// <summary>How many pictures of the whole window it has room for: 79 MB at 1920 x 1080.</summary>
    const int WindowsKept = 10;

    const long LeastBudget = 64 << 20;

    /// <summary>When a piece is painted in a new size, its sizes that were not seen for this many frames go.</summary>
    const int StaleFrames = 90;

    static readonly TimeSpan paintingAllowance = TimeSpan.FromMilliseconds(4);

    readonly Dictionary<(StaticPiece Piece, TextureStyle Style), List<Texture>> textures = [];
    readonly ConditionalWeakTable<Picture, Dictionary<(string Joints, bool Mirrored), ImmutableArray<PicturePiece>>> cutPictures = [];
    Screen screen = null!;
    TimeSpan painting;
    long used, paintingFrame;

    /// <summary>Pixels a canvas unit.</summary>
    internal float PixelsPerUnit => screen.PixelsPerUnit;

    /// <summary>The very first picture is painted whole, however long that takes.</summary>
    internal bool HasTimeToPaint => Frame <= 1 || PaintingTime < paintingAllowance;

    internal bool HasGraphicsCard => screen.HasGraphicsCard;

    internal Resampler Resampler { get; } = new();

    internal long Frame => screen.FramesDrawn;

    TimeSpan PaintingTime => paintingFrame == Frame ? painting : TimeSpan.Zero;

    long Budget => Math.Max(LeastBudget, (long)WindowsKept * screen.Pixels.Width * screen.Pixels.Height * sizeof(uint));

    protected override void OnJoined()
    {
        screen = World.Get<Screen>();
        screen.Resized.Add(() => Shrink(0, keepFrom: long.MaxValue));
    }

    internal ImmutableArray<PicturePiece> Cut(Picture picture, Pose pose, bool mirrored)
    {
        var cuts = cutPictures.GetOrCreateValue(picture);
        var key = (pose.Joints, mirrored);
        if (!cuts.TryGetValue(key, out var pieces))
            cuts.Add(key, pieces = PictureCutter.Cut(picture, pose.Joints.Split(' ').ToHashSet(), mirrored));
        return pieces;
    }

    /// <summary>The texture of exactly this many pixels a unit of the picture, if it has been painted.</summary>
    internal Texture? Find(StaticPiece piece, TextureStyle style, float scale)
    {
        if (!textures.TryGetValue((piece, style), out var sizes)) return null;
        foreach (var texture in sizes)
            if (texture.Scale == scale) return Use(texture);
        return null;
    }

    /// <summary>
    /// Finds or paints it. With <paramref name="mayStretch"/>, once this frame has spent its time on painting, the nearest
    /// size that is there stands in: a zoom repaints a few textures in each frame instead of all in one.
    /// </summary>
    internal Texture Get(StaticPiece piece, TextureStyle style, float scale, bool mayStretch)
    {
        if (Find(piece, style, scale) is { } found) return found;
        if (mayStretch && !HasTimeToPaint && textures.GetValueOrDefault((piece, style)) is [_, ..] others)
            return Use(others.MinBy(other => Math.Abs(MathF.Log(other.Scale / scale)))!);

        var plain = style == style.Uncoloured ? null : Get(piece, style.Uncoloured, scale, mayStretch: false);
        var start = Stopwatch.GetTimestamp();
        var texture = plain == null ? Texture.Paint([piece], scale, style.InkPixels)[0] : plain.Restyled(style);
        CountTimeSince(start);
        Keep((piece, style), texture);
        return texture;
    }

    /// <summary>Paints those that have no texture yet, all at once: that is quicker than one after the other.</summary>
    /// <param name="inAnySize">A texture of another size will do.</param>
    internal void PaintMissing(IEnumerable<StaticPiece> pieces, TextureStyle style, float scale, bool inAnySize)
    {
        var missing = pieces.Where(piece =>
            inAnySize ? !textures.ContainsKey((piece, style)) : Find(piece, style, scale) == null).ToArray();
        if (missing.Length == 0) return;
        var start = Stopwatch.GetTimestamp();
        foreach (var (piece, texture) in missing.Zip(Texture.Paint(missing, scale, style.InkPixels))) Keep((piece, style), texture);
        CountTimeSince(start);
    }

    void CountTimeSince(long start) => (painting, paintingFrame) = (PaintingTime + Stopwatch.GetElapsedTime(start), Frame);

    Texture Use(Texture texture)
    {
        texture.LastUsed = Frame;
        return texture;
    }

    void Keep((StaticPiece, TextureStyle) key, Texture texture)
    {
        if (textures.TryGetValue(key, out var sizes))
            foreach (var stale in sizes.FindAll(other => Frame - other.LastUsed > StaleFrames)) Drop(key, stale);
        if (used + texture.Bytes > Budget) Shrink(Budget * 3 / 4, keepFrom: Frame - 1);
        textures[key] = [.. textures.GetValueOrDefault(key, []), Use(texture)];
        used += texture.Bytes;
    }

    /// <param name="keepFrom">What was seen in this frame or later stays even beyond the room, or each frame would paint it anew.</param>
    void Shrink(long room, long keepFrom)
    {
        var old = textures.SelectMany(entry => entry.Value, (entry, texture) => (entry.Key, Texture: texture))
            .Where(entry => entry.Texture.LastUsed < keepFrom);
        foreach (var (key, texture) in old.OrderBy(entry => entry.Texture.LastUsed).ToList())
            if (used > room) Drop(key, texture);
    }

    void Drop((StaticPiece, TextureStyle) key, Texture texture)
    {
        textures[key].Remove(texture);
        if (textures[key].Count == 0) textures.Remove(key);
        used -= texture.Bytes;
        texture.Image.Dispose();
    }
}
