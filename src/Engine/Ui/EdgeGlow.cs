using SkiaSharp;

namespace Engine.Ui;

/// <summary>
/// Fills what a very wide or high window has beside the picture: with the light of the picture's edge, blurred and fading
/// into the dark, as a lamp throws it on a wall.
/// </summary>
static class EdgeGlow
{
    /// <summary>How much of the picture makes the light, and how much of that light there is.</summary>
    const float Depth = .05f, Strength = .6f;

    /// <summary>Patches of light along the edge, which flow into each other.</summary>
    const int Patches = 12;

    /// <summary>It is painted this many times smaller, which nobody sees, or it would cost more than the whole picture.</summary>
    const int Coarseness = 4;

    /// <param name="picture">Where the picture lies in the window, in pixels.</param>
    public static void Draw(SKCanvas canvas, SKRect picture, SKSizeI window)
    {
        var (across, along) = (picture.Width * Depth, picture.Height * Depth);
        Bar(canvas, new(0, 0, picture.Left, window.Height), picture with { Right = picture.Left + across }, new(1, 0), default);
        Bar(canvas, new(picture.Right, 0, window.Width, window.Height), picture with { Left = picture.Right - across }, default, new(1, 0));
        Bar(canvas, new(0, 0, window.Width, picture.Top), picture with { Bottom = picture.Top + along }, new(0, 1), default);
        Bar(canvas, new(0, picture.Bottom, window.Width, window.Height), picture with { Top = picture.Bottom - along }, default, new(0, 1));
    }

    /// <param name="near">The side of the bar where the picture is, and the other one: 0 is left or top, 1 is right or bottom.</param>
    static void Bar(SKCanvas canvas, SKRect bar, SKRect edge, SKPoint near, SKPoint far)
    {
        if (bar.Width < 1 || bar.Height < 1 || canvas.Surface is not { } surface) return;       // a recording has no pixels yet
        var strip = SKRectI.Truncate(edge);
        if (strip.Width < 1 || strip.Height < 1) return;        // a sliver of a window
        using var sharp = surface.Snapshot(strip);
        using var patches = Paint(canvas, near.Y == far.Y ? new(1, Patches) : new(Patches, 1), (small, box) =>
            small.DrawImage(sharp, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));
        using var light = Paint(canvas, new((int)bar.Width / Coarseness + 1, (int)bar.Height / Coarseness + 1), (small, box) =>
        {
            small.DrawImage(patches, box, new SKSamplingOptions(SKCubicResampler.Mitchell));
            using var fall = SKShader.CreateLinearGradient(new(near.X * box.Width, near.Y * box.Height),
                new(far.X * box.Width, far.Y * box.Height),
                [SKColors.Black.WithAlpha((byte)(255 * (1 - Strength))), SKColors.Black], SKShaderTileMode.Clamp);
            using var shade = new SKPaint { Shader = fall, IsDither = true };
            small.DrawRect(box, shade);
        });
        canvas.DrawImage(light, bar, SKSamplingOptions.Default);
    }

    static SKImage Paint(SKCanvas like, SKSizeI size, Action<SKCanvas, SKRect> paint)
    {
        var info = new SKImageInfo(size.Width, size.Height);
        using var surface = like.Context is { } card ? SKSurface.Create(card, budgeted: true, info) : SKSurface.Create(info);
        paint(surface.Canvas, info.Rect);
        return surface.Snapshot();
    }
}
