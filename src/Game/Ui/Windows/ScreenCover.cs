using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>Covers all that a player can see with one colour, and keeps the pointer from what lies below.</summary>
public sealed class ScreenCover : Node
{
    readonly SKColor colour;

    public ScreenCover(SKColor colour)
    {
        this.colour = colour;
        Touchable = true;
    }

    /// <summary>How dark it is, from 0, clear, to 1, with nothing to be seen behind it.</summary>
    public float Strength { get; set; }

    public Tween FadeTo(float strength, float seconds) =>
        Tweens.Change(this, "strength", () => Strength, value => Strength = value, strength, seconds);

    protected override bool Covers(SKPoint point) => true;

    protected override void Draw(SKCanvas canvas) => canvas.Fill(World.Get<Screen>().Visible, colour, Strength);
}
