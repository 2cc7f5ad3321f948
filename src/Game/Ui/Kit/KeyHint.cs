using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What a key of the keyboard does here, on screens that answer to more than the pointer.</summary>
public sealed class KeyHint : Node
{
    readonly string key;
    readonly Words says;

    public KeyHint(string key, Words says)
    {
        (this.key, this.says) = (key, says);
        Height = 10;
    }

    protected override Size MeasureContent(Size room) => new(Keys.HintWidth(key, says.ToString()), 10);

    protected override void Draw(SKCanvas canvas) => canvas.KeyHint(0, 0, key, says.ToString());
}
