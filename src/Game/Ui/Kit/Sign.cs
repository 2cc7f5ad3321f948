using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A sign that only tells what the words beside it are about; solid ones are small things with their own light.</summary>
public sealed class Sign : Node
{
    public Sign(string name, float size = 9, SKColor? colour = null, bool solid = false)
    {
        (Shown, Colour, Solid) = (name, colour ?? Theme.SoftText, solid);
        Width = Height = size;
    }

    /// <summary>By the name that the list of signs knows.</summary>
    public string Shown { get; set; }
    public SKColor Colour { get; set; }
    public bool Solid { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        if (Solid) canvas.Thing(Shown, 0, 0, Size.Width, Colour);
        else canvas.Sign(Shown, 0, 0, Size.Width, Colour);
    }
}
