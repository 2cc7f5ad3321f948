using Engine.Content;
using Engine.Time;
using Orvane.GroundCombat;
using Orvane.GroundCombat.Skills;

namespace Orvane.CharacterStatus;

/// <summary>Hurts in every turn, as much as the one who did it can.</summary>
public sealed class DamageStatus : Status
{
    public BaseAttribute Attribute { get; set; }
    public bool PiercingDamage { get; set; }
    /// <summary>What flares up each time that it hurts.</summary>
    [Id<BattleEffectPaths>] public string? TickEffect { get; set; }

    /// <summary>The bounds of one turn's damage, when somebody with these values has caused it.</summary>
    public (int Min, int Max) Amount(CombatAttributes source, int level) =>
        StatusRules.Harm(source.GetBaseAttribute(Attribute), source.Weapon, level);

    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        var source = ActingCharacter ?? fighter;         // what came out of a bottle was nobody's
        var (min, max) = Amount(source.Attributes, source.Level);
        if (TickEffect != null) BattleEffect.Show(TickEffect, fighter);
        yield return Wait.For(GroundCombatManager.Instance.AttackCommand.Damage(
            source, GameFormulas.RandomRange(min, max), fighter.CombatID, PiercingDamage,
            chanceCritical: false, criticalDamage: false, doFighterEvent: true));
        yield return Wait.Seconds(1);
    }
}
