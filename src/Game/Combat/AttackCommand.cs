using Engine.Time;
using Orvane.Core;

namespace Orvane.GroundCombat;

/// <summary>Everything that hurts in a battle goes through here.</summary>
public sealed class AttackCommand
{
    public IEnumerator<Wait> Damage(
        Fighter actingCharacter, int damage, int target, bool piercingDamage, bool chanceCritical, bool criticalDamage, bool doFighterEvent)
    {
        Unbuilt.Warn("battles", "nobody is hurt");
        yield break;
    }
}
