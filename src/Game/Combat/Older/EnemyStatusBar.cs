/*
 * Stacks an enemy's hit point bar and skill power bar in one column, and draws a ring around them
 * while the node is selected. Callers push the values in; nothing here reads a fighter.
 */
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>An older pair of bars for an enemy's hit points and energy. Battles use <see cref="FighterUI"/> instead.</summary>
public sealed class EnemyStatusBar : Node
{
    const float PulseScale = 1.2f, PulseSeconds = .15f;

    readonly StatusBar hpBar = new(Theme.HitPoints), spBar = new(Theme.SkillPower);

    public EnemyStatusBar()
    {
        AddChild(Layouts.WideColumn(Gap.Tiny, hpBar, spBar));
        Add(new Deselector(this));
    }

    public bool IsSelected { get; private set; }

    public void Select(bool enable) => IsSelected = enable;
    public void SelectOnce() => this.ScaleTo(PulseScale, PulseSeconds).ThereAndBack();

    /// <summary>
    /// Any value type other than HP lands on the skill power bar.
    /// </summary>
    public void StatusBar(StatusAttributes.ValueType valueType, int current, int max) =>
        (valueType == StatusAttributes.ValueType.HP ? hpBar : spBar).FillAmount(current, max);

    public void Reset()
    {
        hpBar.ResetBar();
        spBar.ResetBar();
    }

    /// <summary>
    /// At zero or below the whole node goes inactive, and the Deselector then drops the selection.
    /// </summary>
    public void CheckHP(int hp) => Active = hp > 0;
    /// <summary>
    /// Only the maximum counts: 0 blocks the bar, 1 or more frees it.
    /// </summary>
    public void CheckSP(int current, int max) => spBar.BlockBar = max < 1;

    protected override void DrawOver(SKCanvas canvas)
    {
        if (IsSelected) canvas.Ring(LocalBox, Theme.Choice);
    }

    sealed class Deselector(EnemyStatusBar bar) : Component
    {
        protected override void OnDeactivated() => bar.Select(false);
    }
}
