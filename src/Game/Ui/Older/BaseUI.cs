using System.Globalization;
using Engine.Scene;
using Engine.Ui;

/// <summary>The base of a panel that writes values into its labels.</summary>
public abstract class BaseUI : Node
{
    protected static void SetTextField(Label field, int value) => SetTextField(field, value.ToString(CultureInfo.InvariantCulture));

    protected static void SetTextField(Label field, string value) => field.Text = UiText.Plain(value);
}

/// <summary>The way to a button and to the first label in it, for a button that was put together from other nodes.</summary>
public sealed class ButtonText : Component
{
    public ButtonBase? Button => Owner as ButtonBase;
    public Label? Text => Owner.GetBelow<Label>(inactiveToo: true);
}
