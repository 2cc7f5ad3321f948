using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A row with an icon, a name and a value.</summary>
public sealed class AttributeUI(string icon, SKColor colour) : Node
{
    UiText name;
    string value = "";

    /// <summary>Room at the right end that a comparison needs. Beside it the value is pale.</summary>
    public float Aside { get; set; }

    public void Setup(string attributeValue) => value = attributeValue;

    public void SetLocalization(string localizationID)
    {
        if (localizationID != "") name = localizationID;
    }

    public void Reset() => (name, value) = (default, "");

    protected override void Draw(SKCanvas canvas) =>
        canvas.Stat(new Box(0, 0, Size.Width - Aside, Size.Height), icon, name.ToString(),
            value, colour, Aside > 0 ? Theme.FaintText : Theme.Text);
}
