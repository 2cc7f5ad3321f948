/*
 * Keeps its state in On and a separate place from 0 to 1 for how far the knob has slid. A click
 * only flips On; the listener on On then slides the knob, so a change made by other code is
 * animated as well.
 */
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>An on/off switch: right, green and ticked is on; left, dark and crossed is off.</summary>
public sealed class Toggle : TouchableButton
{
    const float Seconds = .1f, Knob = 14;

    float place;

    public Toggle(bool on = false)
    {
        On = new ObservedValue<bool>(on);
        On.Changed.Add(now => Tweens.Change(this, "place", () => place, value => place = value, now ? 1 : 0, Seconds).Eased(Eases.OutSine));
        // Set directly, so that a switch created as on starts there without sliding.
        place = on ? 1 : 0;
        OnClick.Add(() => On.Value = !On.Value);
        Width = 28;
        Height = Knob;
    }

    public ObservedValue<bool> On { get; }

    protected override ButtonAnimation Animation => Steady;

    protected override void Draw(SKCanvas canvas)
    {
        var trough = Contour.Box(new Box(0, 1, Size.Width, 12), 6);
        canvas.Fill(trough, Interactable ? Theme.Trough.Mixed(Theme.Gain.Mixed(Theme.TroughOn, .35f), place) : Theme.KeyOff);
        canvas.Stroke(trough, Theme.Ink);
        // The knob's left edge runs from 0 to 28 - 14 = 14, while tick or cross follows On at
        // once.
        var middle = canvas.ButtonBody(new Box(place * (Size.Width - Knob), 0, Knob, Knob), ButtonKind.Plain, State);
        var ink = Interactable ? Theme.Text : Theme.SignOff;
        if (On.Value) canvas.Tick(middle.X, middle.Y, ink, 1.5f);
        else canvas.Cross(middle.X, middle.Y, 2, ink, 1.5f);
    }
}
