using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>The moments of a battle at which passive skills and stories may step in.</summary>
public static class GameEvents
{
    /// <summary>Deaths are raised on whoever died, a cast on the caster, everything else on the attacker.</summary>
    public enum GameEventType
    {
        None,
        OnTargetDamage,
        OnCheckForCritical,
        OnCheckShield,
        OnRemoveStatusByDamage,
        OnSkillCast,
        OnDeath,
        /// <summary>Never raised in a battle: it marks skills that act by being equipped.</summary>
        OnEquip,
        OnAfterDeath,
        OnAfterDamage,
    }
}

/// <summary>Hears every event of a fighter, and decides by itself which ones concern it. The battle waits for its steps.</summary>
public delegate IEnumerator<Wait> OnFighterEventDelegate(GameEvents.GameEventType eventType);
