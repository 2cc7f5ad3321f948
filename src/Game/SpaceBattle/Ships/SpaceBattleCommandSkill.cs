using Engine.Scene;

namespace Orvane.SpaceBattle;

/// <summary>What a ship can do: repair, fire, arm the missiles, boost the shield, and set off the doomsday device.</summary>
public enum SkillCommand { None, Repair, BaseAttack, BuffAttack, BuffDodge, SpecialAttack }

/// <summary>What one command costs.</summary>
public sealed class SkillCommandConfig(SkillCommand skillCommand)
{
    /// <summary>The starter value of a command that takes whatever charge there is.</summary>
    public const int WholeCharge = -1;

    public Signal<(SkillCommand Command, int Value)> OnChangeCurrentValue { get; } = new();

    public SkillCommand SkillCommand => skillCommand;

    /// <summary>The cost as a turn begins.</summary>
    public int StarterValue { get; set; }

    /// <summary>What each use adds to the cost.</summary>
    public int IncrementValue { get; set; }

    public bool BlockCommand { get; set; }

    public int CurrentValue
    {
        get;
        set
        {
            field = value;
            OnChangeCurrentValue.Raise((SkillCommand, value));
        }
    }

    public void UpdateValue() => CurrentValue += IncrementValue;

    public void ResetValue() => CurrentValue = StarterValue;
}

/// <summary>The costs of a ship's five commands, for one duel.</summary>
public sealed class SpaceBattleCommandSkill
{
    public SkillCommandConfig SkillCommandRepair { get; } = new(SkillCommand.Repair);
    public SkillCommandConfig SkillCommandBaseAttack { get; } = new(SkillCommand.BaseAttack);
    public SkillCommandConfig SkillCommandBuffAttack { get; } = new(SkillCommand.BuffAttack);
    public SkillCommandConfig SkillCommandBuffDodge { get; } = new(SkillCommand.BuffDodge);
    public SkillCommandConfig SkillCommandSpecialAttack { get; } = new(SkillCommand.SpecialAttack);

    public SkillCommandConfig[] All =>
        [SkillCommandRepair, SkillCommandBaseAttack, SkillCommandBuffAttack, SkillCommandBuffDodge, SkillCommandSpecialAttack];

    public SkillCommandConfig this[SkillCommand command] => All.First(config => config.SkillCommand == command);

    public void Setup(int starterAttack, int starterRepair, int starterBuffAttack)
    {
        SkillCommandBaseAttack.StarterValue = starterAttack;
        SkillCommandBaseAttack.IncrementValue = 1;
        SkillCommandRepair.StarterValue = starterRepair;
        SkillCommandRepair.IncrementValue = 1;
        SkillCommandBuffAttack.StarterValue = starterBuffAttack;
        SkillCommandBuffDodge.StarterValue = SkillCommandSpecialAttack.StarterValue = SkillCommandConfig.WholeCharge;
        ResetToDefault();
    }

    public void ResetToDefault()
    {
        foreach (var config in All) config.ResetValue();
    }
}
