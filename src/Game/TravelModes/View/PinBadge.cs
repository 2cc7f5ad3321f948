using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceTravel;

/// <summary>A mission's sign on a dark disc that shows on any ground: with a tip like a pin, or with an arrow.</summary>
public sealed class PinBadge : ButtonBase
{
    public const float Side = 24;
    public const float Radius = 8, Tip = 6;

    /// <summary>The distance from the middle to the front of the arrow.</summary>
    public const float ArrowTip = 19;

    const float SignSize = 11;

    readonly SKColor colour;
    readonly Icon icon;

    public PinBadge(SKColor colour, string sign, Action onClick) : base(onClick)
    {
        this.colour = colour;
        icon = new(sign, SignSize);
        AddChild(Layouts.Margin((Side - SignSize) / 2, icon));
    }

    public string Sign { set => icon.Shown = value; }

    /// <summary>Where the arrow points, in degrees from straight down. Without one there is a tip.</summary>
    public float? Direction { get; set; }

    public override float Overhang => ArrowTip + Gap.Small;

    protected override void Draw(SKCanvas canvas)
    {
        const float Middle = Side / 2;
        using (new SKAutoCanvasRestore(canvas))
        {
            canvas.RotateDegrees(-(Direction ?? 0), Middle, Middle);
            if (Direction == null) canvas.Pointer(Middle, Middle + Radius + Tip, colour);
            else DrawArrow(canvas, Middle, Middle);
        }
        var disc = Contour.Disc(Middle, Middle, Radius);
        canvas.Solid(disc, Theme.Board);
        canvas.Stroke(disc, IsPointed ? Theme.Pointed : colour, 1);
    }

    /// <summary>Two chevrons that stand clear of the badge, so that they are never taken for the tip of a pin.</summary>
    void DrawArrow(SKCanvas canvas, float x, float y)
    {
        const float Thick = 3.6f, Apart = 5.4f, Sweep = 6.5f, Wing = 8;
        foreach (var tip in (ReadOnlySpan<float>)[y + ArrowTip - Apart, y + ArrowTip])
        {
            var front = tip - Pulse.Bob(World);
            var back = tip - Pulse.Bob(World) - Sweep;
            canvas.Solid(Contour.Poly(new(x, front), new(x - Wing, back), new(x - Wing, back - Thick), new(x, front - Thick),
                new(x + Wing, back - Thick), new(x + Wing, back)), colour);
        }
    }
}
