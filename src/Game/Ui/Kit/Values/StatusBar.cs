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
    float target;

    public StatusBar(SKColor colour, float value = 1, float height = 3.5f)
    {
        this.colour = colour;
        Bar = Offset = target = value;
        Height = height;
    }

    /// <summary>The part that the solid layer fills, from 0 to 1.</summary>
    public float Bar { get; private set; }

    /// <summary>The part that the pale layer fills.</summary>
    public float Offset { get; private set; }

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
        Offset = Bar;
        var gain = share > Bar;
        Move("solid", () => Bar, value => Bar = value, first: !gain);
        Move("pale", () => Offset, value => Offset = value, first: gain);
    }

    public void ResetBar() => Set(0);

    /// <summary>Without movement. The pale layer may stay at another value, such as what a command under the pointer would leave.</summary>
    public StatusBar Set(float value, float? pale = null)
    {
        Tweens.Stop(this);
        Bar = target = value;
        Offset = pale ?? value;
        return this;
    }

    protected override void Draw(SKCanvas canvas) => canvas.Bar(LocalBox, Bar, colour, Offset);

    void Move(string layer, Func<float> read, Action<float> write, bool first) =>
        Tweens.Change(this, layer, read, write, target, first ? 0 : SecondLayerSeconds)
            .After(first ? FirstLayer : SecondLayer).Eased(Eases.OutQuart);

    /// <summary>A maximum of 0 gives an empty bar.</summary>
    static float Share(int current, int max) => max == 0 ? 0 : Math.Clamp((float)current / max, 0, 1);
}
