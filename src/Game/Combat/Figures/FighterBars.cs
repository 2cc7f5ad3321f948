using Engine.Ui;
using SkiaSharp;
using static Engine.Ui.Layouts;

namespace Orvane.GroundCombat;

/// <summary>
/// Hit points and shield, at the front edge of the fighter's tile. They lie on the ground, so they never cross a face: whoever
/// stands or leaps in front of them covers them.
/// </summary>
public sealed class FighterBars : FieldNode
{
    const float Usual = 28, OfBoss = 38, RankSize = 8;

    readonly StatusBar hpBar = new(Theme.HitPoints, height: 3.8f), shieldBar = new(Theme.Shield, height: 2.6f);
    readonly string? rank;
    readonly float width;

    public FighterBars(Fighter fighter) : base("bars")
    {
        var boss = fighter is FighterEnemy { Boss: true };
        width = boss ? OfBoss : Usual;
        rank = boss ? Signs.Boss : fighter is FighterEnemy { IsLeader: true } ? Signs.Elite : null;
        AddChild(shieldBar.At(0, 0, width));
        AddChild(hpBar.At(0, -3.6f, width));
    }

    public void EnableShieldBar(int maxShield) => shieldBar.BlockBar = maxShield < 1;

    public void Show(StatusAttributes.ValueType valueType, int currentValue, int maxValue)
    {
        if (valueType == StatusAttributes.ValueType.HP) hpBar.FillAmountTween(currentValue, maxValue);
        if (valueType == StatusAttributes.ValueType.SHIELD) shieldBar.FillAmountTween(currentValue, maxValue);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (rank != null) canvas.Sign(rank, -(width + RankSize) / 2, -RankSize / 2, RankSize);
    }
}
