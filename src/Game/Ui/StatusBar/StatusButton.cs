using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A small dark button on the status bar.</summary>
public sealed class StatusButton : TouchableButton
{
    const float Side = 14, TurnSeconds = .25f;

    readonly Icon icon;

    public StatusButton(string name, string icon, Action pressed) : base(pressed)
    {
        (Name, Width, Height) = (name, Side, Side);
        AddChild(this.icon = new Icon(icon, 8)).At(0, 0);
    }

    /// <summary>Turns the icon by half, as feedback.</summary>
    public void TurnIcon() => icon.TurnTo(180, TurnSeconds).From(0);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Fill(Contour.Strip(LocalBox), Theme.Void.Mixed(Theme.Key, State.Light), .85f);
        canvas.Ring(LocalBox, State.Ring, 3, 2);
    }
}
