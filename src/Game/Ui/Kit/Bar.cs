using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// How much of something is left. What is lost goes at once and stays visible for a moment as a pale layer;
/// what is gained is announced by the pale layer first.
/// </summary>
public sealed class Bar : Node
{
    const float QuickSeconds = .15f, Pause = .3f, SlowSeconds = .45f;

    readonly SKColor colour;
    float solid, pale;

    public Bar(SKColor colour, float value = 1, float height = 3.5f)
    {
        this.colour = colour;
        solid = pale = value;
        Height = height;
    }

    /// <summary>Where the value is or will be, from 0 to 1.</summary>
    public float Value { get; private set; }

    /// <summary>Without movement. The pale layer may stay at another value, such as what a command under the pointer would leave.</summary>
    public Bar Set(float value, float? pale = null)
    {
        Tweens.Stop(this);
        Value = solid = value;
        this.pale = pale ?? value;
        return this;
    }

    public void MoveTo(float value)
    {
        var lost = value < solid;
        Value = value;
        Tweens.Change(this, "solid", () => solid, part => solid = part, value, lost ? QuickSeconds : SlowSeconds).After(lost ? 0 : Pause).Eased(Eases.OutQuart);
        Tweens.Change(this, "pale", () => pale, part => pale = part, value, lost ? SlowSeconds : QuickSeconds).After(lost ? Pause : 0).Eased(Eases.OutQuart);
    }

    protected override void Draw(SKCanvas canvas) => canvas.Bar(Whole, solid, colour, pale);
}
