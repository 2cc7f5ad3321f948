using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

/// <summary>What a fade hides: the scenery alone, or all windows, too.</summary>
public enum FadeLayer
{
    SCENARIO = 1,
    ALL = 999,
}

/// <summary>The black fade. While it moves, and while it is closed, nothing below it can be clicked.</summary>
public sealed class FadeController : Component
{
    const float CallbackDelay = 1;

    readonly ScreenCover curtain = new(SKColors.Black) { Active = false };

    /// <summary>Opens the curtain. One second after that the callback runs, unless another fade has begun.</summary>
    public void FadeIn(float time, FadeLayer layer = FadeLayer.ALL, bool forceFromBlack = false, Action? actionAfter = null)
    {
        if (forceFromBlack) curtain.Strength = 1;
        Begin(0, time, layer, actionAfter);
    }

    /// <summary>Closes the curtain. One second after that the callback runs, unless another fade has begun.</summary>
    public void FadeOut(float time, FadeLayer layer = FadeLayer.ALL, Action? actionAfter = null) => Begin(1, time, layer, actionAfter);

    /// <summary>Black, or clear, at once.</summary>
    public void BlackScreen(FadeLayer layer, bool toBlack)
    {
        StopSequences();
        Show(layer);
        curtain.Strength = toBlack ? 1 : 0;
        curtain.Active = toBlack;
    }

    protected override void OnCreate() => Owner.AddChild(curtain);

    void Begin(float target, float time, FadeLayer layer, Action? actionAfter)
    {
        StopSequences();
        Show(layer);
        Run(Fade(target, time, actionAfter));
    }

    void Show(FadeLayer layer)
    {
        ((Canvas)Owner).Order = (int)layer;
        curtain.Active = true;
    }

    IEnumerator<Wait> Fade(float target, float time, Action? actionAfter)
    {
        var start = curtain.Strength;
        yield return Wait.Frame;
        for (var part = World.Clock.FrameTime / time; part < 1; part += World.Clock.FrameTime / time)
        {
            curtain.Strength = start + (target - start) * part;
            yield return Wait.Frame;
        }
        curtain.Strength = target;
        if (target == 0) curtain.Active = false;
        if (actionAfter == null) yield break;

        yield return Wait.Seconds(CallbackDelay);
        actionAfter();
    }
}
