using Engine.Scene;

namespace Orvane.GroundCombat.Commands;

/// <summary>One of the things that can be done with a turn. It stands on the battle manager's object and serves every battle.</summary>
public abstract class BattleCommand : Component
{
    protected static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>The field is being cleared: nothing of this battle may reach into the next.</summary>
    public virtual void Reset() => StopSequences();
}
