using Engine.Ui;

namespace Orvane.UI;

/// <summary>The version of the build, small, for whoever reports a fault.</summary>
public sealed class Version : Node
{
    public Version() : base("version") =>
        AddChild(new Label(UiText.Plain(SaveManager.Version), TextStyles.Bold(TextSize.Note), Theme.SoftText) { Halo = Theme.Void });
}
