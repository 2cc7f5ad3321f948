using Engine.Ui;

/// <summary>Words with a trembling twin behind them, as on a screen with a loose cable.</summary>
public sealed class TextShake : Node
{
    readonly Label normalText, shakeText;

    public TextShake(UiText text, TextStyle style)
    {
        shakeText = AddChild(new Label(text, style, Theme.Ours.Faded(.5f)));
        normalText = AddChild(new Label(text, style));
        shakeText.Add<ShakeImage>().Enabled = true;
    }

    public override float Overhang => Gap.Tiny;

    public UiText Text { set => normalText.Text = shakeText.Text = value; }
}
