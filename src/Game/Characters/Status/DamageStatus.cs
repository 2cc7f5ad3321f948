using Engine.Time;
using Orvane.GroundCombat;

namespace Orvane.CharacterStatus;

/// <summary>Hurts in every turn, as much as the one who did it can.</summary>
public sealed class DamageStatus : Status
{
    public BaseAttribute Attribute { get; set; }
    public bool PiercingDamage { get; set; }

    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        var source = ActingCharacter ?? fighter;         // what came out of a bottle was nobody's
        var (min, max) = StatusRules.Harm(source.Attributes.GetBaseAttribute(Attribute), source.Attributes.Weapon, source.Level);
        yield return Wait.For(GroundCombatManager.Instance.AttackCommand.Damage(
            source, GameFormulas.RandomRange(min, max), fighter.CombatID, PiercingDamage,
            chanceCritical: false, criticalDamage: false, doFighterEvent: true));
        yield return Wait.Seconds(1);
    }
}
