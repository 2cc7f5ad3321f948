using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Paints shapes onto a canvas, in units of their picture. Here every shape gets its line, light and shade;
/// with <paramref name="mirrored"/> the canvas shows them turned round, and the light still comes from the left.
/// With <paramref name="inkPixels"/> every ink line is that many pixels wide, whatever the picture says.
/// </summary>
public sealed class PicturePainter(SKCanvas canvas, bool mirrored = false, float inkPixels = 0)
{
    static readonly SKColor neutral = new(0x80, 0x80, 0x80);

    static readonly SKColor massShade = new(0x1b, 0x20, 0x50, 58), massLight = new(0xff, 0xf6, 0xe0, 72);

    /// <summary>The opacity of a haze, in even steps from its middle to its rim.</summary>
    static readonly byte[] hazeFalloff = [255, 190, 110, 48, 12, 0];

    /// <summary>From here downwards the table shines on things, and fully on those that reach below its edge.</summary>
    const float TableTop = 230, TableEdge = 340;

    /// <summary>Strokes follow a fixed ink width by this share only: many of them are things, such as a stem or a rope.</summary>
    const float StrokeThinning = 0.4f;

    const int GradientSteps = 512;

    static readonly SKShader tableLight = Gradient([Tones.Cyan.WithAlpha(0), Tones.Cyan.WithAlpha(107)], TableTop, TableEdge);

    readonly float left = mirrored ? 1 : -1;

    public void Paint(Picture picture) => Paint(picture.Shapes, picture.Palette);

    /// <summary>Paints a picture with its colours multiplied by the tint; a grey one loses them first.</summary>
    public void Paint(Picture picture, SKColor tint, bool grey)
    {
        using var brush = (TextureStyle.Plain with { Tint = tint, Grey = grey }).ColourPaint();
        if (brush != null) canvas.SaveLayer(brush);
        Paint(picture);
        if (brush != null) canvas.Restore();
    }

    public void Paint(IEnumerable<Shape> shapes, Palette palette)
    {
        foreach (var shape in shapes) Paint(shape, palette);
    }

    void Paint(Shape shape, Palette palette)
    {
        if (shape is not (Group or Inset) && IsOutside(shape)) return;
        switch (shape)
        {
            case Part part: Paint(part, palette); break;
            case Mass mass: Paint(mass, palette); break;
            case Haze haze: Paint(haze, palette); break;
            case Flat flat: Paint(flat, palette); break;
            case Stroke stroke: Paint(stroke, palette); break;
            case Glow glow: Paint(glow, palette); break;
            case BitmapShape photo: Paint(photo); break;
            case Inset inset: Paint(inset.Picture.Shapes, inset.Palette(palette)); break;
            case Group { Scale: not 0 } group: Paint(group, palette); break;
        }
    }

    /// <summary>The shape lies outside the band that is being painted. A fixed ink line may reach beyond the bounds of its shape.</summary>
    bool IsOutside(Shape shape) => canvas.QuickReject(SKRect.Inflate(shape.Bounds, Ink(1), Ink(1)));

