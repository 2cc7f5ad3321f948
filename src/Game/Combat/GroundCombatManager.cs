using Engine.Scene;
using Engine.Time;
using Orvane.Core;

namespace Orvane.GroundCombat;

/// <summary>One ground battle, from the first turn to the spoils.</summary>
public sealed class GroundCombatManager : UnbuiltScreen<GroundCombatManager>
{
    /// <summary>The side of the fighter whose turn it is, without that fighter.</summary>
    public List<Fighter> FightersAllies { get; set; } = [];
    public List<Fighter> FightersEnemies { get; set; } = [];
    public int CurrentTargetID { get; set; }
    public AttackCommand AttackCommand { get; } = new();

    public IEnumerator<Wait> LastPositionAct(Fighter fighter, Fighter? fighterCast)
    {
        Log.Warn("Battles are not built yet: there is no order of turns to change.");
        yield break;
    }
}
