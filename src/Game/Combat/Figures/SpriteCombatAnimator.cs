using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>
/// Tells a fighter's animation what happens, by the switches that all fighters' animations have. How the figure gets
/// about on the field, and how it takes a heavy blow, stand in the other files of this class.
/// </summary>
public sealed partial class SpriteCombatAnimator(FigureNode figure) : Component
{
    const float ShownSeconds = .15f, HiddenSeconds = .1f, TintSeconds = .25f;
    const int Blinks = 3;

    public Animator Animator { get; } = figure.Add(new Animator { View = figure.View });

    public void SetAnimator(FigureLook look, Animation? animation)
    {
        EnableSprites(true);
        figure.Look = look;
        if (animation != null) Animator.Animation = animation;
    }

    public bool HasAnimator() => Animator.Animation != null;

    /// <summary>Whether it moves by the animation at that path.</summary>
    public bool AnimatorCheck(string path) => HasAnimator() && Animator.Animation == AnimationLibrary.Shipped.Find(path);

    public void EnableSprites(bool enable) => figure.Active = enable;

    /// <summary>Leaves neither picture nor animation.</summary>
    public void Clear()
    {
        EnableSprites(false);
        (figure.Look, Animator.Animation) = (null, null);
    }

    /// <summary>Multiplies the figure's colours.</summary>
    public void SetColor(SKColor color) => figure.View.Tint = color;

    public void SetColorTween(SKColor color)
    {
        var before = figure.View.Tint;
        Tweens.Change(figure, "tint", () => 0, part => SetColor(before.Mixed(color, part)), 1, TintSeconds);
    }

    /// <summary>Lower lines are drawn over higher ones, and front tiles over the tiles behind them.</summary>
    public void SetSortingOrder(FormationTile formation) => SetSortingOrder(FieldLayout.SortingOrder(formation));

    public void SetSortingOrder(int index) => Root.SortingOrder = restingOrder = index;

    public void Preaction()
    {
        ResetEndTurn();
        Animator.SetTrigger("Preaction");
    }

    public void ResetPreaction() => Animator.ResetTrigger("Preaction");
    public void EndTurn() => Animator.SetTrigger("EndTurn");
    public void ResetEndTurn() => Animator.ResetTrigger("EndTurn");
    public void BaseAttack() => Animator.SetTrigger("Attack");
    public void UseItem() => Animator.SetTrigger("Item");
    public void SkillOffensive(bool enable) => Animator.Set("Skill-Offensive", enable);
    public void SkillSupport(bool enable) => Animator.Set("Skill-Support", enable);
    public void TeamWork(bool enable) => Animator.Set("TeamWork", enable);

    public void Damage() => React("Damage");
    public void Dodge() => React("Dodge");

    /// <summary>The shield has taken all of a hit.</summary>
    public void Brace() => React("Brace");

    public void Death(bool dead) => Animator.Set("Death", dead);

    /// <summary>A beaten enemy blinks, fainter every time, and is gone with everything that burns on it.</summary>
    public IEnumerator<Wait> BlinkOut()
    {
        var whole = (Node)Owner;
        for (var left = Blinks - 1; left >= 0; left--)
        {
            yield return Wait.Seconds(ShownSeconds);
            whole.Opacity = 0;
            yield return Wait.Seconds(HiddenSeconds);
            whole.Opacity = (float)left / Blinks;
        }
        Owner.Active = false;
    }

    Node Root => (Node)Owner.Parent!;

    /// <summary>Flinches at once, also for the second of two hits: a trigger would be kept, and flinch again much later.</summary>
    void React(string state)
    {
        if (Animator.Animation != null && !Animator.IsSet("Death")) Animator.Play(state);
    }
}
