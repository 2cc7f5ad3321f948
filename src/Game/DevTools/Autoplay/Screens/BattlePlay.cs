/*
 * Fights ground battles and ship duels, and presses whatever button the lesson awaits. Act serves
 * the lesson first, then a duel, and a ground battle only when a hero awaits an order. An order
 * becomes clicks by comparing it with what the game already shows as chosen, so when a click
 * fails, a later call takes up the order from there.
 */
namespace Orvane.DevTools.Autoplay;

/// <summary>
/// Clicks what the <see cref="SensiblePlayer"/> and the <see cref="DuelTactics"/> decide, or loses, or runs. In the first edition of
/// the duel it follows the lesson.
/// </summary>
sealed class BattlePlay(Hands hands, Habits habits, Chronicle chronicle) : IScreenPlay
{
    /// <summary>Some enemies can't win, however long one waits.</summary>
    const int LongestSurrender = 25;

    readonly SensiblePlayer tactics = new();
    int round;

    public bool IsShown => Battle.IsInCombat || SpaceCombatManager.Instance.IsFighting || LessonButton != null;

    static Button? LessonButton => GameManager.Instance is { ActiveSubManager: null, ActiveManager: SpaceBattleTutorialManager lesson }
        ? lesson.AwaitedButton : null;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>
    /// Fights are matched by name, so a habit of fleeing or losing once applies to each named fight
    /// until it is among the past ones.
    /// </summary>
    bool IsFirstTry => !chronicle.Fights.Any(past => past.Name == chronicle.Fight?.Name);

    public void Act()
    {
        // The assignment inside the text also stores the round, so later calls in round 4 don't
        // note "round 4" again.
        if (Battle.IsInCombat && Battle.Round != round) hands.Note($"round {round = Battle.Round}");      // a companion may fight on alone
        if (LessonButton is { } button) hands.Try(button);
        else if (!Battle.IsInCombat) Duel();
        else if (!Battle.AwaitsOrder || Battle.CurrentFighter is not { } hero) return;
        else if (habits.FleesOnce && IsFirstTry && Battle.UI.RunCommand.IsInteractable) Strategy(Battle.UI.RunCommand);
        else if (habits.LosesOnce && IsFirstTry && Battle.Round < LongestSurrender) Strategy(Battle.UI.WaitCommand);
        else Give(tactics.Decide(hero));
    }

    void Duel()
    {
        if (habits.LosesOnce && IsFirstTry) hands.Try("ship die", "SPACE_BATTLE-END_TURN");
        else hands.Try(DuelTactics.NextButton(SpaceCombatManager.Instance.PlayerSpaceship));
    }

    void Strategy(CommandButtonUI command)
    {
        // When the command itself can't be pressed, the strategy menu is clicked instead, and a
        // later call presses the command in it.
        if (!Press(command)) Press(Battle.UI.StrategyCommand);
    }

    void Give(BattleOrder order)
    {
        // A visible wait command means that the strategy menu is still open. It is left first, and
        // the order follows in a later call.
        if (hands.Try(Battle.UI.WaitCommand.ActiveInTree ? hands.Player.Find("command BACK") : null)) return;
        if (order.Item is { } item ? Pick(item) : Choose(order.Skill)) hands.Try(order.Target.Sprite.Figure, order.Target.DisplayName);
    }

    /// <summary>Answers whether the command waits for its target.</summary>
    bool Choose(Skill? skill) => skill == null
        ? Battle.CombatCommand == CombatCommand.ATTACK || Press(Battle.UI.AttackCommand)
        : Battle.SkillCommand.SelectedSkill == skill || Press(Battle.UI.SkillsCommand.First(button => button.Skill == skill));

    bool Pick(string item)
    {
        var bag = InventoryListManager.Instance;
        if (!bag.UI.IsOpen && !Press(Battle.UI.ItemCommand)) return false;
        // Rows are found by position, so they must stand in the order of Itens, and the item must
        // be in the bag.
        return bag.ItemID == item
            || hands.Try(bag.UI.Canvas.GetAllBelow<ItemRow>().ElementAt(bag.Itens.FindIndex(stack => stack.ItemID == item)), item);
    }

    bool Press(CommandButtonUI button) => hands.Try(button.GetBelow<Tile>(), button.Skill?.SkillID ?? button.Command.ToString());
}
