using SkiaSharp;

namespace Engine.Drawing;

/// <summary>What is worked into a texture once, so that no frame has to filter it.</summary>
/// <param name="InkPixels">The width of its ink lines; at 0 they are as they were drawn.</param>
/// <param name="Tint">Multiplies its colours.</param>
/// <param name="Grey">Takes its colours away, before the tint.</param>
/// <param name="SpreadPixels">Above 0 it is only a silhouette in the tint, widened by a blur of this size.</param>
readonly record struct TextureStyle(float InkPixels, SKColor Tint, bool Grey, float SpreadPixels)
{
    public static readonly TextureStyle Plain = new(0, SKColors.White, false, 0);

    /// <summary>Mixed in linear light, where colours of equal brightness become equal greys.</summary>
    static readonly SKColorFilter grey = SKColorFilter.CreateCompose(SKColorFilter.CreateLinearToSrgbGamma(),
        SKColorFilter.CreateCompose(SKColorFilter.CreateColorMatrix(
        [
            0.20f, 0.30f, 0.10f, 0, 0,
            0.19f, 0.30f, 0.12f, 0, 0,
            0.24f, 0.36f, 0.20f, 0, 0.02f,
            0, 0, 0, 1, 0,
        ]), SKColorFilter.CreateSrgbToLinearGamma()));

    /// <summary>The style that is painted from the shapes; all others are made of that texture.</summary>
    public TextureStyle Uncoloured => Plain with { InkPixels = InkPixels };

    /// <summary>The paint that changes the colours, or null where they stay as they are.</summary>
    public SKPaint? ColourPaint()
    {
        if (!Grey && Tint == SKColors.White) return null;
        using var tint = SKColorFilter.CreateBlendMode(Tint, SKBlendMode.Modulate);
        using var tintedGrey = Grey ? SKColorFilter.CreateCompose(tint, grey) : null;
        return new() { ColorFilter = tintedGrey ?? tint };
    }
}
