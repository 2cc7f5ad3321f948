using Orvane.Core;
using SkiaSharp;

/// <summary>A tag that needs a battlefield.</summary>
public abstract class BattleItemTag : ItemTagBase
{
    public override bool CanAct(bool inCombat) => inCombat;

    public override SKColor GetButtonColor() => new(255, 102, 102);

    protected override void Act() => Unbuilt.Warn("battles", "the item does nothing");
}

/// <summary>Hurts the chosen enemy, and perhaps those around it.</summary>
public sealed class ItemTagDamage : BattleItemTag
{
    public SkillTargetType target;
    public bool piercing, critical;

    public override void Description(int level, ref string description) =>
        Fill(ref description, "damage", GameFormulas.ItemDealDamage(level, target));
}

/// <summary>Takes every debuff off a fighter.</summary>
public sealed class ItemTagRemoveStatus : BattleItemTag;

/// <summary>Puts a fallen fighter back on its feet.</summary>
public sealed class ItemTagRess : BattleItemTag;
