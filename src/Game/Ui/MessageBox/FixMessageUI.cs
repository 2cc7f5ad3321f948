using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.MessageBox;

/// <summary>A notice over the table: a few words and nothing to press. The pointer goes through it.</summary>
public sealed class FixMessageUI : WindowUI
{
    readonly Label fixDescription = new("", TextStyles.Bold(TextSize.Label).Centred with { Lines = 4 });

    public FixMessageUI() => Canvas.LetsInputThrough = true;

    public UiText FixMessage => fixDescription.Text;

    protected override Action OnEscape => MessageBoxManager.Instance.Cancel;

    public void SetupFixMessageUI(UiText message)
    {
        fixDescription.Text = message;
        OpenWindow();
    }

    protected override Node Build() => Stack(
        new DrawnNode((canvas, box) => canvas.Slate(box), Margin(Gap.Huge, Gap.Large, Gap.Huge, Gap.Large, fixDescription))
            .At(0, -74, 220));
}
