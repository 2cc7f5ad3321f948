using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A sign that only tells what the words beside it are about.</summary>
public sealed class Icon : Node
{
    public Icon(string sign, float size = 9)
    {
        Shown = sign;
        Width = Height = size;
    }

    /// <summary>The path of a picture.</summary>
    public string Shown { get; set; }

    protected override void Draw(SKCanvas canvas) => canvas.Sign(Shown, 0, 0, Size.Width);
}
