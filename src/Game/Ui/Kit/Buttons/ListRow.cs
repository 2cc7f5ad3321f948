/*
 * Draws a list line of fixed height, whose name gets whatever width the icon and the value leave
 * over.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A line of a list: an icon, a name, and a value at the right.</summary>
public sealed class ListRow : TouchableButton
{
    public ListRow(string icon, UiText text, UiText value = default, Action? pressed = null) : base(pressed)
    {
        (Icon, Text, Value) = (icon, text, value);
        Height = 18;
    }

    public string Icon { get; set; }
    public UiText Text { get; set; }
    public UiText Value { get; set; }

    protected override ButtonAnimation Animation => Steady;

    protected override void Draw(SKCanvas canvas)
    {
        const float icon = 11, start = 21;
        var middle = Size.Height / 2;
        var ink = Interactable ? Theme.Text : Theme.WordsOff;
        canvas.Row(LocalBox, State);
        canvas.Sign(Icon, 5, middle - icon / 2, icon, new(Off: !Interactable));
        // Drawn before the name because its measured width is needed for the room below. In a row
        // 150 wide, a value 20 wide leaves the name 150 - 21 - 9 - 20 = 100. A disabled row loses
        // the value's own colour and uses the ink of the name.
        var value = canvas.TextAround(
            Value.ToString(), Size.Width - Gap.Medium, middle, TextStyles.Heading(TextSize.Value).Rightmost,
            Interactable ? Theme.Choice : ink);
        var room = Size.Width - start - 9 - value.Width;
        canvas.TextAround(Text.ToString(), start, middle, TextStyles.Bold(TextSize.Reading) with { Width = room }, ink);
    }
}
