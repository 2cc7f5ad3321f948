using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A row with an icon, a name and a value.</summary>
public sealed class AttributeUI(string icon) : Node
{
    UiText name, shown;

    public string Value => shown.ToString();

    /// <summary>Room at the right end that a comparison needs. Beside it the value is pale.</summary>
    public float Aside { get; set; }

    public void Setup(string attributeValue) => shown = UiText.Plain(attributeValue);

    /// <summary>Shows a value that is a word, such as "none".</summary>
    public void SetupWord(UiText word) => shown = word;

    public void SetLocalization(string localizationID)
    {
        if (localizationID != "") name = localizationID;
    }

    public void Reset() => (name, shown) = (default, default);

    protected override void Draw(SKCanvas canvas) =>
        canvas.Stat(new Box(0, 0, Size.Width - Aside, Size.Height), icon, name.ToString(),
            Value, Aside > 0 ? Theme.FaintText : Theme.Text);
}
