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

    /// <summary>Everything is worked out on so few pixels along and away from the edge; drawing them large is the blur.</summary>
    const int Along = 40, Away = 20;

    /// <summary>Patches of light along the edge.</summary>
    const int Patches = 12;

    /// <param name="picture">Where the picture lies in the window, in pixels.</param>
    public static void Draw(SKCanvas canvas, SKRect picture, SKSizeI window)
    {
        var (across, along) = (picture.Width * Depth, picture.Height * Depth);
        Bar(canvas, new(0, 0, picture.Left, window.Height), picture with { Right = picture.Left + across }, new(Away, 0), default);
        Bar(canvas, new(picture.Right, 0, window.Width, window.Height), picture with { Left = picture.Right - across },
            default, new(Away, 0));
        Bar(canvas, new(0, 0, window.Width, picture.Top), picture with { Bottom = picture.Top + along }, new(0, Away), default);
        Bar(canvas, new(0, picture.Bottom, window.Width, window.Height), picture with { Top = picture.Bottom - along },
            default, new(0, Away));
    }

    static void Bar(SKCanvas canvas, SKRect bar, SKRect edge, SKPoint near, SKPoint far)
    {
        if (bar.Width < 1 || bar.Height < 1 || canvas.Surface is not { } surface) return;       // a recording has no pixels yet
        var upright = near.Y == far.Y;
        using var sharp = surface.Snapshot(SKRectI.Truncate(edge));
        using var patches = Paint(canvas, upright ? new(1, Patches) : new(Patches, 1), (small, box) =>
            small.DrawImage(sharp, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear)));
        using var fall = SKShader.CreateLinearGradient(near, far,
            [SKColors.Black.WithAlpha((byte)(255 * (1 - Strength))), SKColors.Black], SKShaderTileMode.Clamp);
        using var shade = new SKPaint { Shader = fall };
        using var light = Paint(canvas, upright ? new(Away, Along) : new(Along, Away), (small, box) =>
        {
            small.DrawImage(patches, box, new SKSamplingOptions(SKCubicResampler.Mitchell));
            small.DrawRect(box, shade);
        });
        canvas.DrawImage(light, bar, new SKSamplingOptions(SKFilterMode.Linear));
    }

    static SKImage Paint(SKCanvas like, SKSizeI size, Action<SKCanvas, SKRect> paint)
    {
        var info = new SKImageInfo(size.Width, size.Height);
        using var surface = like.Context is { } card ? SKSurface.Create(card, budgeted: true, info) : SKSurface.Create(info);
        paint(surface.Canvas, SKRect.Create(size));
        return surface.Snapshot();
    }
}
