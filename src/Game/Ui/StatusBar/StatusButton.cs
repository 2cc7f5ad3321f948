using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using Orvane.UI;
using SkiaSharp;

/// <summary>A small dark key on the status bar: there for whoever looks for it, and no louder.</summary>
public sealed class StatusButton : Control
{
    const float Side = 14, TurnSeconds = .25f;

    readonly Sign sign;

    public StatusButton(string name, string sign, Action pressed) : base(pressed)
    {
        (Name, Width, Height) = (name, Side, Side);
        AddChild(this.sign = new Sign(sign, 8, Theme.Text)).At(0, 0);
    }

    /// <summary>Half a turn, as a sign that it was heard.</summary>
    public void TurnSign() => sign.TurnTo(180, TurnSeconds).From(0);

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Fill(Contour.Strip(Whole), Theme.Void.Mixed(Theme.Key, Look.Light), .85f);
        canvas.Ring(Whole, Look.Ring, 3, 2);
    }
}
