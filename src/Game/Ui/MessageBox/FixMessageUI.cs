using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.MessageBox;

/// <summary>
/// A notice over the table: a few words and nothing to press. The pointer goes through it, and it never hides a button:
/// then it moves up, or waits out of sight, and its time with it.
/// </summary>
public sealed class FixMessageUI : WindowUI
{
    const float Wide = 220, OnTable = -74, UnderCeiling = 114;

    /// <summary>A look for buttons goes through all that is on the screen, which is too much for every frame.</summary>
    const float SecondsBetweenLooks = .1f;

    float[] places = [OnTable, UnderCeiling];

    readonly Label fixDescription = new("", TextStyles.Bold(TextSize.Label).Centred with { Lines = 4 });
    readonly Node slate;
    float secondsLeft, secondsToLook;

    public FixMessageUI()
    {
        Canvas.LetsInputThrough = true;
        slate = new DrawnNode((canvas, box) => canvas.Slate(box), Margin(Gap.Huge, Gap.Large, Gap.Huge, Gap.Large, fixDescription));
    }

    public UiText FixMessage => fixDescription.Text;

    protected override Action OnEscape => MessageBoxManager.Instance.Cancel;

    /// <param name="seconds">Without a time it stays until it is closed.</param>
    /// <param name="keepsTableFree">It would rather hang over the scene than hide what lies on the table.</param>
    public void SetupFixMessageUI(UiText message, float seconds, bool keepsTableFree)
    {
        fixDescription.Text = message;
        secondsLeft = seconds > 0 ? seconds : float.PositiveInfinity;
        secondsToLook = 0;
        places = keepsTableFree ? [UnderCeiling, OnTable] : [OnTable, UnderCeiling];
        slate.At(0, places[0], Wide);
        OpenWindow();
    }

    protected override Node Build() => Stack(slate);

    protected override void OnLateFrame()
    {
        secondsToLook -= World.Clock.FrameTime;
        if (secondsToLook <= 0) (Canvas.Opacity, secondsToLook) = (IsFree() || places.Any(IsFreeAt) ? 1 : 0, SecondsBetweenLooks);
        if (Canvas.Opacity > 0) secondsLeft -= World.Clock.FrameTime;
        if (secondsLeft <= 0) MessageBoxManager.Instance.CloseFixMessage();
    }

    bool IsFreeAt(float place)
    {
        slate.At(0, place, Wide);
        Canvas.LayoutNow();
        return IsFree();
    }

    /// <summary>No button that could be clicked lies under the notice.</summary>
    bool IsFree()
    {
        SKRect covered = slate.ScreenBox;
        return !World.FindAll<Node>().Any(node => node is (ButtonBase and not ContinueButton) or TextField && node.ActiveInTree
            && SKRect.Intersect(covered, node.ScreenBox) is { IsEmpty: false } part
            && World.Get<Screen>().Pick(new(part.MidX, part.MidY)) == node);
    }
}
