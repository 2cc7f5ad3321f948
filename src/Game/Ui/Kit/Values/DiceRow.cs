using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>The four attributes in their fixed order, with their names below.</summary>
public sealed class DiceRow : Node
{
    readonly float size;
    int[] values = [0, 0, 0, 0];

    public DiceRow(float size = 22, bool named = true)
    {
        this.size = size;
        Named = named;
        Height = named ? size + 11 : size;
    }

    public bool Named { get; }

    /// <summary>What is added to something, and says so.</summary>
    public bool Signed { get; init; }

    public void Set(params int[] worth) => values = worth;

    protected override Size MeasureContent(Size room) => new(4 * (size + Gap.Small), Height);

    protected override void Draw(SKCanvas canvas)
    {
        var step = Size.Width / 4;
        foreach (var attribute in Enum.GetValues<BaseAttribute>())
        {
            var (x, value) = (step * ((int)attribute + .5f), values[(int)attribute]);
            canvas.Die(x, size / 2, size, attribute, Signed && value > 0 ? $"+{value}" : value.ToString(), value == 0);
            if (Named) canvas.Text(attribute.Words().ToString(), x, size + 8, Letters.Heading(TextSize.Note).Centred with { Width = step - 1 }, attribute.Colour());
        }
    }
}
