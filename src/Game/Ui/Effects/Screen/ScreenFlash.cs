using Engine.Time;
using Engine.Ui;
using SkiaSharp;

/// <summary>Something that covers the whole screen for a moment.</summary>
public abstract class ScreenOverlay<T>(SKColor colour, float strength, bool diesAway) : Singleton<T> where T : ScreenOverlay<T>, new()
{
    ScreenCover overlay = null!;

    /// <summary>Shows it for that many seconds, or with 0 until it is taken away.</summary>
    public void ActiveScreen(float time)
    {
        overlay.Active = true;
        overlay.FadeTo(diesAway && time > 0 ? 0 : strength, time).From(strength).Eased(Eases.OutQuad);
        if (time > 0) CallLater(DisableScreen, time);
    }

    public void DisableScreen() => overlay.Active = false;

    protected override void OnCreate()
    {
        base.OnCreate();
        var canvas = new Canvas(typeof(T).Name) { OwnOrder = true, Order = CanvasOrder.CHAT + 1, LetsInputThrough = true };
        overlay = canvas.AddChild(new ScreenCover(colour) { Active = false });
        Owner.AddChild(canvas);
    }
}

/// <summary>A white flash that fades, as of lightning.</summary>
public sealed class FlashScreen() : ScreenOverlay<FlashScreen>(SKColors.White, 0.85f, diesAway: true);

/// <summary>Red light, for an alarm.</summary>
public sealed class AlertScreen() : ScreenOverlay<AlertScreen>(Theme.Harm, 0.3f, diesAway: false);
