/*
 * Exchanges the battle's two fighter lists, then draws the current target by threat and formation.
 */
using Engine.Time;

namespace Orvane.CharacterStatus;

/// <summary>Swaps friend and foe for a turn. The confused fighter may even aim at itself.</summary>
public sealed class ConfusionStatus : Status
{
    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        var battle = GroundCombatManager.Instance;
        battle.IsConfusedTurn = true;
        (battle.FightersAllies, battle.FightersEnemies) = (battle.FightersEnemies, [.. battle.FightersAllies]);

        // Runs after the swap, so this list holds the former FightersAllies. A candidate with 3
        // tickets fills three places in the pool.
        var pool = battle.FightersEnemies.Append(fighter).Where(candidate => !candidate.IsDead)
            .SelectMany(candidate =>
                Enumerable.Repeat(candidate.CombatID, StatusRules.Tickets(candidate.Attributes.Threat, candidate.Formation)))
            .ToArray();
        battle.CurrentTargetID = World.Dice.Pick(pool);
        yield break;
    }
}
