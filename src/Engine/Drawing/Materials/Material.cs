using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// A look that lies over everything a node shows: its picture, its words, its children. What it does is set by named
/// properties, so that those who move them needn't know which look it is.
/// </summary>
public abstract class Material
{
    readonly Dictionary<string, float> numbers = [];
    readonly Dictionary<string, SKColorF> colours = [];

    public void Set(string property, float value) => numbers[property] = value;
    public void Set(string property, SKColorF value) => colours[property] = value;

    public float Number(string property) => numbers.GetValueOrDefault(property);
    public SKColorF Colour(string property) => colours.GetValueOrDefault(property, SKColors.White);

    /// <summary>There is something to change at the moment.</summary>
    public abstract bool HasEffect { get; }

    /// <summary>
    /// Draws into a sheet of its own, changes that and lays it where it belongs. It is done by hand for each pixel: what a
    /// graphics card does with ease takes Skia's own processor shaders twenty times as long.
    /// </summary>
    /// <param name="area">What the node may cover, in its own units.</param>
    /// <param name="time">Seconds, for looks that never stand still.</param>
    internal void Apply(SKCanvas canvas, SKRect area, double time, Action<SKCanvas> draw)
    {
        var place = canvas.TotalMatrix;
        var whole = place.MapRect(area);
        var seen = SKRectI.Intersect(SKRectI.Ceiling(whole, outwards: true), canvas.DeviceClipBounds);
        if (seen.Width <= 0 || seen.Height <= 0) return;

        using var sheet = new SKBitmap(new SKImageInfo(seen.Width, seen.Height, SKColorType.Bgra8888));
        using (var surface = new SKCanvas(sheet))
        {
            surface.Clear();
            surface.Translate(-seen.Left, -seen.Top);
            surface.Concat(place);
            draw(surface);
        }
        whole.Offset(-seen.Left, -seen.Top);
        Change(MemoryMarshal.Cast<byte, uint>(sheet.GetPixelSpan()), seen.Width, whole, whole.Height / area.Height, time);

        sheet.SetImmutable();
        using var image = SKImage.FromBitmap(sheet);
        canvas.ResetMatrix();
        canvas.DrawImage(image, seen.Left, seen.Top, SKSamplingOptions.Default);
        canvas.SetMatrix(place);
    }

    /// <summary>Changes the pixels, row after row; they are premultiplied, with alpha in the highest byte and blue in the lowest.</summary>
    /// <param name="frame">Where the whole node lies among them. At the edge of the window some of it is missing.</param>
    /// <param name="unit">Pixels a canvas unit.</param>
    protected abstract void Change(Span<uint> pixels, int width, SKRect frame, float unit, double time);
}
