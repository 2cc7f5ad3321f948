using SkiaSharp;

namespace Engine.Drawing;

/// <summary>The light in which everything is drawn: warm from the top left, cool in the shade, cyan from the table below.</summary>
public static class Tones
{
    /// <summary>The line round every solid thing.</summary>
    public static readonly SKColor Ink = new(0x0a, 0x0e, 0x1c);

    public static readonly SKColor Cyan = new(0x59, 0xe1, 0xff), Lamp = new(0xff, 0xf6, 0xe0);

    static readonly SKColor night = new(0x1b, 0x20, 0x50);

    /// <summary>Darker and cooler, never grey.</summary>
    public static SKColor Shaded(this SKColor colour) => colour.Mixed(night, 0.46);

    public static SKColor Lit(this SKColor colour) => colour.Mixed(Lamp, 0.45);

    /// <summary>A colour on the way from this one (0) to another (1).</summary>
    public static SKColor Mixed(this SKColor colour, SKColor other, double part)
    {
        return new(Channel(colour.Red, other.Red), Channel(colour.Green, other.Green),
            Channel(colour.Blue, other.Blue), Channel(colour.Alpha, other.Alpha));

        byte Channel(byte from, byte to) => (byte)Math.Round(from * (1 - part) + to * part);
    }

    /// <summary>Multiplies two colours, channel by channel.</summary>
    public static SKColor Multiplied(this SKColor colour, SKColor glass) => new(
        (byte)(colour.Red * glass.Red / 255), (byte)(colour.Green * glass.Green / 255),
        (byte)(colour.Blue * glass.Blue / 255), (byte)(colour.Alpha * glass.Alpha / 255));
}
