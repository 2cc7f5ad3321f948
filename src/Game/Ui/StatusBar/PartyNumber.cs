using Engine.Audio;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>
/// Credits or reputation on the status bar. A gain rises to it before it counts up, a loss sinks away from it. It reads
/// the value itself and shows the difference to what it showed before.
/// </summary>
public sealed class PartyNumber : Node
{
    const float Near = -4, Far = -14, Seconds = .5f, Punch = .02f;

    readonly Func<int> current;
    readonly Label number = new(UiText.Plain("0"), TextStyles.Heading(TextSize.Label));
    readonly Label update = new("", TextStyles.Strong(TextSize.Label).Centred) { Halo = Theme.Void, Active = false };
    int shown;
    float counted;

    public PartyNumber(string name, string icon, Func<int> current) : base(name)
    {
        this.current = current;
        (Height, Touchable) = (14, true);
        AddChild(DrawnNode.Backing(Contour.Strip,
            Margin(5, 0, Gap.Large, 0, Row(3.5f, new Icon(icon, 9.5f), number))));
        var aboveBalloons = new Canvas("difference") { OwnOrder = true, Order = CanvasOrder.CHAT + 1, LetsInputThrough = true };
        AddChild(aboveBalloons).AddChild(update);
    }

    public void Refresh()
    {
        var difference = current() - shown;
        if (difference > 0) Gain(difference);
        if (difference < 0) Lose(difference);
    }

    void Gain(int difference)
    {
        World.Get<Sounds>().Play("Interface Credits Get");
        Float(difference, Theme.Gain, Far, Near).Then(() =>
        {
            update.Active = false;
            Become(current(), Seconds);
            Tweenmere.punchScale(number, new(Punch), Seconds);
        });
    }

    void Lose(int difference)
    {
        World.Get<Sounds>().Play("Interface Credits Lose");
        Become(current(), 0);
        Tweenmere.punchScale(number, new(Punch), Seconds);
        Float(difference, Theme.Harm, Near, Far).Then(() => update.Active = false);
    }

    Tween Float(int difference, SKColor colour, float from, float to)
    {
        update.Text = UiText.Number(difference, "+#,0;-#,0");
        update.Colour = colour;
        update.Active = true;
        return update.MoveTo(new(0, to, 0), Seconds).From(new System.Numerics.Vector3(0, from, 0));
    }

    /// <summary>The number is the new one at once; only its digits may take a moment to follow.</summary>
    void Become(int value, float seconds)
    {
        shown = value;
        Tweens.Change(this, "count", () => counted, Count, value, seconds);
    }

    /// <summary>The last digit of a fortune is lost on the way, and comes back at the end.</summary>
    void Count(float value)
    {
        counted = value;
        number.Text = UiText.Number(value == shown ? shown : Math.Round((double)value));
    }
}
