using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>
/// How much of something is left. What is lost is cut off soon and stays visible for a moment as a pale layer; what is
/// gained is announced by the pale layer first.
/// </summary>
public sealed class StatusBar : Node
{
    const float FirstLayer = 0.15f, SecondLayer = 0.6f, SecondLayerSeconds = 1;

    readonly SKColor colour;
    float target, solid, pale;

    public StatusBar(SKColor colour, float value = 1, float height = 3.5f)
    {
        Colour = this.colour = colour;
        solid = pale = target = value;
        Height = height;
        Add(new ColourReset());
    }

    /// <summary>The part that the solid layer fills, from 0 to 1.</summary>
    public float Bar { get => solid; set => Set(value, pale); }

    /// <summary>The part that the pale layer fills.</summary>
    public float Offset
    {
        get => pale;
        set
        {
            Tweens.Stop(this, "pale");
            pale = Math.Clamp(value, 0, 1);
        }
    }

    /// <summary>May be changed for a while, as for a warning; a bar that is hidden gets its own colour back.</summary>
    public SKColor Colour { get; set; }

    /// <summary>Hides a bar that nobody needs to see.</summary>
    public bool BlockBar { set => Active = !value; }

    public void FillAmount(int current, int max) => Set(Share(current, max));

    /// <summary>Moves to the new value, unless it is on its way there already.</summary>
    public void FillAmountTween(int current, int max)
    {
        var share = Share(current, max);
        if (Math.Abs(share - target) < 0.0001f) return;
        if (share == 0 || !ActiveInTree)
        {
            Set(share);
            return;
        }
        target = share;
        pale = solid;
        DelayedFillAmout(increase: share > Bar);
    }

    public void ResetBar() => Set(0);

    /// <summary>
    /// Sets the value without movement. The pale layer may stay at another, such as what a command under the pointer would leave.
    /// </summary>
    public StatusBar Set(float value, float? pale = null)
    {
        Tweens.Stop(this);
        solid = target = Math.Clamp(value, 0, 1);
        Offset = pale ?? value;
        return this;
    }

    protected override void Draw(SKCanvas canvas) => canvas.Bar(LocalBox, Bar, Colour, Offset);

    /// <summary>One layer jumps to the target, and the other follows.</summary>
    void DelayedFillAmout(bool increase)
    {
        Move("solid", () => solid, value => solid = value, first: !increase);
        Move("pale", () => pale, value => pale = value, first: increase);
    }

    void Move(string layer, Func<float> read, Action<float> write, bool first) =>
        Tweens.Change(this, layer, read, write, target, first ? 0 : SecondLayerSeconds)
            .After(first ? FirstLayer : SecondLayer).Eased(Eases.OutQuart);

    /// <summary>A maximum of 0 gives an empty bar.</summary>
    static float Share(int current, int max) => max == 0 ? 0 : Math.Clamp((float)current / max, 0, 1);

    sealed class ColourReset : Component
    {
        protected override void OnDeactivated()
        {
            var bar = (StatusBar)Owner;
            bar.Colour = bar.colour;
        }
    }
}
