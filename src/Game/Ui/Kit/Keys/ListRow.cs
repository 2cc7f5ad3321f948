using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A line of a list: a sign, a name, and a value at the right.</summary>
public sealed class ListRow : Control
{
    public ListRow(string sign, Words says, Words value = default, Action? pressed = null) : base(pressed)
    {
        (Sign, Says, Value) = (sign, says, value);
        Height = 18;
    }

    public string Sign { get; set; }
    public Words Says { get; set; }
    public Words Value { get; set; }

    /// <summary>That of the sign's kind, unless the line means something of its own.</summary>
    public SKColor? Colour { get; set; }

    protected override bool Grows => false;

    protected override void Draw(SKCanvas canvas)
    {
        const float sign = 11, start = 21;
        var (middle, ink) = (Size.Height / 2, Interactable ? Theme.Text : Theme.WordsOff);
        canvas.Row(Whole, Look);
        canvas.Sign(Sign, 5, middle - sign / 2, sign, Interactable ? Colour ?? Signs.Colour(Sign) : Theme.Steel);
        var value = canvas.TextAround(
            Value.ToString(), Size.Width - Gap.Medium, middle, Letters.Heading(TextSize.Value).Rightmost, Interactable ? Theme.Choice : ink);
        var room = Size.Width - start - 9 - value.Width;
        canvas.TextAround(Says.ToString(), start, middle, Letters.Bold(TextSize.Reading) with { Width = room }, ink);
    }
}
