using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>An icon that only tells what the words beside it are about; solid ones are small things with their own light.</summary>
public sealed class Icon : Node
{
    public Icon(string name, float size = 9, SKColor? colour = null, bool solid = false)
    {
        (Shown, Colour, Solid) = (name, colour ?? Theme.SoftText, solid);
        Width = Height = size;
    }

    /// <summary>By the name that the list of icons knows.</summary>
    public string Shown { get; set; }
    public SKColor Colour { get; set; }
    public bool Solid { get; set; }

    protected override void Draw(SKCanvas canvas)
    {
        if (Solid) canvas.SolidIcon(Shown, 0, 0, Size.Width, Colour);
        else canvas.Icon(Shown, 0, 0, Size.Width, Colour);
    }
}
