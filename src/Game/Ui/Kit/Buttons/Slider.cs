/*
 * Turns the pointer's place into a value from 0 to 1 and draws the handle at that value. Presses
 * arrive through OnTouchChanged and drags through OnDrag, and both end in Follow, which sets Value
 * and clicks as the handle passes from one tenth to another.
 */
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A slider from 0 to 1. A press on the track moves the handle there.</summary>
public sealed class Slider : TouchableButton, IDrag
{
    const float Knob = 12, Groove = 4.4f;

    int tenth;

    public Slider(float value = 1)
    {
        // The clamp lets Follow pass on places beyond either end of the track.
        Value = new ObservedValue<float>(value, wanted => Math.Clamp(wanted, 0, 1));
        tenth = Tenth(value);
        Height = 16;
    }

    public ObservedValue<float> Value { get; }

    protected override ButtonAnimation Animation => Steady;

    public void OnBeginDrag(PointerData? data) => OnDrag(data);

    public void OnDrag(PointerData? data)
    {
        if (data != null && InteractableInTree) Follow(data.Position);
    }

    public void OnEndDrag(PointerData? data) { }

    /// <summary>
    /// Left empty, it also drops the base's click sound.
    /// </summary>
    protected override void BeforeClick() { }       // it is heard while it moves

    protected override void OnTouchChanged()
    {
        base.OnTouchChanged();
        // A press without a drag moves the handle too.
        if (IsHeld && World.Get<Input>().Pointer is { } place) Follow(place);
    }

    protected override void Draw(SKCanvas canvas)
    {
        var start = Knob / 2;
        var length = Size.Width - Knob;
        var middle = Size.Height / 2 - 1;
        canvas.Fill(new Box(start, middle - Groove / 2, length, Groove), Theme.Ink, corner: Groove / 2);
        canvas.Fill(new Box(start + .7f, middle - 1.5f, length * Value.Value, 3), Interactable ? Theme.Choice : Theme.Steel, corner: 1.5f);
        for (var i = 0; i <= 4; i++) canvas.Fill(Contour.Disc(start + length * i / 4, middle + 8, .7f), Theme.Steel);
        var key = canvas.ButtonBody(new Box(length * Value.Value, middle - 7, Knob, 14), ButtonKind.Plain, State);
        for (var side = -1; side <= 1; side += 2)
            canvas.Fill(new Box(key.X + 1.2f * side - .5f, key.Y - 2.5f, 1, 5), Theme.SoftText, corner: .5f);
    }

    void Follow(SKPoint place)
    {
        // Half a knob is cut off at each end, so the handle's middle meets the pointer: at a width
        // of 112, x = 56 gives (56 - 6) / 100 = 0.5.
        Value.Value = (FromScreen(place).X - Knob / 2) / (Size.Width - Knob);
        // Going from 0.52 to 0.54 stays silent, as both round to 5; 0.56 rounds to 6 and clicks.
        if (Tenth(Value.Value) == tenth) return;
        tenth = Tenth(Value.Value);
        World.Get<UiSounds>().Play(UiSounds.Click);
    }

    static int Tenth(float value) => (int)MathF.Round(value * 10);
}
