using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>
/// Decides for an enemy or a companion. It rolls one of its entries by their weights at the fighter's present health;
/// what can't be done falls through to the next entry that it names.
/// </summary>
public sealed class FighterBehaviour(BehaviourDef def)
{
    /// <summary>A label by which others look for somebody to swap places with.</summary>
    public enum FighterBehaviourType { None, Independent, Defender, Leader, Controller, Striker, Artillery, Passive }

    Fighter fighter = null!;

    public FighterBehaviourType BehaviourType => def.type;
    public IReadOnlyList<FighterBehaviourBase> Entries => def.entries;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Returns at once; the chosen command ends the turn when it is done.</summary>
    public void Behaviour(Fighter acting)
    {
        fighter = acting;
        var health = 100f * acting.HP / acting.Attributes.MaxHP;
        var weights = def.entries.ConvertAll(entry => entry.WeightAt(health));
        var total = weights.Aggregate(0f, (sum, weight) => sum + weight);
        var roll = GameFormulas.RandomRange(0, total);
        var chosen = BehaviourRules.Pick(weights, roll);
        if (chosen == FighterBehaviourBase.Nothing)
            Log.Error($"No command execute! Setting finish command. Range: {roll} HP: {health} Total: {total}");
        ExecuteFailureCommand(chosen);
    }

    /// <summary>Runs an entry whatever its weights; with none the turn ends.</summary>
    public void ExecuteFailureCommand(int index)
    {
        if (def.entries.ElementAtOrDefault(index) is not { } entry) Battle.FinishCommand();
        else if (entry.BehaviourCommand is { } command) Battle.Run(command.Execute(this, fighter, entry.FailureCommand));
        else
        {
            Log.Warn("[Fighter Behaviour] The Command is NULL");
            ExecuteFailureCommand(entry.FailureCommand);
        }
    }
}
