/*
 * Builds three displays for a won or lost amount that share one way of being updated. Small, Large
 * and Counting each create the labels and hand the private constructor a closure that knows how to
 * write a value into them. Show then hides the node at zero and calls that closure, so callers
 * need not know which display they hold.
 */
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.Inventory;

/// <summary>Experience, credits or reputation, won or lost: an icon, how much, and a name. Absent when nothing changed.</summary>
public sealed class RewardUI : Node
{
    const float FieldWidth = 104, CountSeconds = .5f;

    /// <summary>
    /// Writes a value into the labels that the factory captured; the node itself keeps no reference
    /// to them.
    /// </summary>
    readonly Action<int> tell;

    RewardUI(Action<int> tell, Node content)
    {
        this.tell = tell;
        AddChild(content);
    }

    /// <summary>A field with "Experience 120", in green or red.</summary>
    public static RewardUI Small(string icon, UiText name)
    {
        // The label starts empty and gets text and colour together on Show, so one field can turn
        // from gain to loss.
        var number = new Label("", TextStyles.Strong(TextSize.Heading).Rightmost);
        var words = new Label(name, TextStyles.Reading(TextSize.Value), Theme.SoftText);
        return new(value => (number.Text, number.Colour) = (UiText.Number(value), value > 0 ? Theme.Gain : Theme.Harm),
            Field(17, Gap.Medium, Row(Gap.Small, new Icon(icon, 11), words.Growing(), number)));
    }

    /// <summary>A field with "Experience" above a large "+160", and a note below them.</summary>
    public static RewardUI Large(string icon, UiText name, Node note)
    {
        var number = new Label("", TextStyles.Strong(TextSize.Title), Theme.Gain);
        var words = Column(0, new Label(name, TextStyles.Reading(TextSize.Caption), Theme.SoftText), number, note);
        return new(value => number.Text = Signed(value), Field(38, Gap.Large,
            Row(Gap.Medium, new Icon(icon, 26), words.Aligned(Align.Start, Align.Middle).Growing()).Aligned(Align.Middle)));
    }

    /// <summary>"+128 experience" without a field; it counts up to it.</summary>
    public static RewardUI Counting(string icon, SKColor colour, UiText name, float size = TextSize.Subtitle)
    {
        var style = TextStyles.Strong(size).Rightmost;
        var number = new Label("", style, colour);
        return new(Count, Row(Gap.Small, new Icon(icon, size + 2), number,
            new Label(name, TextStyles.Bold(TextSize.Value), Theme.SoftText)));

        void Count(int value)
        {
            // The width is fixed for the final text before the count starts. Otherwise the
            // right-aligned number would change its width with each new digit and push the name
            // about.
            number.Width = TextLayout.Of(Signed(value).ToString(), style).Width + Gap.Tiny;
            // Each call counts from 0 again, not from the number shown before.
            Tweens.Change(number, "count", () => 0, shown => number.Text = Signed(shown), value, CountSeconds);
        }
    }

    public void Show(int value)
    {
        // A negative value counts as a change and stays visible. The closure runs for zero too, so
        // the hidden label is up to date.
        Active = value != 0;
        tell(value);
    }

    static Node Field(float height, float left, Node content) =>
        DrawnNode.Well(Margin(left, 0, Gap.Medium, 0, content)).Sized(FieldWidth, height);

    /// <summary>
    /// Rounds because the count passes through fractions, then puts a sign before gains as well as
    /// losses: 63.7 becomes +64, -40 stays -40, and zero has no sign.
    /// </summary>
    static UiText Signed(float value) => UiText.Number(MathF.Round(value), "+#,0;-#,0;0");
}
