namespace Orvane.GroundCombat;

/// <summary>Lets the number keys press the buttons of the battle's menu, and Escape leave the strategy menu.</summary>
public sealed class GroundCombatShortcuts
{
    static ShortcutManager Keyboard => ShortcutManager.Instance;
    static GroundCombatUI Menu => GroundCombatManager.Instance.UI;

    /// <summary>The keys follow the chosen command; most commands leave them as they are.</summary>
    public void Command(CombatCommand command)
    {
        if (command == CombatCommand.ATTACK) AddShorcutsMainCommands();
        else if (command == CombatCommand.STRATEGY) AddShorcutsStrategy();
        else if (command == CombatCommand.ITEM) RemoveShortcuts();
    }

    public void RemoveShortcuts() => Keyboard.RemoveShortcuts();

    void AddShorcutsMainCommands() => Bind(1, [Menu.AttackCommand, .. Menu.SkillsCommand, Menu.StrategyCommand, Menu.ItemCommand]);

    void AddShorcutsStrategy()
    {
        Bind(2, [Menu.FormationCommand, Menu.WaitCommand, Menu.RunCommand]);
        Keyboard.OnPressButtonCancel.Add(Menu.BackToMainCommands);
    }

    void Bind(int firstKey, CommandButtonUI[] buttons)
    {
        RemoveShortcuts();
        foreach (var (index, button) in buttons.Index()) Keyboard.OnPressButtonNum(firstKey + index).Add(button.OnCommandClick);
    }
}
