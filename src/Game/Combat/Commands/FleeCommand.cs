using System.Numerics;
using Engine.Time;

namespace Orvane.GroundCombat.Commands;

/// <summary>Asks whether the party really wants to run, and lets the acting hero roll on SENSE for it.</summary>
public sealed class FleeCommand : BattleCommand
{
    const float ResultSeconds = 1, DieLift = 20;

    /// <summary>A decoration on the table or a good name can make every flight succeed.</summary>
    public static bool IsCertain => GameManager.Instance.PerkStats.GuaranteeFlee;

    public void Flee()
    {
        Battle.Shortcuts.RemoveShortcuts();
        MessageBoxManager.Instance.NewMessage(new MessageData("GC-FLEE-TITLE", "GC-FLEE-DESCRIPTION_CONFIMATION",
            new OptionData("GENERAL-NO", Return, ButtonKind.No), new OptionData("GENERAL-OK", FleeTest, ButtonKind.Yes))
        { Thumb = Signs.OfCommand($"{CombatCommand.FLEE}"), OnCancel = Return });
    }

    /// <summary>The turn goes on in the strategy menu.</summary>
    public void Return()
    {
        (Battle.Block, Battle.CombatCommand) = (false, CombatCommand.NONE);
        Battle.UI.Command(CombatCommand.STRATEGY, Battle.UI.StrategyCommand);
        Battle.FormationCommand.FightersSelectable(CombatCommand.STRATEGY);
        Battle.Shortcuts.Command(CombatCommand.STRATEGY);
    }

    public void FleeTest()
    {
        Battle.UI.CloseCommandMenu();
        if (Battle.CurrentFighter is { Character: { } hero } fighter) Run(Roll(hero, Battle.Ground.PopupPlace(fighter)));
    }

    static IEnumerator<Wait> Roll(Character hero, Vector2 overHead)
    {
        var dice = CharacterDiceRollManager.Instance;
        var place = overHead + new Vector2(0, DieLift);
        yield return Wait.For(
            IsCertain ? dice.RollSuccess(hero, BaseAttribute.SENSE, place) : dice.RollDice(hero, BaseAttribute.SENSE, place));
        yield return Wait.Seconds(ResultSeconds);
        dice.UI.CloseWindow();
        if (!dice.Success)
        {
            Battle.FinishCommand();
            yield break;
        }
        ResultManager.Instance.Flee = true;
        Battle.EndBattle();
    }
}
