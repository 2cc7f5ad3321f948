using Engine.Content;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Particles that are icons of the interface: hearts, skulls, the letters of a snore.</summary>
public sealed class IconEmitter : Emitter
{
    [Id<IconIds>] public required string Icon { get; init; }

    /// <summary>An icon is kept as an image for each size and colour, so all are made of the largest, in coarse steps of colour.</summary>
    protected override void Draw(SKCanvas canvas, ParticlePainter painter, float size, SKColor colour)
    {
        var (full, half) = (Size.Max, Size.Max / 2);
        var tone = EndColour == null ? colour.WithAlpha(255) : new SKColor(Coarse(colour.Red), Coarse(colour.Green), Coarse(colour.Blue));
        canvas.Scale(size / full);
        using var faded = colour.Alpha < 255 ? canvas.Faded(new(-full, -full, 2 * full, 2 * full), colour.Alpha / 255f) : null;
        if (Ink > 0) canvas.SolidIcon(Icon, -half, -half, full, tone);
        else canvas.Icon(Icon, -half, -half, full, tone);
    }

    static byte Coarse(byte channel) => (byte)(channel / 17 * 17);
}
