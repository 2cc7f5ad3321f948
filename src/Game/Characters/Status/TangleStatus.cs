using Engine.Time;

namespace Orvane.CharacterStatus;

/// <summary>First sends a fighter to the end of the turn order; after that it deals damage by the fighter's own BODY.</summary>
public sealed class TangleStatus : Status
{
    bool slow = true;

    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        var battle = GroundCombatManager.Instance;
        if (slow)
        {
            slow = false;
            yield return Wait.For(battle.LastPositionAct(fighter, ActingCharacter));
        }
        else
        {
            var (min, max) = GameFormulas.DamageRange(fighter.Attributes.Body, fighter.Attributes.Weapon, fighter.Level);
            yield return Wait.For(battle.AttackCommand.Damage(
                fighter, GameFormulas.RandomRange(min, max), fighter.CombatID, piercingDamage: true,
                chanceCritical: false, criticalDamage: false, doFighterEvent: true));
        }
        yield return Wait.Seconds(0.2f);
    }
}
