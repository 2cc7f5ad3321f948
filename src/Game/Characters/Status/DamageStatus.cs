using Engine.Content;
using Engine.Time;

namespace Orvane.CharacterStatus;

/// <summary>Deals damage in every turn, by the values of the fighter who applied it.</summary>
public sealed class DamageStatus : Status
{
    public BaseAttribute Attribute { get; set; }
    public bool PiercingDamage { get; set; }
    /// <summary>The effect shown with each hit.</summary>
    [Id<BattleEffectPaths>] public string? TickEffect { get; set; }

    /// <summary>The bounds of one turn's damage, when somebody with these values has caused it.</summary>
    public (int Min, int Max) Amount(CombatAttributes source, int level) =>
        GameFormulas.DamageRange(source.GetBaseAttribute(Attribute), source.Weapon, level);

    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        var source = ActingCharacter ?? fighter;        // a status placed by an item has no applier
        var (min, max) = Amount(source.Attributes, source.Level);
        if (TickEffect != null) BattleEffect.Show(TickEffect, fighter);
        yield return Wait.For(GroundCombatManager.Instance.AttackCommand.Damage(
            source, GameFormulas.RandomRange(min, max), fighter.CombatID, PiercingDamage,
            chanceCritical: false, criticalDamage: false, doFighterEvent: true));
        yield return Wait.Seconds(1);
    }
}
