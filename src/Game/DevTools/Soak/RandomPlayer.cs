/*
 * Plays a ground battle by random presses, a few in each call of Act. An open message box takes up
 * the whole call; otherwise Press may run once out of turn, and then up to six times while the
 * battle awaits an order. The choices come from the Chance passed in, which the caller may share.
 */
using Engine.Time;

namespace Orvane.DevTools;

/// <summary>Presses whatever there is to press in a ground battle, also when it is somebody else's turn.</summary>
public sealed class RandomPlayer(Chance chance) : IBattlePlayer
{
    const int TriesInAFrame = 6, ImpatientPercent = 10, FleePercent = 5;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    public void Act()
    {
        if (MessageBoxManager.Instance.IsOpen)
        {
            MessageBoxManager.Instance.OnOptionClick(chance.Percent(FleePercent) ? Battle.FleeCommand.FleeTest : Battle.FleeCommand.Return);
            return;
        }
        if (chance.Percent(ImpatientPercent) && !Battle.AwaitsOrder) Press();
        // Asked again before each try, since a press may already have given the order.
        for (var tries = 0; tries < TriesInAFrame && Battle.AwaitsOrder; tries++) Press();
    }

    void Press()
    {
        var (menu, bag) = (Battle.UI, InventoryListManager.Instance);
        // The guarded cases must stay ahead of the plain ones with the same numbers. A 9 picks an
        // item from an open bag, goes back if that bag is empty, and presses a skill command if it
        // is closed.
        switch (chance.Int(0, 20))
        {
            case < 8: chance.Pick([.. Battle.Ground.Standing]).OnPointerClick(); break;
            case < 12 when bag.UI.IsOpen && bag.Itens.Count > 0: bag.OnSelectItem(chance.Pick(bag.Itens).ItemID); break;
            case < 13 when bag.UI.IsOpen: bag.BackInventory(); break;
            case < 14 when bag.UI.IsOpen: bag.CloseWindow(); break;
            case < 12: chance.Pick(menu.SkillsCommand).OnCommandClick(); break;
            case < 16: chance.Pick(OtherButtons(menu)).OnCommandClick(); break;
            case 16: chance.Pick([.. Battle.Ground.FormationHexgridPosition.Values]).OnPointerClick(); break;
            case 17: Battle.OnChairClick(chance.Pick(Chairs.All)); break;
            case 18: chance.Pick([menu.FormationCommand, menu.WaitCommand, menu.RunCommand]).OnCommandClick(); break;
            default: menu.BackToMainCommands(); break;
        }
    }

    static CommandButtonUI[] OtherButtons(GroundCombatUI menu) =>
    [
        menu.AttackCommand, menu.StrategyCommand, menu.ItemCommand, menu.TeamWorkCommand,
        menu.FormationCommand, menu.WaitCommand, menu.RunCommand,
    ];
}
