using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.UI;

/// <summary>
/// Closes over what lies below it, lets somebody change that meanwhile, and opens again. Then it is gone. Several may run
/// at once, each with its own callbacks.
/// </summary>
public sealed class ScreenTransitionManager : Component
{
    readonly Wipe wipe;
    bool continued;

    ScreenTransitionManager(Picture gradation) => wipe = new(gradation);

    /// <param name="canvasSortingOrder">Everything with a higher order stays visible.</param>
    /// <param name="time">Seconds for closing and opening together.</param>
    /// <param name="waitContinueTime">Seconds in between; without end it waits for <see cref="Continue"/>.</param>
    /// <param name="gradationTexture">A grey picture whose dark parts close first; without one, hexagons.</param>
    public static ScreenTransitionManager DoTransition(int canvasSortingOrder, float time, float waitContinueTime,
        Action? onCloseComplete, Action? onComplete, bool playSound, bool fromBlack = false, bool toBlack = false,
        Picture? gradationTexture = null)
    {
        var transition = new ScreenTransitionManager(gradationTexture ?? PictureLibrary.Shipped.Need("wipes/hexagons"));
        var canvas = new Canvas("[CTN] ScreenTransition") { OwnOrder = true, Order = canvasSortingOrder };
        canvas.AddChild(transition.wipe);
        InterfaceManager.Instance.CanvasFixed.AddChild(canvas).Add(transition);
        transition.Run(transition.StartTransition(time / 2, waitContinueTime, onCloseComplete, onComplete,
            playSound && !fromBlack, playSound && !toBlack));
        return transition;
    }

    /// <summary>Ends the pause between closing and opening now.</summary>
    public void Continue() => continued = true;

    IEnumerator<Wait> StartTransition(float half, float pause, Action? onCloseComplete, Action? onComplete, bool soundOpen, bool soundClose)
    {
        var sounds = World.Get<UiSounds>();
        if (soundOpen) sounds.Play("Scenario Transition Open");
        wipe.Cover(half);
        yield return Wait.Seconds(half);

        onCloseComplete?.Invoke();
        var opensAt = World.Clock.Time + pause;
        if (pause > 0) yield return Wait.Till(() => continued || World.Clock.Time >= opensAt);

        if (soundClose) sounds.Play("Scenario Transition Close");
        wipe.Uncover(half);
        yield return Wait.Seconds(half);

        Owner.Destroy();
        onComplete?.Invoke();
    }
}
