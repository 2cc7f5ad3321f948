using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>What floats over a fighter's head, from below: hit points, shield, statuses, and the arrow of whoever acts.</summary>
public sealed class FighterUI : FieldNode
{
    const float BarWidth = 28, BossBarWidth = 42, BarsHeight = 7.5f, StatusSize = 8, RankSize = 8, SightSize = 9;

    readonly Fighter fighter;
    readonly StatusBar hpBar = new(Theme.HitPoints, height: 3.8f), shieldBar = new(Theme.Shield, height: 2.6f);
    readonly float barWidth;
    bool isActing;

    /// <param name="showsBars">Those of heroes stand on their monitors.</param>
    public FighterUI(Fighter fighter, bool showsBars) : base("bars")
    {
        this.fighter = fighter;
        barWidth = fighter is FighterEnemy { Boss: true } ? BossBarWidth : BarWidth;
        if (!showsBars) return;
        AddChild(hpBar.At(0, 1.9f, barWidth));
        AddChild(shieldBar.At(0, 5.5f, barWidth));
    }

    /// <summary>The fighter's height, or less where that would reach into the row of turns.</summary>
    public float HeightOverFeet { get; set; }

    /// <summary>How far bars and statuses reach above that.</summary>
    public float SignsHeight => BarsTop + (Statuses.Any() ? StatusSize + 1 : 0);

    /// <summary>Not while the fighter changes its tile, and not over the fallen.</summary>
    public bool Shown { set => Opacity = value ? 1 : 0; }

    float BarsTop => hpBar.Parent == null ? 0 : shieldBar.Active ? BarsHeight : hpBar.Height + 1;

    IEnumerable<Status> Statuses => fighter.FighterStatus.Status.Where(status => status.Icon != "").DistinctBy(status => status.Icon);

    public void StartTurnActing() => isActing = true;
    public void EndTurnActing() => isActing = false;

    public void EnableShieldBar(int maxShield) => shieldBar.BlockBar = maxShield < 1;

    public void StatusBar(StatusAttributes.ValueType valueType, int currentValue, int maxValue)
    {
        if (valueType == StatusAttributes.ValueType.HP) hpBar.FillAmountTween(currentValue, maxValue);
        if (valueType == StatusAttributes.ValueType.SHIELD) shieldBar.FillAmountTween(currentValue, maxValue);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (fighter.IsAimedAt) DrawSight(canvas);
        var top = -SignsHeight;
        if (fighter is FighterEnemy { IsLeader: true } leader)
            canvas.SolidIcon(leader.Boss ? "death-skull" : "star-medal", -barWidth / 2 - RankSize,
                -RankSize + 1.5f, RankSize, Theme.Choice);

        var statuses = Statuses.ToList();
        foreach (var (index, status) in statuses.Index())
        {
            var x = (index - (statuses.Count - 1) / 2f) * (StatusSize + 1);
            var colour = status.StatusType == StatusType.Buff ? Theme.Gain : Theme.Harm;
            canvas.Solid(Contour.Disc(x, top + StatusSize / 2, StatusSize / 2 + .3f), Theme.Night, colour, line: .6f, rim: .4f);
            canvas.Icon(status.Icon, x - StatusSize * .38f, top + StatusSize * .12f, StatusSize * .76f, colour);
        }
        if (isActing) canvas.Pointer(0, top - 1.5f + Pulse.Bob(World), Theme.Choice);
    }

    /// <summary>Amber corners round the chest, as of a viewfinder. Red cross hairs there are the status Marked.</summary>
    void DrawSight(SKCanvas canvas)
    {
        var (middle, reach) = (HeightOverFeet - fighter.FXOffsetY, SightSize + .4f * Pulse.Bob(World));
        canvas.Fill(Contour.Box(new(-reach, middle - reach, 2 * reach, 2 * reach), 1), Theme.Void, .55f);
        foreach (var (colour, width) in new[] { (Theme.Ink, 4.4f), (Theme.Choice, 2.2f) })
            foreach (var (x, y) in new[] { (reach, reach), (-reach, reach), (reach, -reach), (-reach, -reach) })
            {
                canvas.Stroke(Contour.Poly(new(x, middle + y), new(x * .4f, middle + y)), colour, width);
                canvas.Stroke(Contour.Poly(new(x, middle + y), new(x, middle + y * .4f)), colour, width);
            }
    }
}
