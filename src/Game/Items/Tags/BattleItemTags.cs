using System.Numerics;
using Engine.Content;
using Engine.Time;
using SkiaSharp;
using static Orvane.GroundCombat.GameEvents;

/// <summary>A tag that needs a battlefield.</summary>
public abstract class BattleItemTag : ItemTagBase
{
    protected static GroundCombatManager Battle => GroundCombatManager.Instance;
    protected Fighter Target => Use.Fighter!;

    public override bool CanAct(bool inCombat) => inCombat;

    public override SKColor GetButtonColor() => TagColours.Harm;
}

/// <summary>Hurts the chosen enemy, and perhaps those around it.</summary>
public sealed class ItemTagDamage : BattleItemTag
{
    public SkillTargetType target;
    public bool piercing, critical;

    public static List<Fighter> CheckTarget(SkillTargetType targetType, Fighter fighterTarget)
    {
        if (targetType is SkillTargetType.None or SkillTargetType.Target) return [fighterTarget];
        var enemies = Battle.FightersEnemies.FindAll(enemy => !enemy.IsDead);
        var centre = fighterTarget.Formation;
        var large = enemies.Where(enemy => enemy.IsLarge && (enemy != fighterTarget || targetType == SkillTargetType.BackRow))
            .Aggregate(FormationTile.NONE, (tiles, enemy) => tiles | enemy.Formation);
        var reached = SkillRules.Tiles(targetType, centre, large);
        if (targetType is not (SkillTargetType.FrontRow or SkillTargetType.BackRow)) reached |= centre;
        return enemies.FindAll(enemy => reached.HasFlag(enemy.Formation));
    }

    public override void Description(int level, ref string description) =>
        Fill(ref description, "damage", GameFormulas.ItemDealDamage(level, target));

    public override string GetSummary() => $"Damages {target} for {GameFormulas.ItemDealDamage(inspectorValue, target)} of your target.";

    protected override void OnEnter()
    {
        Setup();
        if (Use.InCombat) Run(HitAll());
        else Continue();
    }

    /// <summary>All at once, unless the thrower has a passive skill that answers hits: it can't answer two at a time.</summary>
    IEnumerator<Wait> HitAll()
    {
        var thrower = Battle.CurrentFighter!;
        var damage = GameFormulas.ItemDealDamage(Use.Level, target);
        var answers = thrower.SecondsToAnswer(
            GameEventType.OnCheckShield, GameEventType.OnCheckForCritical, GameEventType.OnRemoveStatusByDamage) > 0;
        foreach (var victim in CheckTarget(target, Target))
        {
            var hit = Battle.Run(Battle.AttackCommand.Damage(
                thrower, damage, victim.CombatID, piercing, chanceCritical: false, critical, doFighterEvent: true));
            if (answers) yield return Wait.For(hit);
        }
        Continue();
    }
}

/// <summary>Takes every debuff off a fighter.</summary>
public sealed class ItemTagRemoveStatus : BattleItemTag
{
    public override void Description(int level, ref string description) => Fill(ref description, "value", GameFormulas.ItemHeal(level));

    public override string GetSummary() => "Remove status (debuff).";

    protected override void Act() => Target.FighterStatus.RemoveAllStatus(StatusType.Debuff);
}

/// <summary>Puts a fallen fighter back on its feet. The item counts as used when the fighter is back in the order of turns.</summary>
public sealed class ItemTagRess : BattleItemTag
{
    public override string GetSummary() => "Ress character";

    public override SKColor GetButtonColor() => TagColours.Gift;

    protected override void OnEnter()
    {
        Setup();
        if (Use.InCombat) Run(WaitForInitiativeBar(Target));
        else Continue();
    }

    IEnumerator<Wait> WaitForInitiativeBar(Fighter fighter)
    {
        yield return Wait.For(fighter.Revive());
        Continue();
    }
}

/// <summary>What is seen and heard on the target in a battle.</summary>
public sealed class ItemTagEffect : ItemTagBase
{
    [Id<BattleEffectPaths>] public string effect = "";
    public Vector3 offsetPosition = BattleEffect.UsualOffset;

    /// <summary>An effect alone is no reason to use an item up.</summary>
    public override bool CanAct(bool inCombat) => false;

    public override string GetSummary() => Path.GetFileName(effect);

    public override SKColor GetButtonColor() => TagColours.Effect;

    protected override void OnEnter()
    {
        Setup();
        if (Use.InCombat && effect != "") BattleEffect.Show(effect, Use.Fighter!, offsetPosition);
        Continue();
    }
}
