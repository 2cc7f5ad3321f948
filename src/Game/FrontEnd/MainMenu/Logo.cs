using Engine.Ui;
using SkiaSharp;

namespace Orvane.FrontEnd;

/// <summary>The name of the game. Its O is the die that decides everything.</summary>
public sealed class Logo : Node
{
    const string Before = "DR", After = "VENAR";
    const float Baseline = 27, Hole = TextSize.Logo * .98f, Die = TextSize.Logo * .92f, Drop = TextSize.Logo * .07f;

    public Logo() : base("logo") => (Width, Height) = (200, 32);

    /// <summary>The letters stand over their line, and all have a thick dark edge.</summary>
    public override float Overhang => 8;

    protected override void Draw(SKCanvas canvas)
    {
        var letters = TextStyles.Strong(TextSize.Logo);
        var (before, after) = (TextLayout.Of(Before, letters), TextLayout.Of(After, letters));
        var x = (Size.Width - before.Width - Hole - after.Width) / 2;
        foreach (var (drop, colour) in ((float, SKColor)[])[(Drop, Theme.Ink), (0, Theme.Paper)])
        {
            before.Draw(canvas, x, Baseline + drop, colour, Theme.OnBoard, Theme.Ink);
            after.Draw(canvas, x + before.Width + Hole, Baseline + drop, colour, Theme.OnBoard, Theme.Ink);
        }
        canvas.Die(x + before.Width + Hole / 2, Baseline - TextSize.Logo * .35f, Die, BaseAttribute.MIND, "20");
    }
}
