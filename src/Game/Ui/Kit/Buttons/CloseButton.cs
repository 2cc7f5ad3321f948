using SkiaSharp;

namespace Orvane.UI;

/// <summary>The cross on a window's top right corner.</summary>
public sealed class CloseButton : TouchableButton
{
    public CloseButton(Action? pressed = null) : base(pressed)
    {
        Width = Height = 16;
        ClickSound = UiSounds.Cancel;
    }

    protected override void Draw(SKCanvas canvas) => canvas.Close(LocalBox, State);
}
