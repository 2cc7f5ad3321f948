using Engine.Time;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.FrontEnd;

/// <summary>A rolling die on the black screen between the menu and the game.</summary>
public sealed class LoadingIndicator : WindowUI
{
    /// <summary>Above the fade.</summary>
    public const int Order = (int)FadeLayer.ALL + 1;

    readonly Die die = new(BaseAttribute.MIND, "?", 24);

    protected override bool PopsUp => false;

    protected override Node Build() =>
        Row(Gap.Large, die, new Label("LOADING-LOADING", TextStyles.Heading(TextSize.Title))).Aligned(Align.Middle, Align.Middle);

    public override void OpenWindow()
    {
        base.OpenWindow();
        Tweens.Change(die, "angle", () => 0, angle => die.Angle = angle, -360, 1.2f).Repeat();
    }
}
