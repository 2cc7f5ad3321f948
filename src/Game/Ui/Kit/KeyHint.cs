using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What a key of the keyboard does here. If the hint is given that action, a click on it does the same.</summary>
public sealed class KeyHint : TouchableButton
{
    readonly UiText key, text;

    public KeyHint(UiText key, UiText text, Action? pressed = null) : base(pressed)
    {
        (this.key, this.text) = (key, text);
        Height = 10;
        Touchable = pressed != null;
    }

    protected override Size MeasureContent(Size room) => new(Buttons.HintWidth(key.ToString(), text.ToString()), 10);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.KeyHint(0, 0, key.ToString(), text.ToString());
        canvas.Ring(LocalBox with { Width = Size.Width + Gap.Tiny }, State.Ring);
    }
}
