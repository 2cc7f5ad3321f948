using System.Collections.Immutable;
using System.Runtime.CompilerServices;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// The pictures of a running game as pixels. Each piece is painted once for the size of the window; when memory runs
/// short, those that were not seen for longest go first.
/// </summary>
public sealed class TextureCache : WorldService
{
    const long Budget = 256 << 20;

    readonly Dictionary<(StaticPiece Sheet, float Scale), Texture> textures = [];
    readonly ConditionalWeakTable<Picture, Dictionary<(string Joints, bool Mirrored), ImmutableArray<PicturePiece>>> cutPictures = [];
    long used, moment;

    /// <summary>Pixels a canvas unit.</summary>
    internal float PixelsPerUnit => World.Get<Screen>().PixelsPerUnit;

    protected override void OnJoined() => World.Get<Screen>().Resized.Add(() => Shrink(0));

    internal ImmutableArray<PicturePiece> Cut(Picture picture, Pose pose, bool mirrored)
    {
        var cuts = cutPictures.GetOrCreateValue(picture);
        var key = (pose.Joints, mirrored);
        if (!cuts.TryGetValue(key, out var pieces))
            cuts.Add(key, pieces = PicturePiece.Cut(picture, pose.Joints.Split(' ').ToHashSet(), mirrored));
        return pieces;
    }

    /// <param name="scale">Pixels a unit of the picture.</param>
    internal Texture Get(StaticPiece sheet, float scale)
    {
        if (!textures.TryGetValue((sheet, scale), out var texture))
        {
            textures.Add((sheet, scale), texture = Paint(sheet, scale));
            texture.LastUsed = ++moment;
            used += texture.Image.Info.BytesSize64;
            if (used > Budget) Shrink(Budget * 3 / 4);
        }
        texture.LastUsed = ++moment;
        return texture;
    }

    static Texture Paint(StaticPiece sheet, float scale)
    {
        var area = SKMatrix.CreateScale(scale, scale).MapRect(sheet.Bounds);
        area.Inflate(1, 1);                                          // a clear edge, so that it stays soft when it is turned
        var pixels = SKRectI.Ceiling(area, outwards: true);
        using var surface = SKSurface.Create(new SKImageInfo(pixels.Width, pixels.Height));
        surface.Canvas.Translate(-pixels.Left, -pixels.Top);
        surface.Canvas.Scale(scale);
        sheet.Paint(surface.Canvas);
        return new(surface.Snapshot(), pixels.Location);
    }

    void Shrink(long room)
    {
        foreach (var (key, texture) in textures.OrderBy(entry => entry.Value.LastUsed).ToList())
        {
            if (used <= room) break;
            textures.Remove(key);
            used -= texture.Image.Info.BytesSize64;
            texture.Image.Dispose();
        }
    }
}

/// <param name="Corner">Where its top left pixel lies, counted from the corner of the picture.</param>
sealed record Texture(SKImage Image, SKPointI Corner)
{
    public long LastUsed { get; set; }
}
