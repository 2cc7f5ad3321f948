using Engine.Time;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>
/// Shows things as if a projector drew them into the air, in one colour and in lines, and lets them appear and vanish
/// in crumbs of light from the bottom up.
/// </summary>
public sealed class Hologram : Material
{
    /// <summary>1 is the normal look, 0 the projected one.</summary>
    public const string Solid = "_Hologram";

    /// <summary>0 is there, 1 is gone.</summary>
    public const string Dissolved = "_DissolveAmount";

    public const string Tint = "_HologramColor";

    /// <summary>Red tells when a spot appears, green how bright the line is that runs through it.</summary>
    static readonly SKRuntimeEffect pattern = SKRuntimeEffect.BuildShader(
        """
        uniform shader crumbs;
        uniform float top;
        uniform float height;
        uniform float time;

        half4 main(float2 at)
        {
            float down = (at.y - top) / height;
            float line = abs(fract(at.y * 0.62 - time * 1.4) - 0.5);
            float wave = abs(fract(down * 0.8 - time * 0.3) - 0.5);
            return half4(crumbs.eval(at).r * 0.45 + down * 0.55, line + wave, 0, 1);
        }
        """).Effect;

    static readonly SKRuntimeEffect look = SKRuntimeEffect.BuildBlender(
        """
        uniform float solid;
        uniform float gone;
        uniform float3 light;
        uniform float3 spark;

        half4 main(half4 thing, half4 pattern)
        {
            half bright = dot(thing.rgb, half3(0.32, 0.52, 0.16)) + thing.a * 0.12;
            half line = 0.62 + 0.42 * pattern.g;
            half3 colour = thing.rgb * half(solid) + (half3(light) + half(1 - solid) * 0.22 * bright) * bright * line;
            half alpha = thing.a * mix(0.3 + 0.6 * bright, 1, half(solid));             // light can't be dark: ink lets the wall through
            half late = pattern.r - half(gone);
            colour += half3(spark) * (thing.a * saturate(1 - late * 9));
            return half4(min(colour, half3(alpha)), alpha) * saturate(late * 40 + 0.5);
        }
        """).Effect;

    static readonly SKShader crumbs = Crumbs();

    public Hologram()
    {
        Set(Solid, 1);
        Set(Dissolved, 0);
    }

    public override SKPaint? Over(SKRect area, double time)
    {
        var (solid, dissolved, tint) = (Number(Solid), Number(Dissolved), Colour(Tint));
        if (solid >= 1 && dissolved <= 0) return null;

        var sparks = dissolved > 0 ? 1 : 0;
        using var lines = pattern.ToShader(
            new(pattern) { ["top"] = area.Top, ["height"] = area.Height, ["time"] = (float)(time % 1000) },
            new(pattern) { ["crumbs"] = crumbs });
        using var blender = look.ToBlender(new(look)
        {
            ["solid"] = solid,
            ["gone"] = dissolved * 1.15f - 0.08f,
            ["light"] = new[] { tint.Red * (1 - solid), tint.Green * (1 - solid), tint.Blue * (1 - solid) },
            ["spark"] = new[] { (tint.Red + 0.2f) * sparks, (tint.Green + 0.2f) * sparks, (tint.Blue + 0.2f) * sparks },
        });
        return new() { ImageFilter = SKImageFilter.CreateBlendMode(blender, SKImageFilter.CreateShader(lines, false, area), null, area) };
    }

    /// <summary>A tile of flat crumbs, each of which has its own moment.</summary>
    static SKShader Crumbs()
    {
        const int width = 48, height = 160;
        var chance = new Chance(20);
        using var tile = new SKBitmap(width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
                tile.SetPixel(x, y, new SKColor((byte)chance.Int(0, 256), 0, 0));
        using var image = SKImage.FromBitmap(tile);
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, SKMatrix.CreateScale(5, 1.5f));
    }
}
