using System.Numerics;
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>What floats over a fighter's head: statuses, and above them the arrow of whoever acts.</summary>
public sealed class FighterUI(Fighter fighter) : FieldNode("signs")
{
    const float StatusSize = 8;

    /// <summary>The corners round a target: how far they are from the figure, and how long their arms are.</summary>
    const float SightGap = 3, SightArm = 8;

    bool isActing;

    /// <summary>The fighter's height, or less where that would reach into the row of turns.</summary>
    public float HeightOverFeet { get; private set; }

    /// <summary>How far the statuses reach above that.</summary>
    public float SignsHeight => Statuses.Any() ? StatusSize + 1 : 0;

    /// <summary>False while the fighter changes its tile, and for the fallen.</summary>
    public bool Shown { set => Opacity = value ? 1 : 0; }

    IEnumerable<Status> Statuses => fighter.FighterStatus.Status.Where(status => status.Icon != "").DistinctBy(status => status.Icon);

    /// <param name="feet">Where it stands on the field.</param>
    /// <param name="highest">Nothing may reach further up.</param>
    public void Place(Vector2 feet, float highest)
    {
        HeightOverFeet = Math.Min(fighter.Height, highest - feet.Y);
        this.At(feet.X, feet.Y + HeightOverFeet, 0, 0);
    }

    public void StartTurnActing() => isActing = true;
    public void EndTurnActing() => isActing = false;

    protected override void DrawOver(SKCanvas canvas)
    {
        if (fighter.IsAimedAt) DrawSight(canvas);
        var top = -SignsHeight;
        var statuses = Statuses.ToList();
        foreach (var (index, status) in statuses.Index())
        {
            var x = (index - (statuses.Count - 1) / 2f) * (StatusSize + 1);
            var colour = status.StatusType == StatusType.Buff ? Theme.Gain : Theme.Harm;
            var disc = Contour.Disc(x, top + StatusSize / 2, StatusSize / 2 + .6f);
            canvas.Solid(disc, colour.Mixed(Theme.Night, .62f), colour, line: .6f, rim: .8f);
            canvas.Sign(status.Icon, x - StatusSize * .38f, top + StatusSize * .12f, StatusSize * .76f);
        }
        if (isActing) canvas.Pointer(0, top - 1.5f + Pulse.Bob(World), Theme.Choice);
    }

    /// <summary>Amber corners round the whole figure, as of a viewfinder.</summary>
    void DrawSight(SKCanvas canvas)
    {
        var width = fighter.Sprite.Figure.Size.Width / 2 + SightGap;
        var gap = SightGap + .6f * Pulse.Bob(World);
        var box = new Box(-width - gap, -gap, 2 * (width + gap), HeightOverFeet + 2 * gap);
        (float X, float Y, int Right, int Down)[] corners =
            [(box.X, box.Y, 1, 1), (box.Right, box.Y, -1, 1), (box.X, box.Bottom, 1, -1), (box.Right, box.Bottom, -1, -1)];
        foreach (var (colour, line) in new[] { (Theme.Ink, 4.4f), (Theme.Choice, 2.2f) })
            foreach (var (x, y, right, down) in corners)
            {
                canvas.Stroke(Contour.Poly(new(x, y), new(x + right * SightArm, y)), colour, line);
                canvas.Stroke(Contour.Poly(new(x, y), new(x, y + down * SightArm)), colour, line);
            }
    }
}
