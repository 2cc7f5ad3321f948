using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>A piece of a picture as pixels.</summary>
/// <param name="Image">The pixels.</param>
/// <param name="Corner">Where its top left pixel lies, counted from the corner of the picture.</param>
/// <param name="Scale">Pixels a unit of the picture.</param>
sealed record Texture(SKImage Image, SKPointI Corner, float Scale)
{
    public const SKColorType Format = SKColorType.Bgra8888;

    /// <summary>A large texture is painted in bands, each by one core. For fewer pixels than these it doesn't pay to wake one.</summary>
    const int FewPixels = 20_000, MostBands = 8;

    public long LastUsed { get; set; }

    public long Bytes { get; } = Image.Info.BytesSize64;

    /// <summary>Paints the pieces side by side, on all cores.</summary>
    public static Texture[] Paint(IReadOnlyList<StaticPiece> pieces, float scale, float inkPixels)
    {
        var sheets = pieces.Select(piece => new Sheet(Area(piece, scale, inkPixels))).ToArray();
        var jobs = new List<Action>();
        foreach (var (sheet, piece) in sheets.Zip(pieces))
            foreach (var band in sheet.Bands) jobs.Add(() => sheet.Paint(band, canvas =>
            {
                canvas.Scale(scale);
                piece.Paint(canvas, inkPixels);
            }));
        var cores = sheets.Sum(sheet => (long)sheet.Area.Width * sheet.Area.Height) < FewPixels ? 1 : Environment.ProcessorCount;
        Parallel.Invoke(new ParallelOptions { MaxDegreeOfParallelism = cores }, [.. jobs]);
        return [.. sheets.Select(sheet => sheet.Finish(scale))];
    }

    public Texture Restyled(TextureStyle style)
    {
        if (style.SpreadPixels > 0) return Widened(style);
        using var paint = style.ColourPaint();
        var sheet = new Sheet(SKRectI.Create(Corner, Image.Info.Size));
        Parallel.Invoke([.. sheet.Bands.Select(band => new Action(() =>
            sheet.Paint(band, canvas => canvas.DrawImage(Image, Corner, SKSamplingOptions.Default, paint))))]);
        return sheet.Finish(Scale);
    }

    Texture Widened(TextureStyle style)
    {
        var spread = (int)MathF.Ceiling(2 * style.SpreadPixels);
        var sheet = new Sheet(SKRectI.Inflate(SKRectI.Create(Corner, Image.Info.Size), spread, spread));
        Silhouette.Paint(Image, spread, style.SpreadPixels, style.Tint, sheet.Pixels);
        return sheet.Finish(Scale);
    }

    static SKRectI Area(StaticPiece piece, float scale, float inkPixels)
    {
        var area = SKMatrix.CreateScale(scale, scale).MapRect(piece.Bounds);
        area.Inflate(1 + inkPixels / 2, 1 + inkPixels / 2);     // a clear edge, so that it stays soft when it is turned
        return SKRectI.Ceiling(area, outwards: true);
    }

    /// <summary>The pixels of a texture while it is painted. Several threads may paint at once, each its own band.</summary>
    sealed class Sheet(SKRectI area)
    {
        readonly SKData pixels = SKData.Create((long)area.Width * area.Height * sizeof(uint));

        SKImageInfo Info => new(area.Width, area.Height, Format);

        public SKRectI Area => area;

        public Span<uint> Pixels => MemoryMarshal.Cast<byte, uint>(pixels.Span);

        public SKRectI[] Bands
        {
            get
            {
                var count = Math.Clamp((int)((long)area.Width * area.Height / FewPixels), 1, MostBands);
                return [.. Enumerable.Range(0, count).Select(band =>
                    new SKRectI(0, area.Height * band / count, area.Width, area.Height * (band + 1) / count))];
            }
        }

        public void Paint(SKRectI band, Action<SKCanvas> paint)
        {
            using var surface = SKSurface.Create(Info, pixels.Data);
            surface.Canvas.ClipRect(band);
            surface.Canvas.Clear();
            surface.Canvas.Translate(-area.Left, -area.Top);
            paint(surface.Canvas);
        }

        public Texture Finish(float scale)
        {
            using (pixels) return new(SKImage.FromPixels(Info, pixels, Info.RowBytes), area.Location, scale);
        }
    }
}
