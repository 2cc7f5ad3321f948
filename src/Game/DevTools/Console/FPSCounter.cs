/*
 * Shows the frame rate in a canvas of its own. Create builds the label and attaches the counter,
 * whose loop starts in OnBegin and rewrites the text after each wait.
 */
using System.Globalization;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.GameDebug;

/// <summary>Shows the rate of the one frame before each refresh; nothing is averaged.</summary>
public sealed class FPSCounter(Label text) : Component
{
    /// <summary>
    /// Read again before each wait, so a new value counts from the next one.
    /// </summary>
    public float updateFrequence = .5f;

    public static Canvas Create()
    {
        var label = new Label("", TextStyles.Heading(TextSize.Label), Theme.Gain) { Halo = Theme.Void };
        var canvas = new Canvas("FPS") { OwnOrder = true, Order = (int)FadeLayer.ALL + 1 };
        canvas.AddChild(Layouts.Margin(Gap.Tiny, Layouts.Column(0, label)));
        canvas.Add(new FPSCounter(label));
        return canvas;
    }

    protected override void OnBegin() => Run(FPSUpdate());

    IEnumerator<Wait> FPSUpdate()
    {
        while (true)
        {
            var seconds = World.Clock.FrameTime;
            // A frame time of zero gives "--" instead of a division by zero; 0.125 seconds gives
            // "08".
            text.Text = UiText.Plain(seconds > 0 ? (1 / seconds).ToString("00", CultureInfo.InvariantCulture) : "--");
            yield return Wait.Seconds(updateFrequence);
        }
    }
}
