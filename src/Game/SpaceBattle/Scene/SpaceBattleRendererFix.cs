using System.Numerics;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>The mask over the battle view: black bars between which a duel opens and closes like a film.</summary>
public sealed class SpaceBattleRendererFix : Node
{
    /// <summary>The shares of the view's width and height that are seen while the ships arrive.</summary>
    public static readonly Vector2 MaskScale = new(1, .68f);

    float opening = 1;

    public void Open() => OpenTo(MaskScale.Y, .25f).From(0).Then(() => OpenTo(1, .4f).After(.6f));

    public void Close(float after) => OpenTo(0, .25f).After(after).Eased(Eases.InQuad);

    protected override void Draw(SKCanvas canvas)
    {
        if (opening >= 1) return;
        var seen = World.Get<Screen>().Visible;
        var bar = seen.Height * (1 - opening) / 2;

        // Two bars that only meet would leave a seam where the middle of the view cuts through a row of pixels.
        canvas.Fill(opening <= 0 ? seen : seen with { Height = bar }, Theme.Ink);
        canvas.Fill(seen with { Y = seen.Bottom - bar, Height = bar }, Theme.Ink);
    }

    Tween OpenTo(float share, float seconds) =>
        Tweens.Change(this, "opening", () => opening, value => opening = value, share, seconds).Eased(Eases.OutQuart);
}
