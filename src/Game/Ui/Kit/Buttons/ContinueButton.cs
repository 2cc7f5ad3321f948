using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// The whole screen as one invisible button, for windows that only want to be seen.
/// What lies in it passes clicks on to it, and Space and Enter press it too.
/// </summary>
public sealed class ContinueButton : ButtonBase
{
    const float HintSeconds = .2f;

    public ContinueButton(Action pressed) : base(pressed)
    {
        Name = "continue";
        Add(new ContinueKeys());
    }

    /// <summary>The window puts it where it has room.</summary>
    public ContinueHint Hint { get; init; } = new();

    /// <summary>Whoever is still clicking on something else sees the window first. The hint comes when clicks count.</summary>
    public void Lock(float seconds = 1)
    {
        Tweens.Stop(Hint);
        (Interactable, Hint.Opacity) = (false, 0);
        Tweens.Delay(this, "lock", seconds).Then(Unlock);
    }

    protected override bool Covers(SKPoint point) => true;

    protected override void BeforeClick() => World.Get<UiSounds>().Play(UiSounds.Click);

    void Unlock()
    {
        Interactable = true;
        Hint.FadeTo(1, HintSeconds);
    }
}

/// <summary>Lets Space and Enter press the button that it sits on, where that is the only way on.</summary>
public sealed class ContinueKeys : Component
{
    long frameShown;

    protected override void OnActivated() => frameShown = World.Clock.Frame;

    protected override void OnFrame()
    {
        if (World.Clock.Frame == frameShown) return;        // this frame's key may be the one that has brought the button up
        if (ShortcutManager.Instance.ContinueWentDown(Owner.GetAbove<Canvas>()!.Order)) ((ButtonBase)Owner).OnPointerClick();
    }
}

/// <summary>"Click to continue", with a bobbing arrow.</summary>
public sealed class ContinueHint : Node
{
    public ContinueHint() => Height = 9;

    /// <summary>On scenery the words need a dark halo.</summary>
    public bool OnScenery { get; init; }

    protected override void Draw(SKCanvas canvas)
    {
        var style = OnScenery ? TextStyles.Bold(TextSize.Value) : TextStyles.Reading(TextSize.Caption);
        var middle = LocalBox.Middle;
        var words = canvas.TextAround(new UiText("GENERAL_CLICK_TO_CONTINUE").ToString(), middle.X - Gap.Medium, middle.Y,
            style.Centred, OnScenery ? Theme.Text : Theme.SoftText, OnScenery ? Theme.Void : null);
        canvas.Pointer(middle.X + words.Width / 2 + Gap.Tiny, middle.Y + 4 + Pulse.Bob(World), Theme.Choice);
    }
}
