/*
 * Clears CanAct once the iterator is advanced, then ends without a wait.
 */
using Engine.Time;

namespace Orvane.CharacterStatus;

/// <summary>The fighter misses a turn.</summary>
public sealed class StunStatus : Status
{
    public override IEnumerator<Wait> ExecuteStatusBattle(Fighter fighter)
    {
        fighter.CanAct = false;
        yield break;
    }
}
