using Engine.Time;

namespace Orvane.CharacterStatus;

/// <summary>Sends a fighter to the end of the queue, at once. Before its next turn it is over.</summary>
public sealed class SlowStatus : Status
{
    public override bool CheckCondition(Fighter fighter) => true;

    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        if (fighter is FighterEnemy { IsLeader: true }) ShowImmune(fighter);
        else yield return Wait.For(GroundCombatManager.Instance.LastPositionAct(fighter, ActingCharacter));
        yield return Wait.Seconds(0.2f);
    }
}