    /// <summary>Paints a photo from its nearest mipmap alone: to mix two of them takes Skia ten times as long.</summary>
    void Paint(BitmapShape photo) => canvas.DrawImage(photo.Image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));

    void Paint(Group group, Palette palette)
    {
        canvas.Save();
        canvas.Concat(group.Matrix);
        Paint(group.Content, palette);
        canvas.Restore();
    }

    void Paint(Part part, Palette palette)
    {
        var path = part.Outline.Path;
        var colour = part.Fill.IsGradient ? neutral : part.Fill.First(palette);
        var shade = new SKPoint(part.Depth * left, part.Depth * -0.86f);
        using var plain = Brush(colour.Shaded());
        using var brush = Brush(part.Fill, part.Outline, palette);

        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        canvas.DrawPath(path, plain);

        canvas.Save();
        canvas.Translate(shade);
        canvas.ClipPath(path, antialias: true);
        canvas.Translate(-shade.X, -shade.Y);
        plain.Color = colour.Lit();
        canvas.DrawPath(path, plain);
        canvas.Translate(-2.6f * left, 2.2f);
        canvas.DrawPath(path, brush);
        canvas.Restore();

        if (part.OverTable && part.Outline.Bounds.Bottom > TableTop)
        {
            using var table = new SKPaint { IsAntialias = true, Shader = tableLight };
            canvas.DrawPath(path, table);
        }
        canvas.Restore();

        plain.Color = Tones.Ink;
        Trace(part.Outline, plain, Ink(part.Line));
    }

    void Paint(Mass mass, Palette palette)
    {
        using var brush = Brush(mass.Fill, mass.Outline, palette);
        canvas.DrawPath(mass.Outline.Path, brush);
        var lit = Math.Min(mass.Depth * 0.4f, 7);
        PaintRim(mass.Outline, new(mass.Depth * left, mass.Depth * -0.45f), massShade);
        PaintRim(mass.Outline, new(-lit * left, lit * 0.85f), massLight);
    }

    /// <summary>Paints what a shifted copy of the outline leaves uncovered.</summary>
    void PaintRim(Outline outline, SKPoint shift, SKColor colour)
    {
        using var brush = new SKPaint { IsAntialias = true, Color = colour };
        canvas.Save();
        canvas.ClipRect(outline.Grown(1));      // or the soft clip is worked out for the whole scenery
        canvas.Translate(shift);
        canvas.ClipPath(outline.Path, SKClipOperation.Difference, antialias: true);
        canvas.Translate(-shift.X, -shift.Y);
        canvas.DrawPath(outline.Path, brush);
        canvas.Restore();
    }

    void Paint(Haze haze, Palette palette)
    {
        var colour = haze.Fill.First(palette);
        var box = haze.Outline.Bounds;
        using var brush = Brush(colour, haze.Opacity);
        using var thinning = SKShader.CreateRadialGradient(default, 1, [.. hazeFalloff.Select(colour.WithAlpha)], null,
            SKShaderTileMode.Clamp, SKMatrix.CreateScaleTranslation(box.Width / 2, box.Height / 2, box.MidX, box.MidY));
        brush.Shader = thinning;
        canvas.DrawPath(haze.Outline.Path, brush);
    }

    void Paint(Flat flat, Palette palette)
    {
        using var brush = Brush(flat.Fill, flat.Outline, palette, flat.Line == 0 ? flat.Opacity : 1);
        if (flat.Line == 0)
        {
            canvas.DrawPath(flat.Outline.Path, brush);
            return;
        }
        using var ink = Brush(Tones.Ink);
        using var whole = Brush(SKColors.Black, flat.Opacity);
        if (flat.Opacity < 1) canvas.SaveLayer(flat.Bounds, whole);       // they fade as one, or the line would show through itself
        canvas.DrawPath(flat.Outline.Path, brush);
        Trace(flat.Outline, ink, Ink(flat.Line), SKStrokeCap.Butt);
        if (flat.Opacity < 1) canvas.Restore();
    }

    void Paint(Stroke stroke, Palette palette)
    {
        using var brush = Brush(stroke.Fill, stroke.Outline, palette, stroke.Opacity);
        Trace(stroke.Outline, brush, Math.Min(stroke.Width, float.Lerp(stroke.Width, Ink(stroke.Width), StrokeThinning)));
    }

    void Paint(Glow glow, Palette palette)
    {
        var colour = glow.Fill.First(palette);
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, glow.Blur);
        using var halo = Brush(colour, 0.9f);
        using var core = Brush(colour);
        using var rim = Brush(colour.Mixed(SKColors.White, 0.55));
        halo.MaskFilter = blur;

        canvas.Save();
        canvas.ClipRect(glow.Reach);
        canvas.DrawPath(glow.Outline.Path, halo);
        canvas.Restore();
        canvas.DrawPath(glow.Outline.Path, core);
        Trace(glow.Outline, rim, Glow.Rim);
    }

    float Ink(float drawn) => inkPixels > 0 && drawn > 0 ? inkPixels / canvas.TotalMatrix.MapRadius(1) : drawn;

    void Trace(Outline outline, SKPaint brush, float width, SKStrokeCap ends = SKStrokeCap.Round)
    {
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = width;
        brush.StrokeJoin = SKStrokeJoin.Round;
        brush.StrokeCap = ends;
        canvas.DrawPath(outline.Path, brush);
    }

    static SKPaint Brush(SKColor colour, float opacity = 1) =>
        new() { IsAntialias = true, Color = colour.WithAlpha((byte)MathF.Round(opacity * 255)) };

    /// <summary>Several colours run over the height of the outline.</summary>
    static SKPaint Brush(Fill fill, Outline outline, Palette palette, float opacity = 1)
    {
        var brush = Brush(fill.First(palette), opacity);
        if (!fill.IsGradient) return brush;
        using var gradient = Gradient(fill.All(palette), outline.Bounds.Top, outline.Bounds.Bottom);
        brush.Shader = gradient;
        return brush;
    }

    /// <summary>One column, stretched sideways: Skia fills whole rows from that, but works out a gradient for each pixel.</summary>
    static SKShader Gradient(SKColor[] colours, float top, float bottom)
    {
        using var column = SKSurface.Create(new SKImageInfo(1, GradientSteps, Texture.Format,
            Array.TrueForAll(colours, colour => colour.Alpha == 255) ? SKAlphaType.Opaque : SKAlphaType.Premul));
        using var gradient = SKShader.CreateLinearGradient(default, new(0, GradientSteps), colours, SKShaderTileMode.Clamp);
        using var brush = new SKPaint { Shader = gradient, BlendMode = SKBlendMode.Src };
        column.Canvas.DrawPaint(brush);
        using var image = column.Snapshot();
        return image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, SKSamplingOptions.Default,
            SKMatrix.CreateScaleTranslation(1, Math.Max(bottom - top, .01f) / GradientSteps, 0, top));
    }
}
