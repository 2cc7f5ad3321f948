using Engine.Content;
using Engine.Scene;
using Engine.Ui;

namespace Orvane.Core;

/// <summary>A text with its key. On a label it shows the text of that key, or the standard text where the tables have none.</summary>
public sealed class LocalizableString(string id, string standardText) : Component
{
    public string GetStringId() => id;
    public string GetDescription() => Owner.Name;
    public string GetStandardText() => standardText;

    public void SetStandardText(string text)
    {
        standardText = text;
        if (IsActive) OnActivated();
    }

    protected override void OnActivated() => (Owner as Label)?.Text = Texts.Find(id) == null ? UiText.Plain(standardText) : id;
}
