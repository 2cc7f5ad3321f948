using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What a key of the keyboard does here, on screens that answer to more than the pointer.</summary>
public sealed class KeyHint : Node
{
    readonly string key;
    readonly UiText text;

    public KeyHint(string key, UiText text)
    {
        (this.key, this.text) = (key, text);
        Height = 10;
    }

    protected override Size MeasureContent(Size room) => new(Buttons.HintWidth(key, text.ToString()), 10);

    protected override void Draw(SKCanvas canvas) => canvas.KeyHint(0, 0, key, text.ToString());
}
