using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>An attribute with its worth; dim when there is nothing of it.</summary>
public sealed class Die : Node
{
    public Die(BaseAttribute attribute, string? value = null, float size = 22)
    {
        (Attribute, Value) = (attribute, value);
        Width = Height = size;
    }

    public BaseAttribute Attribute { get; set; }

    /// <summary>The number on the die. Without one it shows its icon.</summary>
    public string? Value { get; set; }

    protected override void Draw(SKCanvas canvas) =>
        canvas.Die(LocalBox.Middle.X, LocalBox.Middle.Y, Size.Height, Attribute, Value, Value == "0");
}
