using Engine.Scene;
using Orvane.Core;
using Orvane.SpaceBattle;

/// <summary>One duel between two ships.</summary>
public sealed class SpaceCombatManager : UnbuiltScreen<SpaceCombatManager>
{
    /// <summary>Raised once, when the result screen has closed.</summary>
    public Signal OnEndBattleAction { get; } = new();

    public static void Open(SpaceBattleParams parameters, bool isPirateEncounter = false) =>
        GameManager.Instance.StartManager(Instance, [parameters, isPirateEncounter]);
}
