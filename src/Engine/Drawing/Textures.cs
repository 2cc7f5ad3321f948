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
public sealed class Textures : WorldService
{
    const long Room = 256 << 20;

    readonly Dictionary<(Sheet Sheet, float Scale), Texture> textures = [];
    readonly ConditionalWeakTable<Picture, Dictionary<(string Joints, bool Mirrored), ImmutableArray<Puppet>>> puppets = [];
    long used, moment;

    /// <summary>Pixels a canvas unit.</summary>
    internal float Sharpness => World.Get<Screen>().Sharpness;

    protected override void OnJoined() => World.Get<Screen>().Resized.Add(() => Shrink(0));

    internal ImmutableArray<Puppet> Cut(Picture picture, Pose pose, bool mirrored)
    {
        var cuts = puppets.GetOrCreateValue(picture);
        var key = (pose.Joints, mirrored);
        if (!cuts.TryGetValue(key, out var pieces))
            cuts.Add(key, pieces = Puppet.Cut(picture, pose.Joints.Split(' ').ToHashSet(), mirrored));
        return pieces;
    }

    /// <param name="scale">Pixels a unit of the picture.</param>
    internal Texture Get(Sheet sheet, float scale)
    {
        if (!textures.TryGetValue((sheet, scale), out var texture))
        {
            textures.Add((sheet, scale), texture = Paint(sheet, scale));
            texture.Seen = ++moment;
            used += texture.Image.Info.BytesSize64;
            if (used > Room) Shrink(Room * 3 / 4);
        }
        texture.Seen = ++moment;
        return texture;
    }

    static Texture Paint(Sheet sheet, float scale)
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
        foreach (var (key, texture) in textures.OrderBy(entry => entry.Value.Seen).ToList())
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
    public long Seen { get; set; }
}
