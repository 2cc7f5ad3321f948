/*
 * Lays a value and what it would become over each other in one line; the subclass adds a bar
 * below. SetAttribute drops a running comparison, so Compare has to come after it. Compare and
 * CompareReset change the comparison and Aside together, because Aside is the room that the
 * current value gives up at the right end.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A line of the character sheet. While something is tried on, it also tells what would change.</summary>
public class AttributeControlUI : Node
{
    const float LineHeight = 9;

    readonly AttributeUI attributeUI;
    readonly AttributeCompareUI attributeCompareUI = new();

    public AttributeControlUI(string icon)
    {
        Height = LineHeight;
        AddChild(attributeUI = new(icon));
        AddChild(attributeCompareUI);
    }

    public string Value => attributeUI.Value;

    /// <summary>What the value would become; none while nothing is tried on.</summary>
    public string? Comparison => attributeCompareUI.Active ? attributeCompareUI.Value : null;

    public void SetLocalization(string localizationID) => attributeUI.SetLocalization(localizationID);

    public void SetAttribute(string attributeValue)
    {
        attributeUI.Setup(attributeValue);
        CompareReset();
    }

    public void Compare(string attributeValue, bool better)
    {
        attributeCompareUI.Compare(attributeValue, better);
        // Room is measured from the value stored by the call above, so the order matters.
        attributeUI.Aside = attributeCompareUI.Room;
    }

    public void CompareReset()
    {
        attributeCompareUI.Reset();
        attributeUI.Aside = 0;
    }

    protected override void ArrangeContent(Size size)
    {
        // Both get the same box, and Aside keeps the first clear of the second.
        foreach (var part in (Node[])[attributeUI, attributeCompareUI]) part.Arrange(new Box(0, 0, size.Width, LineHeight));
    }
}

/// <summary>Something that runs out, with a bar below.</summary>
public sealed class AttributeBarControlUI : AttributeControlUI
{
    const float BarHeight = 3.4f;

    readonly StatusBar bar;

    public AttributeBarControlUI(string icon, SKColor colour) : base(icon)
    {
        Height = 13;
        AddChild(bar = new(colour));
    }

    public void SetAttributeBar(int currentValue, int valueMax)
    {
        SetAttribute($"{currentValue}/{valueMax}");
        bar.FillAmount(currentValue, valueMax);
    }

    public void SetAttributeBarWithTween(int currentValue, int valueMax)
    {
        // The text shows the new numbers at once; only the bar takes its time.
        SetAttribute($"{currentValue}/{valueMax}");
        bar.FillAmountTween(currentValue, valueMax);
    }

    protected override void ArrangeContent(Size size)
    {
        base.ArrangeContent(size);
        // With the height of 13 the bar starts at 9.6, just below the text line of 9.
        bar.Arrange(new Box(0, size.Height - BarHeight, size.Width, BarHeight));
    }
}
