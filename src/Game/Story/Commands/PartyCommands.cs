using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Hurts or heals everybody at the table. The first field that is set counts.</summary>
public sealed class CommandSetHP : Command
{
    /// <summary>A fraction of the current hit points; half of 7 leaves 4.</summary>
    public float percentageToLose;
    public bool setHPToMaximum, setHPToMinimum;

    public override string GetSummary() =>
        setHPToMaximum ? "Set HP to maximum." : setHPToMinimum ? "Set HP to minimum." : $"Reduce {percentageToLose} HP.";

    protected override void OnEnter()
    {
        foreach (var hero in CharacterManager.Instance.MainCharacters)
        {
            if (percentageToLose > 0) hero.HP -= (int)(hero.HP * percentageToLose);
            else if (setHPToMaximum) hero.HP = hero.Combat.TotalAttributes.MaxHP;
            else if (setHPToMinimum) hero.HP = 1;
        }
        Continue();
    }
}
