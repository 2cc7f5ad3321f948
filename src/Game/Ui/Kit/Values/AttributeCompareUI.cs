/*
 * Draws a new value at the right end of a line, with an arrow before it. It starts inactive;
 * Compare fills it and switches it on, while Reset only switches it off and leaves the old Value,
 * so Active has to be looked at before Value is believed.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What a value would become: green and up is better, red and down is worse.</summary>
public sealed class AttributeCompareUI : Node
{
    const float ArrowSize = 2.6f, BeforeArrow = 6, BeforeAll = 11.5f;

    static readonly TextStyle letters = TextStyles.Heading(TextSize.Value).Rightmost;

    bool better;

    public AttributeCompareUI() => Active = false;

    public string Value { get; private set; } = "";

    /// <summary>How much of the line it takes.</summary>
    public float Room => TextLayout.Of(Value, letters).Width + BeforeAll;

    public void Compare(string attribute, bool better)
    {
        (Value, this.better) = (attribute, better);
        Active = true;
    }

    public void Reset() => Active = false;

    protected override void Draw(SKCanvas canvas)
    {
        var colour = better ? Theme.BetterAttribute : Theme.WorstAttribute;
        var middle = Size.Height / 2;
        var words = canvas.TextAround(Value, Size.Width, middle, letters, colour);
        var x = Size.Width - words.Width - BeforeArrow;
        // Up is a smaller y: for better, tip is -1.95, which puts the base 1.95 below the middle
        // and the point 1.95 above it.
        var tip = (better ? -0.75f : 0.75f) * ArrowSize;
        canvas.Fill(Contour.Poly(new(x - ArrowSize, middle - tip), new(x + ArrowSize, middle - tip), new(x, middle + tip)), colour);
    }
}
