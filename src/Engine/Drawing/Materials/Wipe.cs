using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Closes over everything that can be seen, and opens again, in the order of the greys of a picture: what is black
/// there goes first. A line of light runs along the edge.
/// </summary>
public sealed class Wipe(Picture shape) : Node("wipe")
{
    static readonly SKRuntimeEffect effect = SKRuntimeEffect.BuildShader(
        """
        uniform shader greys;
        uniform float front;
        uniform float side;
        uniform float3 dark;
        uniform float3 light;

        half4 main(float2 at)
        {
            float passed = (front - greys.eval(at).r) * 16;
            half cover = half(saturate(0.5 + passed * side));
            half edge = half(saturate(1 - abs(passed - 0.5 * side))) * 0.8;
            return half4(half3(dark) * cover * (1 - edge) + half3(light) * edge, max(cover, edge));
        }
        """).Effect;

    SKShader? greys;
    float part = 1;
    bool covered;

    public Tween Cover(float seconds) => Move(true, seconds);

    public Tween Uncover(float seconds) => Move(false, seconds);

    protected override void Draw(SKCanvas canvas)
    {
        if (part >= 1 && !covered) return;
        var seen = World.Get<Screen>().Visible;
        var stretch = SKMatrix.CreateScale(seen.Width / shape.Size.Width, seen.Height / shape.Size.Height).PostConcat(SKMatrix.CreateTranslation(seen.X, seen.Y));
        using var shader = effect.ToShader(new(effect)
        {
            ["front"] = part * 1.16f - 0.08f,
            ["side"] = covered ? 1f : -1f,
            ["dark"] = Parts(Tones.Ink),
            ["light"] = Parts(Tones.Cyan),
        }, new(effect) { ["greys"] = greys ??= Paint() }, stretch);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(seen, paint);
    }

    SKShader Paint()
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)shape.Size.Width, (int)shape.Size.Height));
        new PicturePainter(surface.Canvas).Paint(shape);
        using var image = surface.Snapshot();
        return image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear));
    }

    static float[] Parts(SKColor colour) => [colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f];

    Tween Move(bool covering, float seconds)
    {
        (covered, part) = (covering, 0);
        return Tweens.Change(this, "wipe", () => part, value => part = value, 1, seconds);
    }
}
