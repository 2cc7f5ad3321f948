using SkiaSharp;

namespace Orvane.UI;

/// <summary>Leads to the page before or after this one.</summary>
public sealed class ArrowButtonUI : TouchableButton
{
    readonly bool left;

    public ArrowButtonUI(bool left, Action? pressed = null) : base(pressed)
    {
        this.left = left;
        Width = Height = 16;
    }

    protected override void Draw(SKCanvas canvas) => canvas.Arrow(LocalBox, left, State);
}
